namespace Gridora.Server;

/// <summary>What a bot's line is about. Queued jobs store these by number, so add new ones at the end.</summary>
enum Topic
{
    Welcome,
    WelcomeBack,
    Hello,
    Goodbye,
    Thanked,
    Praised,
    AreYouABot,
    Advice,
    Unsure,
    Agree,
    SmallTalk,
    Table,
    NextMatch,
    Score,
    KickOff,
    Touchdown,
    FieldGoal,
    Conceded,
    CloseScore,
    Won,
    Lost,
    Tied,
    Promoted,
    Relegated,
    Stayed,
    Coming,
    ThanksForHelp,
    Energy,
}
