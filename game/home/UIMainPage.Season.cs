/*
 * Switches the top of the home page between title and season banner, and animates the banner when
 * the points have changed. Showing the page installs the season's handlers once and then sets the
 * banner up; later changes arrive through those handlers or through a delayed routine, and all of
 * them end in SetupSeasonPassBanner.
 */
using System.Collections;
using Gridora.Connection;
using Gridora.Core;
using Gridora.Engine;
using Gridora.SeasonPass;
using Gridora.Tutorial;

namespace Gridora.Home;

// The season's banner, which takes the place of the title while a season is visible.
public sealed partial class UIMainPage
{
    const float SeasonUpdateDelay = 0.5f;

    public UISeasonPassBanner seasonPassBanner = null!;
    public Node titleImage = null!;

    Routine? delayedSeasonPointsUpdate;
    bool isFirstSeasonSetupDone;

    /// <summary>If the points have changed since the banner last showed them, animates it shortly and returns true.</summary>
    public bool CheckForSeasonBannerUpdate()
    {
        if (GR_SeasonManager.Get() is not { } season || seasonPassBanner.LastBannerPoints == season.GetActualProgressionPointsClamped())
            return false;
        // Restarting the wait lets several changes in quick succession end in one animation.
        Stop(delayedSeasonPointsUpdate);
        delayedSeasonPointsUpdate = StartRoutine(UpdateSeasonBannerLater());
        return true;
    }

    /// <summary>The handlers stay installed while the page is hidden.</summary>
    void ShowSeasonBanner()
    {
        // On later visits a change of points is left to the delayed routine, since an immediate
        // setup would show it without animation. With no season the method returns before the flag
        // is set, so the next visit tries again.
        if (GR_SeasonManager.Get() is not { } season || (isFirstSeasonSetupDone && CheckForSeasonBannerUpdate()))
            return;
        // The lambdas below cannot be unsubscribed, so a second pass would make each event run the
        // setup twice.
        if (!isFirstSeasonSetupDone)
        {
            season.OnSeasonStatusChanged += OnSeasonStatusChanged;
            season.OnNewSeasonStarted += seasonPassBanner.UpdateLastPointsSaved;
            season.OnPlayerBecomePremium += () => SetupSeasonPassBanner(animate: false);
            season.BundleHolder.OnBundleLoaded += _ => SetupSeasonPassBanner(animate: false);
            Managers.Get<GR_TutorialManager>()?.OnTutorialComplete += () => SetupSeasonPassBanner(animate: false);
        }

        SetupSeasonPassBanner(animate: false);
        isFirstSeasonSetupDone = true;
    }

    void OnSeasonStatusChanged(bool userChanged)
    {
        if (userChanged)
            seasonPassBanner.UpdateLastPointsSaved();
        SetupSeasonPassBanner(animate: true);
    }

    void SetupSeasonPassBanner(bool animate)
    {
        // A running tutorial hides even a visible season, which is why its completion triggers
        // another setup.
        var hasSeason = GR_SeasonManager.Get() is { IsVisible: true } && Managers.Get<ITutorial>() is not { IsInProgress: true };
        titleImage.SetActive(!hasSeason);
        seasonPassBanner.Node.SetActive(hasSeason);
        if (hasSeason)
            seasonPassBanner.Setup(animate);
    }

    IEnumerator UpdateSeasonBannerLater()
    {
        // The show animation begins after OnShowStart.
        yield return null;
        yield return Wait.Until(() => !IsAnimating);
        yield return Wait.Seconds(SeasonUpdateDelay);
        SetupSeasonPassBanner(animate: true);
    }
}
