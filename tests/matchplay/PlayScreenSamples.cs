/*
 * Supplies the screen samples of the play screen, from its plain state to a triple, a result, a
 * hint and three kinds of toast. Each sample opens a new fake play screen and hands it to an
 * action that brings about the variant.
 */
using Gridora.Chat;
using Gridora.MatchPlay;
using Gridora.Tests.Player;
using Gridora.Tests.Ui;

namespace Gridora.Tests.MatchPlay;

sealed class PlayScreenSamples : ScreenSamples
{
    public override IEnumerable<ScreenSample> Samples =>
    [
        Sample("", _ => { }),
        Sample("Triple", _ => FakePlayScreen.Reply("progression progression progression", ("progression", 180), ("xp", 45))),
        Sample("Result", _ => FakePlayScreen.EndPlay()),
        Sample("EnergyHint", page =>
        {
            // The multiplier is raised before the energy falls to 1, since with so little energy
            // the button would offer only x1.
            page.energyMultiplierButton.OnClickInvoke();
            FakeServer.Change(("energy", 1, 0));
            page.attackButton.OnAttackButtonPress!();
        }),
        Sample("ChatToast", page => page.OnNewChatMessageReceived(new ChatDataReceivedCaptain("All hands on the 8th play!", "1", "", "Okoro"))),
        Sample("GiftToast", page => page.ShowGiftToast("Ines", "Ines", "energy", 5)),
        Sample("HelmetToast", page => page.ShowHelmetToast("Brask", "defence", -1)),
    ];

    static ScreenSample Sample(string variant, Action<UISlotsPage> then) => new(nameof(UISlotsPage) + variant, () => then(FakePlayScreen.Open()));
}
