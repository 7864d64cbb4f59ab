/*
 * Checks when a login brings up the tracking prompt and what that does to the ping timeout. The
 * test parses a sheet that names the AB test and its groups, then sends a login with one
 * assignment. Prompt takes the place of the platform and keeps the dismissal callback, so the test
 * decides when the dialog closes.
 */
using Gridora.Config;
using Gridora.Connection;
using Gridora.Login;
using Gridora.Platform;
using Gridora.Tests.Player;
using Varnu.Lobby;

namespace Gridora.Tests.Login;

public sealed class TrackingPromptTest : LoginTest
{
    const string Sheet = """
        {"gameConfig": {"consentsIdfa": [{"popupAtLaunchIsEnabledIosABTestName": "prompt", "popupAtLaunchIsEnabledIosABTestGroups": "a;B",
        "popupAtLaunchIsEnabledIosABTestGroupsSeparator": ";"}]}}
        """;

    /// <summary>
    /// Group b matches the listed B, so case is ignored, while c is not listed. The last two cases
    /// are in a listed group, but are authorized already or not required to ask.
    /// </summary>
    [Theory]
    [InlineData(true, "b", IdfaAuthorizationStatus.Denied, true)]
    [InlineData(true, "c", IdfaAuthorizationStatus.Denied, false)]
    [InlineData(true, "a", IdfaAuthorizationStatus.Authorized, false)]
    [InlineData(false, "a", IdfaAuthorizationStatus.Denied, false)]
    public void The_prompt_is_shown_to_listed_groups_and_suspends_the_session_timeout(
        bool isRequired, string group, IdfaAuthorizationStatus status, bool isShown)
    {
        var prompt = new Prompt(isRequired, status);
        Make<GR_IdfaPopup>(popup => popup.Implementation = prompt);
        Host.Steps(2);
        ConfigurationManager.Handler<IdfaConfigurationReader>().OnConfigFileParsed(SpreadsheetFileParser.Read(Sheet, new())!);
        var success = new LoginSuccess { UserInfo = FakeServer.Juno };
        success.AbTestAssignments.Add([new() { TestId = "prompt", GroupId = group }]);
        FakeServer.Send<CreateSessionMessage>(new() { CreateSessionResponse = new() { LoginSuccess = success } });

        // Just one of the two may hold: an open prompt with the timeout off, or no prompt with it
        // on.
        Assert.Equal((isShown, !isShown), (prompt.Dismiss is not null, TimeoutStateMessage.PingTimeoutIsEnabled));
        prompt.Dismiss?.Invoke();
        Assert.True(TimeoutStateMessage.PingTimeoutIsEnabled);
    }

    sealed class Prompt(bool isRequired, IdfaAuthorizationStatus status) : IdfaPopupImplementation
    {
        /// <summary>
        /// Stays null until the prompt is triggered, which is how the test sees that it was shown.
        /// </summary>
        public Action? Dismiss { get; private set; }

        public override bool IsRequiredByPlatform => isRequired;

        public override IdfaAuthorizationStatus GetAuthorizationStatus() => status;

        public override void TriggerIdfaPopup(Action dismissed) => Dismiss = dismissed;
    }
}
