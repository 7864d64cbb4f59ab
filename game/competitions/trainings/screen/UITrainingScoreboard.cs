/*
 * Shows the stadium or academy number, the date, the clock and the player's place on one plate.
 * Build creates the parts, with the stadium and academy containers in the same spot, and
 * EnableContainers picks one of them. The remaining values are pushed in through the setters, so
 * the clock does not count by itself but shows the text it was last given.
 */
using System.Numerics;
using Gridora.Config;
using Gridora.Engine;
using Gridora.Player;
using Gridora.Ui;
using Gridora.Ui.Look;

namespace Gridora.Competitions;

/// <summary>The scoreboard of a training: the player's stadium or academy number, the countdown and the player's place.</summary>
public sealed class UITrainingScoreboard : Component
{
    public LocalizedShortDate date = null!;
    public LocalizedRichText timeCounter = null!;
    public Node trainingContainer = null!;
    public LocalizedRichText stadium = null!;
    public LocalizedRichText stadiumCount = null!;
    public Node academyContainer = null!;
    public LocalizedRichText academy = null!;
    public LocalizedRichText place = null!;
    public LocalizedRichText ordinal = null!;
    public UIPlayerPic playerPic = null!;

    public static UITrainingScoreboard Build(Node parent, float x, float y)
    {
        var plate = new TeamPlate(TeamPlate.Training, TeamPlate.Training) { Middle = 250, Corners = 32, Lip = Plate.Slab.Lip };
        var node = parent.Plate(plate, x, y, 1016, 176, "Scoreboard");
        // The parts below sit at fixed distances from the left edge, so the plate keeps its
        // arrangement in right-to-left languages.
        RightToLeftMirror.Exclude(node);
        node.Picture(new EnamelPin("training"), 22, 20, 132);
        return node.Add<UITrainingScoreboard>(board =>
        {
            var caption = Styles.Label with { Tracking = 0 };
            board.trainingContainer = node.Fill(name: "Stadium");
            board.trainingContainer.Label("training_stadium_label", caption, 170, 20, 230);
            (board.stadium, board.stadiumCount) = Number(board.trainingContainer, 170, alignment: 0, spacing: 12);
            // Only the text id is set here. SetStadium later fills in the number of stadiums for
            // the "$".
            board.stadiumCount.Taking("$").localizationId = "training_stadium_count";
            board.academyContainer = node.Fill(name: "Academy");
            board.academy = board.academyContainer.Label("training_academy", Styles.Heading.Sized(42), 166, 67, 224);

            var headline = node.Label("", caption.Sized(40).Centred(), 398, 29, 220, colour: Palette.Yellow.Light);
            board.date = headline.Node.Add<LocalizedShortDate>();
            board.timeCounter = node.Label("", Styles.Clock.Centred(), 398, 71, 220, name: "Clock");

            node.Label("training_your_place", caption.AtRight(), 640, 20, 208);
            (board.place, board.ordinal) = Number(node, 638, alignment: 1, spacing: 2);
            board.playerPic = node.PlayerPic(866, 24, 124, Palette.Yellow.Neutral);
        });
    }

    public void EnableContainers(bool isAcademy)
    {
        // The containers overlap, so exactly one is active after this call.
        trainingContainer.SetActive(!isAcademy);
        academyContainer.SetActive(isAcademy);
        // Read again on each call, which lets a changed picture appear with the next Initialize of
        // a training.
        playerPic.Setup(PlayerData.UserInfo);
    }

    public void SetAcademy(string number)
    {
        // Set before Localize, which puts the text together. The space keeps the number apart from
        // the word.
        academy.suffix = new($" {number}");
        academy.Localize();
    }

    public void SetDate(DateTime start, bool isLive) => date.SetDate(start, isLive);

    public void UpdateTimeCounter(string text) => timeCounter.Text = text;

    public void SetStadium(uint tier, uint tiers)
    {
        stadium.Text = $"{tier}";
        stadiumCount.GenericTextReplacement($"{tiers}");
    }

    public void SetPlace(uint rank)
    {
        // Rank 0 means that the player has no place yet: a dash is shown and the ordinal is
        // hidden. Rank 3 shows "3" with its ordinal.
        place.Text = rank == 0 ? "-" : $"{rank}";
        ordinal.Node.SetActive(rank > 0);
        ordinal.ShowNumber("training_place_suffix", rank);
    }

    /// <summary>A large number followed by a small text on the same baseline.</summary>
    static (LocalizedRichText Number, LocalizedRichText Suffix) Number(Node parent, float x, float alignment, float spacing)
    {
        var line = parent.At(x, 57, 210, 106, "Number");
        // An alignment of 0 packs the pair to the left end of the line and 1 to the right end,
        // where a place with more digits grows to the left.
        line.Add<HorizontalGroup>(group => (group.Spacing, group.Alignment) = (spacing, new Vector2(alignment, 0.5f)));
        var number = line.Fill(name: "Value").Write("", Styles.Score);
        var suffix = line.Fill(name: "Suffix");
        // The padding moves the smaller text off the middle of the line, down to the foot of the
        // large number.
        suffix.Add<HorizontalGroup>().Padding = new Margins(0, 36, 0, 0);
        return (number, suffix.Fill(name: "Text").Write("", Styles.Heading.Sized(48), Palette.Rgb(0xB6F7E6)));
    }
}
