/*
 * Lists the screens of the season pass, and other screens that show it, as samples that each set
 * up their own season state. The setups are closures, so nothing is sent or opened until a sample
 * is run. Page samples vary points, status and claimed ranks, while popup samples share one state
 * and vary the rank.
 */
using Gridora.Core;
using Gridora.Home;
using Gridora.Login;
using Gridora.SeasonPass;
using Gridora.Shop;
using Gridora.Tests.Ui;
using Gridora.Ui;
using static Gridora.Tests.SeasonPass.FakeSeasonPass;

namespace Gridora.Tests.SeasonPass;

public sealed class SeasonPassSamples : ScreenSamples
{
    public override IEnumerable<ScreenSample> Samples =>
    [
        ScreenSample.Page<UISeasonPassPage>(() => Begin(State(790, claimed: [1, 3, 5, 7]))),
        ScreenSample.Page<UISeasonPassPage>(() => Begin(State(10)), "-start"),
        ScreenSample.Page<UISeasonPassPage>(() => Begin(State(11_000, STStatus.Extended, premium: true, id: "2", claimed: [28])), "-extended"),
        new("UISeasonPassPage-rank-up", () =>
        {
            // The page has to be open before its animation node can be reached. Switching the node
            // on directly shows the rank-up without earning points.
            Begin(State(790));
            UIWrapper.OpenPage<UISeasonPassPage>();
            ((UISeasonPassPage)UIWrapper.CurrentPage!).rankUnlockAnim.Node.SetActive(true);
        }),
        ScreenSample.Page<UIMainPage>(() => Begin(State(30)), "-season-prizes"),
        ScreenSample.Page<UIMainPage>(() => Begin(State(0, STStatus.ComingSoon, id: "2")), "-season-coming"),
        Popup<UISeasonUpsellingPopup>(),
        Popup<UISeasonGoldPassPopup>(),
        Popup<UISeasonExtendedPurchaseInfoPopup>(),
        Popup<UISeasonPointsInfoPopup>(),
        Popup<UISeasonSummaryPopup>(),
        Popup<UISeasonPassCollectPopup>(rank: 8),
        Popup<UISeasonPassCollectPopup>("-gold", rank: 6),
        Popup<UIShopPopup>("-season"),
        Popup<UIGuestIncentivePopup>("-season"),
    ];

    /// <summary>
    /// The reward is set for each popup type, though it matters just to those that read it. Begin
    /// must run first, because Manager.Ranks is read from the season it delivers, and the reward
    /// must be in place before the popup opens.
    /// </summary>
    static ScreenSample Popup<T>(string variant = "", int rank = 1) where T : UIPopup => new(typeof(T).Name + variant, () =>
    {
        Begin(State(790));
        Managers.Get<GR_NavigationManager>()!.SetSeasonPassRewardData(new(Manager.Ranks[rank]));
        UIWrapper.OpenPopup<T>();
    });
}
