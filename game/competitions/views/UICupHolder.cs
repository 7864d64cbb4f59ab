using System.Numerics;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Teams;
using Gridora.Ui;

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
        instantiatedCup.Rect.Scale = new Vector3(new Vector2(Rect.Width / instantiatedCup.Rect.Width), 1);
        var division = logoCode?.Contains("ranking") == true ? 0 : Managers.Get<TeamsManager>()?.JoinedTeam?.Division ?? 0;
        instantiatedCup.Get<UICupPrefabData>()?.divisionText.Text = GrammaticalUtils.ConvertToRomanFormula(division);
    }

    public void Clear()
    {
        instantiatedCup?.Destroy();
        instantiatedCup = null;
    }
}
