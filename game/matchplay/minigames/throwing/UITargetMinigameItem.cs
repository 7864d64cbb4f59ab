using System.Numerics;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Ui;
using SkiaSharp;

namespace Gridora.MatchPlay;

/// <summary>One of the targets of a throw.</summary>
public sealed class UITargetMinigameItem : Component
{
    public UIButtonWrapper fieldButton = null!;
    public Image targetIcon = null!;

    /// <summary>A darker copy of the target, faded in when it is neither hit nor guarded.</summary>
    public Image shade = null!;

    public Image helmetIcon = null!;
    public Image ballIcon = null!;
    public Node light = null!;
    public ClipPlayer animation = null!;

    /// <summary>Turns the target about the foot of its post, so that it can swing while its result appears.</summary>
    public ClipPlayer swing = null!;

    static MinigamesSettings Settings => Databases.GetSetting<MinigamesSettings>();

    public void RegisterCallback(Action callback)
    {
        fieldButton.RemoveAllListeners();
        fieldButton.AddListener(callback);
    }

    public void ResetStatus()
    {
        fieldButton.Interactable = true;
        swing.Rect.Rotation = Vector3.Zero;
        helmetIcon.Rect.Scale = Vector3.One;
        helmetIcon.Color = SKColors.White;
        shade.Color = SKColors.White.WithAlpha(0);
        Show(null, null);
    }

    public void DisableInteraction() => fieldButton.Interactable = false;

    public void ShowBlockedMove()
    {
        Show(helmetIcon, ThrowClips.TargetBlocked);
        SlotComboEffects.Spawn(Settings.BlockedEffectName, helmetIcon.Node);
    }

    public void ShowScoredMove()
    {
        Show(ballIcon, ThrowClips.TargetScored);
        SlotComboEffects.Spawn(Settings.TargetSuccessEffectName, ballIcon.Node);
    }

    public void ShowHelmetAnim() => Show(helmetIcon, ThrowClips.TargetGuarded);

    /// <summary>The ball has hit this target.</summary>
    public void ShowDefaultAnimAlt()
    {
        Show(null, null);
        if (!Device.ReducedMotion)
            swing.Play(ThrowClips.TargetHit);
    }

    /// <summary>The ball has hit another target.</summary>
    public void ShowDefaultAnim() => Show(null, ThrowClips.TargetDefault);

    void Show(Image? icon, Clip? clip)
    {
        helmetIcon.Node.SetActive(icon == helmetIcon);
        ballIcon.Node.SetActive(icon == ballIcon);
        light.SetActive(icon == ballIcon);
        animation.Play(clip);
    }
}
