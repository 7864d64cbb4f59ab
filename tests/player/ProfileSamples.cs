/*
 * Supplies the screen samples for the profile popup and for editing the player's details. Each
 * sample pairs a name with an action that brings the screen into the wanted state. The profile
 * samples share Open, which puts the player into a club, opens the popup, answers its request for
 * statistics and selects a tab. The reply for that tab is passed in as an action and sent last
 * through Answer.
 */
using Gridora.Connection;
using Gridora.Player;
using Gridora.Tests.Competitions;
using Gridora.Tests.Ui;
using Gridora.Ui;
using Varnu.Teams;

namespace Gridora.Tests.Player;

sealed class ProfileSamples : ScreenSamples
{
    /// <summary>
    /// Used as the player ID in the replies as well as for opening the popup, so that they concern
    /// the same player.
    /// </summary>
    static readonly string juno = FakeServer.Juno.Id;

    public override IEnumerable<ScreenSample> Samples =>
    [
        new(nameof(UIProfilePopup), () => Open(0, () => Answer<GetUserCareersMessage>(new() { Req = Success.Types.Req.GetCareers, Careers = Career() }))),
        new(nameof(UIProfilePopup) + "-trophies", () => Open(1, () => Answer<GetUserTrophiesMessage>(new() { Req = Success.Types.Req.GetTrophies, Trophies = Cups() }))),
        new(nameof(UIProfilePopup) + "-no-trophies", () => Open(1, () =>
            Answer<GetUserTrophiesMessage>(new() { Req = Success.Types.Req.GetTrophies, Trophies = new() { PlayerId = juno } }))),
        ScreenSample.Page<UIEditPlayerDetailsPage>(),
        ScreenSample.Popup<UIEditPlayerDetailsPopup>(popup => popup.editPlayerDetailsContainer.Signal_OnPicButton(), "-photo"),
        ScreenSample.Popup<UIEditPlayerDetailsPopup>(_ => FakeServer.Send<ChangeNicknameMessage>(
            new() { UpdateNickNameResponse = new() { Result = UpdateNicknameResponse.Types.Result.Failure } })),
    ];

    /// <summary>
    /// Tab 0 is used with careers and tab 1 with trophies. The answer must come last, so that it
    /// reaches a tab that is already selected.
    /// </summary>
    static void Open(int tab, Action answer)
    {
        FakeSeason.Joined(new()
        {
            Id = FakeSeason.Own, Name = "Saltmarsh Herons", Logo = new() { Bg = 1 }, Division = 3,
            PlayersData = { [juno] = new TeamPlayerData { Id = juno, IsCaptain = true } },
        });
        UIWrapper.OpenProfile(juno);
        var stats = new Varnu.Teams.Player { Id = juno, Stats = new() { Points = 1187, Touchdowns = 86, Yards = 41_300, GamesWon = 142, GamesLost = 63, TrophiesWon = 12 } };
        FakeServer.Send<GetPlayerInfoMessage>(new() { PlayerInfoResponse = new() { Success = new() { PlayerData = stats } } });
        ((UIProfilePopup)UIWrapper.CurrentPopup!).tabsHandler.Signal_OnTabSelected(tab);
        answer();
    }

    /// <summary>
    /// The spells run from the newest season to the oldest and cover none, one and two trophies.
    /// Both nested initializers hand a whole sequence to the Add method of a protobuf repeated
    /// field.
    /// </summary>
    static Careers Career() => new()
    {
        PlayerId = juno,
        Entries =
        {
            new (uint Season, uint Division, uint Points, string[] Trophies)[]
            {
                (7, 3, 412, []), (6, 4, 688, ["main_league_1", "gridora_cup_3"]), (5, 5, 301, ["main_league_2"]), (4, 6, 455, ["gridora_cup_1"]),
            }.Select(spell => new Career
            {
                PlayerId = juno, Season = spell.Season, Division = spell.Division, PointsScored = spell.Points, Trophies = { spell.Trophies },
                Team = new() { Id = FakeSeason.Own, Name = "Saltmarsh Herons" },
            }),
        },
    };

    /// <summary>
    /// The cup "main_league_2" occurs in two divisions with different counts, 1 and 2, so entries
    /// have to be told apart by division too.
    /// </summary>
    static Trophies Cups() => new()
    {
        PlayerId = juno,
        Entries =
        {
            new Trophy { PlayerId = juno, Division = 5, Data = { ["main_league_2"] = 1 } },
            new Trophy { PlayerId = juno, Division = 4, Data = { ["main_league"] = 2, ["main_league_2"] = 2, ["main_league_3"] = 5, ["gridora_cup"] = 2 } },
        },
    };

    /// <summary>
    /// T decides under which message type the reply is delivered; the wrapping is the same for
    /// careers and trophies.
    /// </summary>
    static void Answer<T>(Success success) where T : BaseTcpMessage => FakeServer.Send<T>(new() { TeamResponse = new() { Success = success } });
}
