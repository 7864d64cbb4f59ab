/*
 * Checks that, with German chosen, a deleted player's masked name is translated if an "x" precedes
 * the GUID in the id, but stays as the server sent it if the id is a plain GUID.
 */
using Gridora.Config;
using Gridora.Core;
using Gridora.MatchPlay;
using Gridora.Server;
using Gridora.Tests.Ui;

namespace Gridora.Tests.Player;

public class DeletedPlayersTest : UiTest
{
    [Theory]
    [InlineData("x", "Ehemaliger Spieler")]
    [InlineData("", AccountDeleted.MaskedName)]
    public void The_name_that_the_server_leaves_is_translated_only_with_a_masked_id(string mask, string expected)
    {
        Managers.Get<LocalizationManager>()!.ChangeLanguage("de");
        Assert.Equal(expected, new ActionPlayer(new() { Id = mask + Guid.Empty, Name = AccountDeleted.MaskedName }).Name);
    }
}
