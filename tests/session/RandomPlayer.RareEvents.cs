using System.Text.RegularExpressions;
using Gridora.Player;
using Gridora.Server;
using Gridora.Tutorial;

namespace Gridora.Tests.Session;

// Events that ordinary play brings too rarely, triggered through the server's switchboard.
sealed partial class RandomPlayer
{
    /// <summary>Each command picks one of its alternatives in braces. "@" is the player's id.</summary>
    static readonly string[] rareEvents =
    [
        "give?player=@&product={energy|hard_currency|defence|xp}&amount={1|30|400}",
        "give?player=@&product={energy|hard_currency}&amount={-1000|100}",
        "spin?outcome={attack_triple|gift_triple}",
        "spin?outcome={attack_triple|gift_triple|xp_triple|energy_triple|gold_triple|defence_triple}",
        "outcome?key={blocked|field_goal|touchdown|td_n_field_goal|td_n_2_points}",
        $"inbox?player=@&kind={{{string.Join('|', SampleEntries.Kinds)}}}",
        $"inbox?player=@&kind={{{string.Join('|', SampleEntries.Kinds)}}}",
        $"reward?player=@&kind={{{SampleRewards.Kinds.Replace(", ", "|")}}}&place={{1|2|5}}",
        "daily?player=@&cooldown=0",
        "friends-track?player=@&friends={1|3}",
        "pass-points?player=@&points={0|300|2000|20000}",
        "pass-time?seconds={5|100|3000}&status={ComingSoon|Active|Active|Extended}",
        "{purchase|daily-claim}?next={Refuse|Ignore}",
        "next-collect?answer={refuse|ignore}",
        "{news|message}?title=Hello&message=News&urgent={true|false}",
        "disconnect?reason={InternalError|PingTimeout|UserProcessTerminated|ServiceUnavailable|LoggedInElsewhere}",
        "maintenance?start=2027-01-01T00:00:00Z&minutes=30",
    ];

    bool TriggerRareEvent()
    {
        // The tutorial's wallet is local, and most samples need a club.
        if (!IsConnected || GR_TutorialManager.Running is not null || PlayerData.UserInfo.TeamId.Length == 0)
            return false;
        var command = Alternatives().Replace(Pick(rareEvents)!, match => Pick(match.Groups[1].Value.Split('|'))!).Replace("@", game.PlayerId);
        Note(command);
        return game.TrySwitchboard(command);
    }

    [GeneratedRegex("{(.*?)}")]
    private static partial Regex Alternatives();
}
