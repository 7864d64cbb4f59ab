/*
 * Supplies sample screens of the news, company page, review, what's-new and server message popups,
 * filled with fixed texts. Samples pairs each popup with the action that fills or opens it, and a
 * suffix tells two samples of the same popup apart. SendMessage serves the last sample: it sends a
 * session reply through FakeServer, after which the message can be opened like one from a server.
 */
using Gridora.Connection;
using Gridora.Platform;
using Gridora.Services;
using Gridora.Tests.Player;
using Gridora.Tests.Ui;
using Gridora.Ui;

namespace Gridora.Tests.Services;

sealed class ServicesSamples : ScreenSamples
{
    public override IEnumerable<ScreenSample> Samples =>
    [
        ScreenSample.Popup<UINewsBoardPopup>(popup => popup.ShowArticles(
        [
            new() { Title = "League season 7 has begun", Message = "Reigning champion: Harbour Herons. Every table starts from zero.", Icon = "trophy", IsUrgent = true, IsUnread = true },
            new() { Title = "Train between matches", Message = "A training starts with every match day.", Icon = "training" },
        ], "news_empty")),
        ScreenSample.Popup<UINewsBoardPopup>(popup => popup.ShowArticles([], "news_empty"), "-empty"),
        ScreenSample.Popup<UICompanyPagePopup>(popup =>
        {
            popup.Setup("terms", "options_terms", hasOneButton: true);
            // Otherwise it shows "Loading…" for as long as the request takes to fail.
            popup.ShowArticles([], "company_failed");
        }),
        ScreenSample.Popup<UIReviewSheetPopup>(popup => popup.starButtons[3].OnClickInvoke()),
        new(nameof(UIRateItPopup), () => UIRateItPopup.SetupAndShow("Enjoying Gridora?\nTake a moment to rate the game.", "Rate", "Not now", null, null, notify: false)),
        ScreenSample.Popup<UIWhatsNewPopup>(),
        new(nameof(UIGenericMessagePopup), () =>
        {
            // The message has to arrive before OpenServerMessage is called, because that call is
            // given no text of its own.
            SendMessage("sample", """{"en": {"title": "Welcome back", "message": "A new season began while you were away. Your club plays in division IX."}}""");
            UIWrapper.OpenServerMessage();
        }),
    ];

    /// <summary>
    /// The message travels inside a successful login as Juno, so sending it delivers that user info
    /// too. The content is JSON keyed by language code.
    /// </summary>
    public static void SendMessage(string id, string content) => FakeServer.Send<CreateSessionMessage>(new()
    {
        CreateSessionResponse = new() { LoginSuccess = new() { UserInfo = FakeServer.Juno, Guest = new() }, JsonMessage = new() { Id = id, Content = content } },
    });
}
