/*
 * Moves bots between clubs, and invites humans, through jobs that send the same requests as a
 * client. A login schedules one application job and one invitation job for the player. Each of
 * them schedules its successor while the player is online, so both chains end after a logout until
 * the next login. Accepted applications and invitations that concern a bot arrive as events and
 * lead to a delayed request or answer. The jobs hold only ids and look up the records when they
 * run.
 */
using Varnu.Teams;

namespace Gridora.Server;

/// <summary>
/// Bots apply to a human captain's closed club, join once accepted, answer invitations and invite humans.
/// Applications and invitations go only to players who are online.
/// </summary>
static class BotTransfers
{
    const int MaxPendingApplications = 2;
    const uint MaxBotLevel = 50;

    /// <summary>A bot does not leave a club of this size or smaller.</summary>
    const int MinClubSize = 9;

    public static void OnLoggedIn(World world, Player player)
    {
        ScheduleApplication(world, player, world.Random.Next(20, 50));
        ScheduleInvitation(world, player);
    }

    public static void OnApplicationDecided(World world, Application application)
    {
        if (application.IsAccepted && world.Records.Get<Player>(application.PlayerId) is { IsBot: true } bot)
            Bots.SendAt(world, bot, world.Now.AddSeconds(world.Random.Next(3, 8)), new() { JoinTeamRequest = new() { TeamId = application.ClubId } });
    }

    public static void OnInvited(World world, Invited invited)
    {
        // The answer is due after 8 to 29 seconds. If the bot is asleep then, it moves to the
        // start of its next awake shift, for example from 12:03:20 to 12:05:00.
        if (invited.Guest is { IsBot: true } bot)
            Jobs.Schedule(world, BotHours.NextAwake(bot, world.Now.AddSeconds(world.Random.Next(8, 30))), new AnswerJob(bot.Id, invited.NotificationId));
    }

    static void ScheduleApplication(World world, Player player, int seconds) =>
        Jobs.Schedule(world, world.Now.AddSeconds(seconds), new ApplyJob(player.Id), $"bot-application-{player.Id}");

    static void ScheduleInvitation(World world, Player player) =>
        Jobs.Schedule(world, world.Now.AddMinutes(world.Random.Next(12, 30)), new InviteJob(player.Id), $"bot-invitation-{player.Id}");

    static Player? OnlinePlayer(World world, string id) => world.Online.ContainsKey(id) ? world.Records.Find<Player>(id) : null;

    /// <summary>Returns false if no application was sent. A place is always left for a human.</summary>
    static bool TryApply(World world, Player captain)
    {
        if (world.Records.Find<Club>(captain.ClubId ?? "") is not { IsOpen: false } club || !club.Captains.Contains(captain.Id))
            return false;

        var applications = world.Records.Where<Application>(application => application.ClubId == club.Id);
        var pending = applications.Count(application => application.IsPending);
        // Pending applications count as taken places. With a maximum of 30, 28 members and 1
        // pending make 29, which is not below 29, so no bot applies.
        if (pending >= MaxPendingApplications || club.Members.Count + pending >= Clubs.MaxMembers(world) - 1 || club.MinLevel > MaxBotLevel)
            return false;

        var applicants = applications.Select(application => application.PlayerId).ToHashSet();
        var names = Bots.FirstNamesIn(world, club);
        // Any application on record for this club rules a bot out, even a decided one, so a
        // rejected bot does not ask again.
        var bot = world.Records.Where<Player>(player => player is { IsBot: true, ClubId: null } && BotHours.IsAwake(player, world.Now)
            && player.KickedFrom != club.Id && player.Level >= club.MinLevel
            && !applicants.Contains(player.Id) && !names.Contains(Bots.FirstName(player))).FirstOrDefault();
        // A new bot can be asleep. Then this returns false, the bot stays without a club, and a
        // later try can pick it.
        return Bots.TrySend(world, bot ?? Bots.CreateFreeAgent(world, club), new() { JoinTeamRequest = new() { TeamId = club.Id } });
    }

    static void TryInvite(World world, Player player)
    {
        if (Invites.HasOpenInvitation(world, player))
            return;

        var division = world.Records.Find<Club>(player.ClubId ?? "")?.Division ?? Leagues.Divisions;
        // A player without a club counts as being in the last division. The casts keep the
        // difference signed, as an unsigned 1 - 2 would wrap to a huge number.
        var clubs = world.Records.Where<Club>(club => Math.Abs((int)club.Division - (int)division) <= 1 && Clubs.WhyNot(world, player, club) == null);
        if (clubs.Count == 0)
            return;

        var members = world.Random.Pick(clubs).Members.Select(world.Records.Get<Player>);
        // IsAwake is false for humans, so the host is a bot. If none is awake, the player gets no
        // invitation this round.
        if (members.FirstOrDefault(member => BotHours.IsAwake(member, world.Now)) is { } host)
            Bots.TrySend(world, host, new() { InvitePlayerRequest = new() { PlayerId = player.Id } });
    }

    /// <summary>Three of four accept, unless their club needs them.</summary>
    [StoredAs("BotInvitationAnswer")]
    sealed record AnswerJob(string BotId, string NotificationId) : IJob
    {
        public void Run(World world)
        {
            var bot = world.Records.Get<Player>(BotId);
            var isNeeded = world.Records.Find<Club>(bot.ClubId ?? "") is { } club && (club.Members.Count <= MinClubSize || club.Captains.Contains(BotId));
            var answer = !isNeeded && world.Random.Next(4) > 0 ? InviteResponse.Types.Type.Accept : InviteResponse.Types.Type.Reject;
            // A job that runs late can find the bot asleep. Nothing was sent then, so the next run
            // draws a new answer.
            if (!Bots.TrySend(world, bot, new() { InviteResponse = new() { Type = answer, NotificationId = NotificationId } }))
                Jobs.Schedule(world, BotHours.NextAwake(bot, world.Now), this);
        }
    }

    [StoredAs("BotApplication")]
    sealed record ApplyJob(string CaptainId) : IJob
    {
        public void Run(World world)
        {
            // After a sent application the next try follows in 120 to 359 seconds, otherwise in 15
            // to 39.
            if (OnlinePlayer(world, CaptainId) is { } captain)
                ScheduleApplication(world, captain, TryApply(world, captain) ? world.Random.Next(120, 360) : world.Random.Next(15, 40));
        }
    }

    [StoredAs("BotInvitation")]
    sealed record InviteJob(string PlayerId) : IJob
    {
        public void Run(World world)
        {
            if (OnlinePlayer(world, PlayerId) is not { } player)
                return;
            TryInvite(world, player);
            ScheduleInvitation(world, player);
        }
    }
}
