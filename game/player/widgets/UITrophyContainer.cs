/*
 * Builds a small podium of cups and refills it on demand. Build lays out the places and caption
 * once, and Setup can then run again and again on the same nodes: it activates the container,
 * empties the places, has AddCup fill those that have a position, and writes the caption. A locked
 * trophy still shows cups, but without division numeral or count.
 */
using System.Numerics;
using Gridora.Competitions;
using Gridora.Config;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Ui;
using Gridora.Ui.Look;

namespace Gridora.Player;

/// <summary>The trophies of one league or cup: up to three places side by side, and how many were won in all.</summary>
public sealed class UITrophyContainer : Component
{
    public LocalizedRichText trophyName = null!;
    public LocalizedRichText trophyNumber = null!;
    public Node leftPlacement = null!;
    public Node midPlacement = null!;
    public Node rightPlacement = null!;

    public static UITrophyContainer Build(Node area, float cupSize) => area.Add<UITrophyContainer>(trophy =>
    {
        var width = area.Rect.SizeDelta.X;
        // Each place ends at cupSize whatever its size, so the cups share one edge: with cupSize
        // 100, a side place is 72 wide, starts at 28 and sits 58 off the centre.
        Node Place(float x, float size) => area.At((width - size) / 2 + x, cupSize - size, size, size, "Place");
        trophy.leftPlacement = Place(-cupSize * 0.58f, cupSize * 0.72f);
        trophy.rightPlacement = Place(cupSize * 0.58f, cupSize * 0.72f);
        trophy.midPlacement = Place(0, cupSize);
        var line = area.At(0, cupSize + 2, width, 42, "Caption");
        line.Add<HorizontalGroup>(group => (group.Spacing, group.Alignment) = (10, new(0.5f)));
        trophy.trophyName = line.Fill(name: "Name").Write("", Styles.Small.Sized(28), Palette.SecondText);
        trophy.trophyNumber = line.Fill(name: "Number").Write("", Styles.Label.Sized(40) with { UpperCase = false });
    });

    /// <summary>A <paramref name="number"/> of 0 shows no count.</summary>
    public void Setup(string trophyId, IReadOnlyList<int> positions, uint division, string leagueTitleId, bool isUnlocked, int number)
    {
        ShowTrophy();
        // A single cup goes in the middle and a second to its right. From three on the list runs
        // left, middle, right, and entries past the third are not shown.
        Node[] places = positions.Count < 3 ? [midPlacement, rightPlacement, leftPlacement] : [leftPlacement, midPlacement, rightPlacement];
        foreach (var (i, place) in places.Index())
        {
            foreach (var old in place.Children.ToArray())
                old.DestroyNow();
            if (i < positions.Count)
                AddCup(place, trophyId, positions[i], division, isUnlocked);
        }

        trophyName.SetLocalizationId(leagueTitleId);
        trophyNumber.Text = number < 1 ? "" : $"x{number}";
        trophyNumber.Node.SetActive(isUnlocked && number > 0);
    }

    public void ShowTrophy() => Node.SetActive(true);

    public void HideTrophy() => Node.SetActive(false);

    static void AddCup(Node place, string trophyId, int position, uint division, bool isUnlocked)
    {
        if (DatabaseRequester.CupsPrefabsRequest.GetCupGameObject(trophyId, position)?.Copy(place).Get<UICupPrefabData>() is not { } cup)
            return;
        cup.Rect.Position = Vector2.Zero;
        // A cup 200 wide in a place of 100 gets scale 0.5, or 0.4 once the pin branch below
        // shrinks it.
        cup.Rect.Scale = new Vector3(place.Rect.Width / cup.Rect.Width);
        cup.divisionText.Text = isUnlocked ? GrammaticalUtils.ConvertToRomanFormula(division) : "";
        cup.divisionText.GetTMP().OutlineColor = Palette.Night;
        cup.divisionText.GetTMP().OutlineWidth = 5;
        // Only a locked cup with an enamel pin goes on, to have its pin replaced by an empty
        // place.
        if (isUnlocked || cup.icon.Sprite?.Picture is not EnamelPin pin)
            return;
        cup.icon.Sprite = new EmptyPlace(pin.Icon);
        // A pin has a margin around its icon.
        cup.Rect.Scale *= 0.8f;
    }
}
