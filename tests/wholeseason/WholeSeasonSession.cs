using Gridora.Tests.Session;

namespace Gridora.Tests.WholeSeason;

/// <summary>
/// A new guest plays the tutorial and a whole season with everything switched on, and returns the next morning. The steps assume no
/// price, prize or bot strength, so that they survive tuning.
/// </summary>
public sealed class WholeSeasonSession : SessionScript
{
    protected override GameHostOptions Options => GameHostOptions.Everything with { Tutorial = true, SignIn = false, PaintsEveryFrame = false };

    protected override void Play(GameHost game)
    {
        var player = new SeasonPlayer(game);
        player.PlayTutorial();
        var season = player.SecureSeason();

        player.Day(player.SeeFirstOffer, player.Train);
        player.Day(player.PlayBothMinigames);
        player.Day(player.Chat, player.VisitClub, player.AskForHelp);
        player.Day(player.Shop, player.BuyOffer, player.PlayMatch);
        player.Day(player.ClaimPassPrize, player.BuyGoldPass, player.PlayMatch);
        player.Day(player.ReadNews, player.ReadCompanyPages, player.ChangeSettings, player.PlayMatch);
        player.Day(player.LinkAccount, player.InviteFriend, player.PlayMatch);
        player.Day(player.EmptyInbox, player.ReachNextLevel, player.PlayMatch);
        player.Day(player.ReadLeagueTable, player.ReceiveNewConfiguration, player.PlayMatch);
        player.Day(player.FollowRewardLink, player.StayAway);
        player.Day(player.LoseConnection, player.PlayMatch);
        player.Day(player.ReadCupResults, player.PlayMatch);

        player.CollectSeasonRewards(season);
        player.Day(() => player.SeeNextSeason(season), player.PlayMatch);
        player.Day(player.ChangeClub, player.PlayMatch);
        player.CheckAnalytics();
        player.ReturnNextMorning();
        player.CheckInterruptions();
    }
}
