/*
 * Builds the nodes of the training view and hands them to UITraining. Field, scoreboard, stadium
 * bar and messages all hang below topSection, so one switch shows or hides them together. Build
 * leaves leaderboardButton unset: RanksButton makes such a button under other controls, and the
 * field must be filled before UITraining.OnCreated adds its listener.
 */
using System.Numerics;
using Gridora.Engine;
using Gridora.MatchPlay;
using Gridora.Ui;
using Gridora.Ui.Look;

namespace Gridora.Competitions;

/// <summary>Builds the training's share of the play screen.</summary>
static class UITrainingLayout
{
    public static UITraining Build(Node root, UISlotsPage page, float fieldTop, float rowTop) => root.Fill(name: "Training").Add<UITraining>(training =>
    {
        training.slotsPage = page;
        training.topSection = training.Node.Fill(name: "Top");
        // Stays hidden until UITraining.Initialize finds a training slot.
        training.topSection.SetActive(false);
        training.scrimmage = UITrainingScrimmageIndicator.Build(training.topSection, fieldTop);
        var column = training.topSection.Column();
        training.scoreboard = UITrainingScoreboard.Build(column, 32, 164);
        training.stadiumBar = UITrainingStadiumBar.Build(column, 32, 356);

        var style = Styles.Heading.Sized(46).Centred();
        var messages = UIFieldGrowth.StartsLower(training.topSection.Column()).At(144, rowTop, 792, 96, "Messages");
        training.messages = messages.Add<Group>();
        // Empty for now, because ShowStanding picks the text by place and stadium.
        training.goalText = messages.Fill(name: "Goal").Write("", style, Palette.SecondText).Taking("$");
        // Fills the same area as the goal, so only one of them may be active at a time.
        training.warning = messages.Fill(name: "Warning");
        training.warning.Add<HorizontalGroup>(group => (group.Spacing, group.Alignment) = (12, new Vector2(0.5f)));
        training.warning.Icon("clock", Palette.Yellow.Light, 0, 0, 44).Node.Playing(Motions.Live);
        training.stadiumEndingText = training.warning.Fill(name: "Text").Write("training_stadium_ending", style, Palette.Yellow.Light).Taking("$");
    });

    public static UIButtonWrapper RanksButton(Node controls, float x, float y)
    {
        var button = controls.CaptionButton("training_ranks", x, y);
        button.look!.content!.Icon("league", Palette.Chalk, 42, 22, 80);
        return button;
    }
}
