/*
 * Checks that a restarted game keeps the tip it generated and writes it into the chat once, until
 * its duration has run out.
 */
using Gridora.Chat;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Home;
using Gridora.Tests.Session;

namespace Gridora.Tests.Chat;

[Collection("host")]
public sealed class ChatTipsTest
{
    [Fact]
    public void One_regular_tip_is_drawn_and_stays_in_the_chat_across_restarts_until_it_expires()
    {
        static List<GeneratedCompleteTip> Regular() =>
            Managers.Get<GR_TipsManager>()!.GetCompleteGeneratedTipsList().FindAll(tip => !tip.IsFakeNotification);

        using var game = new GameHost();
        var tip = Assert.Single(Regular());
        game.RestartGame(after: TimeSpan.FromSeconds(30));
        game.WaitFor<UIMainPage>();
        Assert.Equal(tip.CreationDate, Assert.Single(Regular()).CreationDate);
        Assert.Single(FakeChat.Manager.LocalChatMessages, line => line is ChatDataReceivedTip && line.MessageContent == tip.Text);

        // At a duration of 1 the tip, a little over 30 seconds old, still counts; another 31
        // seconds take it past 61, and it is gone.
        Preferences.SetInt("tipsCustomDuration", 1);
        Assert.Single(Regular());
        game.Skip(TimeSpan.FromSeconds(31));
        Assert.Empty(Regular());
    }
}
