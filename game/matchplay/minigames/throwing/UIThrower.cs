/*
 * Draws the thrower from an immutable description of colour, letters, level, pose and ball. Dress,
 * HoldsBall and the clips each change a part of it, and all of them end in OnClipApplied, which
 * builds the sprite. After that, the late update moves the stand to follow the camera.
 */
using Gridora.Core;
using Gridora.Engine;
using Gridora.Player;
using Gridora.Teams;
using Gridora.Ui.Look;
using SkiaSharp;

namespace Gridora.MatchPlay;

/// <summary>The player's figure, in the club's colour, with the player's name and level on the jersey.</summary>
public sealed class UIThrower : Component
{
    const int LongestName = 10;

    /// <summary>From 0, ready, to 1, thrown.</summary>
    [Animated]
    public float Pose { get; set; }

    public Image image = null!;

    /// <summary>Follows the camera. Its parent marks where the thrower stands while the camera rests.</summary>
    public Node stand = null!;

    Thrower look = new(Palette.Blue.Neutral, "", 0);

    public bool HoldsBall
    {
        set
        {
            look = look with { HoldsBall = value };
            OnClipApplied();
        }
    }

    /// <summary>
    /// Builds a new description, so the HoldsBall value set during the last throw does not carry
    /// over.
    /// </summary>
    public void Dress()
    {
        var name = PlayerData.UserInfo.DisplayName.Split(' ')[0].ToUpperInvariant();
        // Counting runes instead of chars keeps the cut from splitting a surrogate pair.
        var letters = name.EnumerateRunes().Take(LongestName);
        look = new(ClubColour(), string.Concat(letters), (int)Math.Min(99, PlayerData.UserSkill.Level));
        OnClipApplied();
    }

    protected override void OnClipApplied()
    {
        // Pose is merged into a copy, and the sprite is replaced only if the picture differs, so a
        // clip that leaves Pose unchanged causes no new sprite.
        if (look with { Throw = Pose } is var posed && !posed.Equals(image.Sprite?.Picture))
            image.Sprite = posed;
    }

    protected override void OnLateUpdate()
    {
        // The parent's place is taken as seen by the resting camera, then projected through the
        // moving one. With the camera at rest the depth is 16.5 and the scale is exactly 1.
        if (Managers.Get<GR_CameraManager>() is { } cameras && !Device.ReducedMotion)
            cameras.Project(stand.Rect, cameras.RestingPoint(stand.Parent!.Rect.World, GR_CameraManager.ThrowerDistance), 1);
    }

    /// <summary>
    /// Falls back to blue when the player has no team, the team's data is not at hand or its crest
    /// cannot be read.
    /// </summary>
    static SKColor ClubColour() =>
        PlayerData.UserInfo.TeamId is { Length: > 0 } id && Managers.Get<TeamsManager>()?.TryToGetOutdatedTeamData(id, out var team) == true
            && TeamUtils.GetCrest(team!)?.Picture is Crest crest
            ? crest.First
            : Palette.Blue.Neutral;
}
