/*
 * Builds one team's block in a play's row and shows a team in it. Build mirrors the positions for
 * the right side and makes the name and the supporter count only when details are wanted;
 * otherwise those fields stay null and Setup passes over them. Setup takes the owners by
 * contribution and uses one index for pictures, onlineDots and shownIds, so the three must keep
 * the same order and length.
 */
using System.Numerics;
using Gridora.Config;
using Gridora.Engine;
using Gridora.Player;
using Gridora.Ui;
using Gridora.Ui.Look;
using SkiaSharp;

namespace Gridora.MatchPlay;

/// <summary>One side of a play in its row: the two leading owners, the first one's name, and the number of supporters.</summary>
public sealed class UIActionTeam : Component
{
    /// <summary>The leading owner first.</summary>
    public List<UIPlayerPic> pictures = [];

    public List<UIOnlineDot> onlineDots = [];

    /// <summary>The compact form has only the pictures.</summary>
    public UIPlayerName? playerName;

    public LocalizedRichText? supportPlayers;

    /// <summary>
    /// The id last given to each picture, so that Setup loads a picture again only when its owner
    /// changes.
    /// </summary>
    readonly string[] shownIds = ["", ""];

    /// <summary>The leading owner is at the outer end of the block.</summary>
    public static UIActionTeam Build(Node parent, float x, float y, float width, float size, bool isLeft, bool hasDetails)
    {
        var node = parent.At(x, y, width, size, isLeft ? "Left team" : "Right team");
        // Turns a distance from the outer edge into an offset from the left. In a right block 113
        // wide, a picture of 64 at distance 0 starts at 113 - 0 - 64 = 49.
        float X(float fromEdge, float partWidth) => isLeft ? fromEdge : width - fromEdge - partWidth;
        return node.Add<UIActionTeam>(team =>
        {
            var second = hasDetails ? size * 0.82f : size;
            // The second owner is built first, so that the leading one overlaps it, and inserting
            // at 0 still leaves the leader at index 0. At size 112 the second picture is 91.84
            // wide and starts 85.12 from the edge, under the first.
            foreach (var (fromEdge, diameter) in new[] { (size * 0.76f, second), (0, size) })
            {
                var picture = node.PlayerPic(X(fromEdge, diameter), (size - diameter) / 2, diameter);
                picture.Rect.Scale = new Vector3(isLeft ? 1 : -1, 1, 1);
                team.pictures.Insert(0, picture);
                team.onlineDots.Insert(0, picture.OnlineDot());
            }

            if (!hasDetails)
                return;
            // At size 112 the text starts 85.12 + 91.84 + 14 = 190.96 from the outer edge, which
            // leaves 159.04 of 350 for the name.
            var (text, align) = (size * 0.76f + second + 14, isLeft ? TextAlign.Left : TextAlign.Right);
            team.playerName = node.PlayerName(Styles.Heading.Sized(42) with { Align = align }, X(text, width - text), 12, width - text);
            var supporters = node.At(X(text, 110), 62, 110, 36, "Supporters");
            supporters.Add<HorizontalGroup>(line => (line.Spacing, line.Alignment) = (8, new(isLeft ? 0 : 1, 0.5f)));
            supporters.Icon("team", Palette.SecondText, 0, 0, 32);
            team.supportPlayers = supporters.Fill(name: "Text").Write("", Styles.Line.Sized(32), Palette.SecondText);
        });
    }

    public void Setup(ActionTeam team, SKColor frameColor)
    {
        var owners = team.GetOwnerPlayersByContribution();
        foreach (var (index, picture) in pictures.Index())
        {
            // With fewer than two owners the id is empty and the picture is hidden. The empty id
            // is recorded too, so an owner who returns is loaded again.
            var id = owners.ElementAtOrDefault(index)?.Id ?? "";
            picture.Node.SetActive(id.Length > 0);
            picture.SetRing(id == PlayerData.UserInfo.UserId ? Palette.Yellow.Neutral : frameColor);
            onlineDots[index].Setup(id);
            if (id != shownIds[index])
                picture.Setup(new ProfilePicData(shownIds[index] = id));
        }

        playerName?.Setup(owners is [var first, ..] ? new PlayerNameData(first.Id, first.Name) : null);
        SetSupportPlayers(team.GetNumberOfSupportPlayers());
    }

    void SetSupportPlayers(int count)
    {
        // The parent holds the icon as well as the text, so a count of zero hides both.
        supportPlayers?.Node.Parent!.SetActive(count > 0);
        supportPlayers?.Text = count > 0 ? $"+{count}" : "";
    }
}
