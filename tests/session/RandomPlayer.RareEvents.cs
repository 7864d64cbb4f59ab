/*
 * Brings about single events on demand: switchboard commands, a level about to be reached, a kick
 * or promotion, prompts, a new configuration and an outage. Methods that need a certain state test
 * it first and return false without doing anything when it is missing. Otherwise they trigger the
 * event through the switchboard, the server's records or the client's own classes, and write it to
 * the history with Note, so that a failure report shows what preceded it.
 */
using System.Text.RegularExpressions;
using Gridora.Player;
using Gridora.SeasonPass;
using Gridora.Server;
using Gridora.Services;
using Gridora.Ui;

namespace Gridora.Tests.Session;

// Events that ordinary play brings too rarely.
sealed partial class RandomPlayer
{
    /// <summary>Each switchboard command picks one of its alternatives in braces. "@" is the player's id.</summary>
    static readonly string[] commands =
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
        "pass-points?player=@&points={300|2000|20000}",
        "pass-time?seconds={5|100|3000}&status={ComingSoon|Active|Active|Extended}",
        "purchase?next={Refuse|Ignore}",
        "daily-claim?next=Refuse",
        "next-collect?answer=refuse",
        "{news|message}?title=Hello&message=News&urgent={true|false}",
        "disconnect?reason={InternalError|PingTimeout|UserProcessTerminated|ServiceUnavailable|LoggedInElsewhere|NotAuthorized|Banned}",
        "maintenance?start=2027-01-01T00:00:00Z&minutes=30",
    ];

    /// <summary>The tutorial's wallet is local, and most samples need a club.</summary>
    bool IsClubMember => IsSignedIn && !IsTutorial && Account(player => player.ClubId) is not null;

    /// <summary>
    /// Builds a command from a random template. For example,
    /// "give?player=@&amp;product={energy|hard_currency}&amp;amount={-1000|100}" can become a gift
    /// of -1000 energy to this player. An entry that is listed twice, such as the inbox template or
    /// Active, is drawn twice as often.
    /// </summary>
    bool UseSwitchboard()
    {
        if (!IsClubMember)
            return false;
        var command = Alternatives().Replace(Pick(commands)!, match => Pick(match.Groups[1].Value.Split('|'))!).Replace("@", game.PlayerId);
        Note(command);
        return game.TrySwitchboard(command);
    }

    /// <summary>The next gain reaches the next level.</summary>
    bool ApproachNextLevel()
    {
        // The lower bound keeps the amount positive, since up to 4 points are held back below.
        if (!IsClubMember || PlayerData.UserSkill is not { } skill || skill.MaxExperience - skill.Experience is <= 5 or > 100_000)
            return false;
        // Leaves 1 to 4 points missing. With 500 of 600 points and a draw of 3, the gain is 97 and
        // the player stands at 597.
        var amount = skill.MaxExperience - skill.Experience - (ulong)random.Next(1, 5);
        Note($"gain {amount} experience");
        game.Switchboard($"give?player={game.PlayerId}&product=xp&amount={amount}");
        return true;
    }

    /// <summary>Possible only in a club that has a bot as a captain.</summary>
    bool BeKickedOrPromoted()
    {
        if (!IsSignedIn || PlayerData.UserInfo.TeamId.Length == 0)
            return false;
        // Two times in three a kick, otherwise a promotion to captain. Both are aimed at this
        // player.
        FromClient request = random.Next(3) > 0
            ? new() { KickPlayerRequest = new() { PlayerId = game.PlayerId } }
            : new() { ChangePlayerRoleRequest = new() { PlayerId = game.PlayerId, Role = Varnu.Teams.ChangePlayerRole.Captain } };
        // Takes the first bot among the captains and sends the request in its name. If the club is
        // not found or has no such captain, the result is false and nothing is noted.
        var isSent = game.OnServer(world =>
            world.Records.Find<Club>(PlayerData.UserInfo.TeamId)?.Captains.Select(world.Records.Get<Gridora.Server.Player>).FirstOrDefault(member => member.IsBot)
                is { } captain && Bots.TrySend(world, captain, request));
        if (isSent)
            Note($"a captain sends a {request.MsgCase}");
        return isSent;
    }

    /// <summary>The game decides when it shows the prompt.</summary>
    bool EarnRatingPrompt()
    {
        if (!IsClubMember)
            return false;
        Note("earn the rating prompt");
        // The reset has to come before the reported win, or it would follow the very event that is
        // to earn the prompt.
        GR_RateIt.Instance!.CheatResetRating();
        GR_RateIt.Instance.OnMatchRewardCollected(won: true);
        return true;
    }

    /// <summary>No control opens this popup.</summary>
    bool OfferGoldPass()
    {
        // IsHome also ensures that no other popup is open and that no tutorial is running.
        if (!IsHome || GR_SeasonManager.Get() is not { IsVisible: true, IsPremiumUser: false })
            return false;
        Note("offer the gold pass");
        UIWrapper.OpenPopup<UISeasonGoldPassPopup>();
        return true;
    }

    /// <summary>
    /// Publishes the sheet with an edit that does nothing, so the event is the publication itself.
    /// It needs no sign-in and can also come during the tutorial.
    /// </summary>
    bool PublishConfiguration()
    {
        Note("publish a configuration");
        game.PublishSheet("purchasesList", _ => { });
        return true;
    }

    /// <summary>
    /// Sets the status before disconnecting, so that the clicks already happen during the outage.
    /// The status must be back at 200 before the return, because WaitingFault relies on a server
    /// that is up.
    /// </summary>
    bool ReportOutage()
    {
        Note("report an outage");
        game.Switchboard("status?word=503");
        game.Switchboard("disconnect?reason=ServerOffline");
        ClickAround();
        Note("end the outage");
        game.Switchboard("status?word=200");
        return true;
    }

    /// <summary>
    /// The lazy match ends at the first closing brace, so two groups in one command are replaced
    /// separately. Group 1 holds the alternatives without their braces.
    /// </summary>
    [GeneratedRegex("{(.*?)}")]
    private static partial Regex Alternatives();
}
