/*
 * Shows one prize, with a spinner in place of the amount while the picture is loading. The base
 * tile drives it through SetupPrizes and ShowFrame, and the slot's OnArtArrived event ends the
 * wait.
 */
using Gridora.Engine;
using Gridora.Ui.Look;

namespace Gridora.Rewards;

/// <summary>A day with one prize. It shows a spinner until its picture has arrived.</summary>
public sealed class UIDailyRewardItem : UIDailyRewardTile
{
    static readonly Plate claimable = Plate.Chalk with
    {
        Corners = 32, Outline = new(8, Palette.Green.Light), Lip = new(10, Palette.Rgb(0x2F6B0E)), LipPlace = LipPlace.OfOutline,
        Glow = new(0, 20, Palette.Green.Light.Fade(0.45f)),
    };

    static readonly Plate countdown = Plate.Slab with { Outline = new(4, Palette.Green.Light) };

    public Node collectedLabel = null!;

    UIRewardsContainer Slot => slots[0];

    protected override void OnCreated()
    {
        base.OnCreated();
        Slot.OnArtArrived += ShowWaiting;
    }

    protected override void SetupPrizes(GR_DailyRewardsStatus status, GR_DailyRewardConfigData row)
    {
        Slot.Setup(row.Rewards.FirstOrDefault(), status, row.BundleNames.FirstOrDefault(""), isCombo: false);
        // A picture that is available at once raises no event, so the spinner is set here as well.
        ShowWaiting();
    }

    protected override void ShowFrame(bool hasCountdown)
    {
        var isClaimable = State == RewardType.Claimable;
        // On the light claimable plate, the day and the amount below switch to dark ink to stay
        // readable.
        frame.Sprite = isClaimable ? claimable : hasCountdown ? countdown : Plate.Slab;
        tfDay.GetTMP().Color = isClaimable ? Palette.Ink : State == RewardType.Collected ? Palette.SecondText : Palette.Chalk;
        Slot.tfQuantity.GetTMP().Color = isClaimable ? Palette.Ink : Palette.Chalk;
        // Stands in for the amount, whose text the slot empties once collected.
        collectedLabel.SetActive(State == RewardType.Collected);
    }

    void ShowWaiting()
    {
        Slot.tfQuantity.Node.SetActive(!Slot.IsWaitingForArt);
        loadingPanel.EnableLoading(Slot.IsWaitingForArt);
    }
}
