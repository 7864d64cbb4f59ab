/*
 * Shows the energy balloon as the shop opens, if its conditions hold. HandleTutorial either sets
 * up the balloon, dark panel and containers or undoes them through CloseTutorialBalloon, which
 * also serves the panel's tap and the callback given to SlotsManager.
 */
using System.Collections;
using System.Numerics;
using Gridora.Core;
using Gridora.Engine;
using Gridora.MatchPlay;
using Gridora.Player;
using Gridora.Tutorial;
using Gridora.Ui;
using SkiaSharp;

namespace Gridora.Shop;

// The balloon that explains energy, once, to a player who runs out of it during the tutorial.
public sealed partial class UIShopPopup
{
    const string ShouldShowTutorialBalloonPrefsKey = "ShouldShowTutorialBalloonPrefsKey";

    public UITutorial tutorial = null!;
    public UIBalloonComponent tutorialBalloon = null!;

    /// <summary>Dims the shop behind the balloon; a tap on it closes the balloon.</summary>
    public UIButtonWrapper tutorialDarkPanel = null!;

    void HandleTutorial()
    {
        // An unset flag reads as 1, so with 0 energy the first opening in the tutorial shows the
        // balloon and the next one, reading 0, does not.
        if (PlayerData.UserWallet.Energy > 0 || Managers.Get<GR_TutorialManager>() is not { IsInProgress: true }
            || PlayerPrefWrapper.GetSharedInt(ShouldShowTutorialBalloonPrefsKey, 1) == 0)
        {
            CloseTutorialBalloon();
            return;
        }

        tutorialBalloon.Setup("shop_tutorial_energy", true, SKColors.White, 0, Vector2.Zero);
        tutorialBalloon.ShowBalloon(0, 1, 1);
        StartRoutine(AnnounceBalloon());
        // The blocker gives way to the dark panel, and closing swaps them back.
        raycastBlocker?.Node.SetActive(false);
        tutorialDarkPanel.Node.SetActive(true);
        tutorial.RefreshContainers();
        // Saved on showing, not on closing, so a balloon that is left early still counts as shown.
        PlayerPrefWrapper.SaveSharedInt(ShouldShowTutorialBalloonPrefsKey, 0);
    }

    IEnumerator AnnounceBalloon()
    {
        yield return Wait.EndOfFrame;
        Managers.Get<SlotsManager>()?.ShowInteractableBalloon(CloseTutorialBalloon);
    }

    void CloseTutorialBalloon()
    {
        tutorialBalloon.HideBalloon();
        raycastBlocker?.Node.SetActive(true);
        tutorialDarkPanel.Node.SetActive(false);
        tutorial.ResetContainers();
    }
}
