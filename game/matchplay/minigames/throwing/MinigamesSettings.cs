using Gridora.Engine;

namespace Gridora.MatchPlay;

/// <summary>The choreography of a throw. Times are in seconds of game time, distances in world units.</summary>
public sealed class MinigamesSettings : Asset
{
    public string IdleAnimName = ThrowClips.Idle.Name;
    public string ThrowAnimName = ThrowClips.Throw.Name;

    /// <summary>As a fraction of the throw animation's length.</summary>
    public float ThrowAnimCrossfadeSpeed = 0.1f;

    public float BallSpeed = 11;

    /// <summary>How far from the camera the flight ends.</summary>
    public int BallDistance = 20;

    /// <summary>In degrees per second.</summary>
    public float BallRotationSpeed = 720;

    public int BallScale = 1;

    public float ThrowWaitTimeBeforeSlowmo = 0.35f;
    public float ThrowWaitTimeAfterSlowmo = 0.2f;

    /// <summary>The time scale of the slow motion.</summary>
    public float SlowmoTime = 0.3f;

    /// <summary>From the end of the slow motion to the release of the ball.</summary>
    public float ThrowWaitTime = 0.05f;

    public string SuccessEffectName = "fx_combo_progression";
    public string BlockedEffectName = "fx_combo_attack";
    public string TargetSuccessEffectName = "fx_combo_experience";

    public float timeBetweenSelectedAndOthers = 0.8f;
    public float timeBetweenOtherHelmets = 0.25f;
}
