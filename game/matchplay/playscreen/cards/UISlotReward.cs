using System.Collections;
using System.Numerics;
using Gridora.Competitions;
using Gridora.Config;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Ui;
using Gridora.Ui.Look;

namespace Gridora.MatchPlay;

/// <summary>The line above the cards that shows what a spin paid. While it is hidden, a hint takes its place.</summary>
public sealed class UISlotReward : Component
{
    public Group canvasGroup = null!;
    public Node hint = null!;
    public ClipPlayer animation = null!;
    public Image firstIcon = null!;
    public Image secondIcon = null!;
    public LocalizedRichText firstText = null!;
    public LocalizedRichText secondText = null!;

    /// <summary>The gap between two rewards.</summary>
    public Node separator = null!;

    public Vector3 FirstIconPos => firstIcon.Rect.World;
    public Vector3 SecondIconPos => secondIcon.Rect.World;
    public bool IsShown => canvasGroup.Alpha > 0;

    /// <summary>False while something else takes the hint's place.</summary>
    public bool AllowsHint
    {
        get;
        set
        {
            field = value;
            UpdateHint();
        }
    } = true;

    public void SetSingleIcon(Sprite sprite) => SetDoubleTextAndIcon(null, sprite, null, null);

    public void SetSingleText([Names(NamesAttribute.Text)] string textId)
    {
        SetDoubleTextAndIcon("", null, null, null);
        firstText.SetLocalizationId(textId);
    }

    public void SetTextAndIcon(string amount, Sprite sprite) => SetDoubleTextAndIcon(amount, sprite, null, null);

    /// <summary>Elements given as null are hidden.</summary>
    public void SetDoubleTextAndIcon(string? firstAmount, Sprite? firstSprite, string? secondAmount, Sprite? secondSprite)
    {
        Fill(firstText, firstAmount, firstIcon, firstSprite);
        Fill(secondText, secondAmount, secondIcon, secondSprite);
        separator.SetActive(secondSprite is not null);
        // The icons' positions may be read in this frame.
        separator.Parent!.Rect.ForceLayout();
    }

    public void Show()
    {
        canvasGroup.Alpha = 1;
        UpdateHint();
        firstText.GetTMP().Color = Palette.Chalk;
        separator.Parent!.Get<Group>()!.Alpha = 1;
        Play(SlotClips.RewardPops);
    }

    public void Hide()
    {
        canvasGroup.Alpha = 0;
        UpdateHint();
    }

    /// <summary>Raises the experience shown by the whole-number multiple of the current training.</summary>
    public IEnumerator MultiplierAnimation(uint trainingSlotQuantity, float startDelay)
    {
        yield return Wait.Seconds(startDelay);
        firstText.Text = GrammaticalUtils.ConvertToSeparatedString((decimal)trainingSlotQuantity * TrainingMultiple);
        firstText.GetTMP().Color = Palette.Green.Light;
        Play(SlotClips.MultiplierShows);
        yield return Wait.Seconds(SlotClips.MultiplierShows.Length);
        Play(SlotClips.MultiplierBlinks);
    }

    /// <summary>The current training's experience multiplier, rounded down; at least 1.</summary>
    internal static uint TrainingMultiple => Math.Max(1, (Managers.Get<TrainingManager>()?.GetTraining()?.ExpMultiplierPercentage ?? 0) / 100);

    static void Fill(LocalizedRichText text, string? amount, Image icon, Sprite? sprite)
    {
        text.Node.SetActive(amount is not null);
        text.Text = amount ?? "";
        icon.Node.SetActive(sprite is not null);
        icon.Sprite = sprite;
    }

    /// <summary>A training shows its own messages here.</summary>
    void UpdateHint() => hint.SetActive(AllowsHint && !IsShown && Managers.Get<GR_NavigationManager>()?.IsTrainingSlot() != true);

    void Play(Clip clip)
    {
        animation.Stop();
        animation.Play(clip);
    }
}
