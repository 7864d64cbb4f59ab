/*
 * Keeps at most one trophy inside a square node. Show destroys the previous trophy, copies the
 * prefab found for the logo code, scales it to the node and writes the division on it as a Roman
 * numeral; if no prefab is found, the node stays empty.
 */
using System.Numerics;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Teams;
using Gridora.Ui;
using Gridora.Ui.Look;

namespace Gridora.Competitions;

/// <summary>Shows a competition's trophy with the division of the player's team.</summary>
public sealed class UICupHolder : Component
{
    Node? instantiatedCup;

    public static UICupHolder Build(Node parent, float x, float y, float size) => parent.At(x, y, size, size, "Cup").Add<UICupHolder>();

    public void Show(string? logoCode)
    {
        Clear();
        instantiatedCup = DatabaseRequester.CupsPrefabsRequest.GetCupGameObject(logoCode, 1)?.Copy(Node);
        if (instantiatedCup is null)
            return;
        instantiatedCup.SetActive(true);
        // The scale is the ratio of the widths: a holder 44 wide shows a trophy 88 wide at 0.5.
        instantiatedCup.Rect.Scale = new Vector3(new Vector2(Rect.Width / instantiatedCup.Rect.Width), 1);
        // Ranking cups and players without a team get 0, which also leaves out the plate below.
        var division = logoCode?.Contains("ranking") == true ? 0 : Managers.Get<TeamsManager>()?.JoinedTeam?.Division ?? 0;
        if (instantiatedCup.Get<UICupPrefabData>()?.divisionText is not { } text)
            return;
        text.Text = GrammaticalUtils.ConvertToRomanFormula(division);
        // At this size the numeral would be lost among the trophy's lines.
        if (division > 0)
            instantiatedCup.Plate(new Plate(Palette.Ink, 9) { Border = new(1.5f, Palette.Yellow.Light) }, 20, 61, 48, 32, "Division").SetIndex(text.Node.Index);
    }

    public void Clear()
    {
        instantiatedCup?.Destroy();
        instantiatedCup = null;
    }
}
