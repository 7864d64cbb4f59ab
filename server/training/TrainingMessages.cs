/*
 * Turns a Training into the protocol's messages: the event listing, the status, the scoreboard
 * with prizes and the live updates. Boards come from ToBoard and the player's own result from
 * ToResult, both taking tiers from Training.TierOf. Places count from 1, while training.Board is
 * indexed from 0.
 */
using Varnu.BattleEvents;

namespace Gridora.Server;

/// <summary>A training in the protocol's terms.</summary>
static class TrainingMessages
{
    public static FromServer ToList(this Training training, World world)
    {
        var listed = new Event
        {
            EventId = training.EventId,
            EventType = "training",
            Schedule = new() { Time = training.Start.ToWire(), DurationInSeconds = (uint)training.Seconds },
            TiersCount = Training.Tiers,
            UserData = new() { UserId = training.Id, Result = training.ToResult() },
            ExpMultiplierPercentage = (uint)Trainings.ExperiencePercentage(world),
            IsOpen = !training.IsOver,
        };
        return new() { VisibleEventsResponse = new() { Events = { listed } } };
    }

    /// <summary>
    /// With no tier closed, CurrentTier is 1; the cap keeps it at Training.Tiers once ClosedTiers
    /// reaches that number.
    /// </summary>
    public static EventStatus ToStatus(this Training training) => new()
    {
        UserEventResult = training.ToResult(),
        EventBoard = training.ToBoard(1, training.Board.Count),
        CurrentTier = (uint)Math.Min(Training.Tiers, training.ClosedTiers + 1),
        TiersEndingDates = { Enumerable.Range(1, Training.Tiers).Select(tier => training.Closes(tier).ToWire()) },
    };

    public static EventBoard ToScoreboard(this Training training, World world)
    {
        var board = training.ToBoard(1, training.Board.Count);
        // This works only because the board was built from place 1: index 0 gets the prizes of
        // place 1.
        foreach (var (i, item) in board.RankItems.Index())
            item.Rewards.AddRange(TrainingPayout.Prizes(world, i + 1).Select(prize => new EventReward { ProductId = prize.Product, Amount = (uint)prize.Amount }));
        return board;
    }

    public static UserEventResult ToResult(this Training training)
    {
        var place = training.PlaceOf(training.Id);
        return new() { PositionInBoard = (uint)place, Score = training.Board[place - 1].Yards, Tier = (uint)Training.TierOf(place) };
    }

    /// <summary>The places from <paramref name="first"/> to <paramref name="last"/> have changed.</summary>
    public static Update ToUpdate(this Training training, int first, int last)
    {
        var board = training.ToBoard(first, last);
        // Needs first <= last, or there is no row here. After Trainings.AddYards it is the
        // trainee's own row, whose new place is passed as first.
        var top = board.RankItems[0];
        return new() { UserUpdate = new() { UserId = top.UserId, Score = top.TotalScore, Tier = top.Tier, BoardUpdate = board } };
    }

    /// <summary>
    /// Both bounds are inclusive places: 3 to 5 takes indexes 2, 3 and 4, and first + i restores 3,
    /// 4 and 5.
    /// </summary>
    static EventBoard ToBoard(this Training training, int first, int last) => new()
    {
        StartIndex = (uint)last,
        RankItems =
        {
            training.Board[(first - 1)..last].Select((row, i) => new EventBoard.Types.RankItem
            {
                UserId = row.Id, DisplayName = row.Name, TotalScore = row.Yards, Tier = (uint)Training.TierOf(first + i),
            }),
        },
    };
}
