/*
 * Supplies the screen samples of the minigame page: a throw that is pending, scored or blocked,
 * and a gift that is being chosen or recapped. Each sample's action opens the fake play screen
 * first, then wins and opens its minigame, so a sample builds its whole state by itself.
 */
using Gridora.MatchPlay;
using Gridora.Tests.Ui;

namespace Gridora.Tests.MatchPlay;

sealed class MinigameSamples : ScreenSamples
{
    public override IEnumerable<ScreenSample> Samples =>
    [
        Sample("", () => Throw(scores: true)),
        Sample("Scored", () => Throw(scores: true).allTargets[1].fieldButton.OnClickInvoke()),
        Sample("Blocked", () => Throw(scores: false).allTargets[3].fieldButton.OnClickInvoke()),
        Sample("Gifting", () =>
        {
            FakeMinigames.WinGift();
            FakeMinigames.Open<UIGiftingHandler>();
        }),
        Sample("GiftRecap", () =>
        {
            FakeMinigames.WinGift();
            FakeMinigames.Open<UIGiftingHandler>().Node.AllBelow<UIGiftingRecapContainer>()[0].Show("energy", "6", "Tove");
        }),
    ];

    /// <summary>
    /// The throw is won before its screen opens, because the handler shows a minigame that is
    /// already won.
    /// </summary>
    static UiChooseAndTapHandler Throw(bool scores)
    {
        FakeMinigames.WinThrow(scores);
        return FakeMinigames.Open<UiChooseAndTapHandler>();
    }

    static ScreenSample Sample(string variant, Action then) => new(nameof(UIMinigamePage) + variant, () =>
    {
        FakePlayScreen.Open();
        then();
    })
    { Seconds = 6 };
}
