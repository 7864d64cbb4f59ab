using Gridora.Chat;
using Gridora.Engine;
using Gridora.Tests.Session;

namespace Gridora.Tests.Chat;

/// <summary>A new member is greeted, writes, gets an answer and pulls for older lines.</summary>
public sealed class ChatSession : SessionScript
{
    protected override void Play(GameHost game)
    {
        var list = ClubChat.Open().listAdapter;
        List<ChatData> Lines() => [.. list.Data!.OfType<ChatData>()];
        var name = Gridora.Player.PlayerData.UserInfo.DisplayName;
        game.PassUntil(() => list.IsBuilt && Lines().Exists(line => line.MessageContent.Contains(name)), atMost: 15);
        game.Checkpoint("greeted");
        Assert.Contains(Lines(), line => line is ChatDataReceivedTip);

        game.Type("inputField", "Hello team, when do we play?");
        game.Press(Key.Enter);
        game.PassUntil(() => Lines()[^1] is ChatDataReceivedStandard, atMost: 20);
        game.Checkpoint("answered");
        Assert.NotEmpty(Assert.Single(Lines().OfType<ChatDataSentStandard>()).MessageId);
        Assert.True(list.IsLastRowVisible);

        var (oldest, count) = (Lines()[0], Lines().Count);
        for (var pulls = 0; pulls < 30 && Lines().Count == count; pulls++)
            game.Drag("Chat/List", 0, 700);
        game.Checkpoint("older");
        Assert.True(Lines().Count > count);
        Assert.Same(oldest, list.Data![list.VisibleRows[0].ItemIndex]);
    }
}
