using System.Globalization;
using System.Numerics;
using Gridora.Competitions;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Teams;
using Gridora.Ui;
using Gridora.Ui.Look;
using SkiaSharp;

namespace Gridora.Rewards;

/// <summary>Shows the trophy for a place in a league or cup, scaled to this node's width. One that was not won is grey.</summary>
public sealed class TrophyView : Component
{
    Node? instance;

    public static TrophyView Build(Node parent, float x, float y, float size) => parent.At(x, y, size, size, "Cup").Add<TrophyView>();

    /// <summary>Shows a running competition's first prize, with the division of the player's team. A ranking has no division.</summary>
    public void Show(LeagueData league)
    {
        var division = league.CupLogoCode?.Contains("ranking") == true ? 0 : Managers.Get<TeamsManager>()?.JoinedTeam?.Division ?? 0;
        Show(new LeagueCareerInfo(league.CupLogoCode ?? "", $"{division}", 1, HasWonTrophy: true));
    }

    public void Clear()
    {
        instance?.Destroy();
        instance = null;
    }

    public void Show(LeagueCareerInfo trophy)
    {
        Clear();
        instance = DatabaseRequester.CupsPrefabsRequest.GetCupGameObject(trophy.League, trophy.Position)?.Copy(Node);
        if (instance is null)
            return;
        instance.Rect.Position = Vector2.Zero;
        var scale = Rect.Width / instance.Rect.Width;
        instance.Rect.Scale = new Vector3(scale);
        if (instance.Get<UICupPrefabData>() is not { } cup)
            return;
        cup.RenderForScale(scale);
        cup.divisionText.Rect.Scale = new Vector3(0.7f);
        cup.divisionText.Text = GrammaticalUtils.ConvertToRomanFormula(int.TryParse(trophy.Division, CultureInfo.InvariantCulture, out var division) ? division : 0);
        if (division > 0)
            AddPlate(cup.divisionText.Node, scale);
        cup.grayScale.SetGrayScale(!trophy.HasWonTrophy);
        cup.SetColor(trophy.HasWonTrophy ? SKColors.White : Palette.Grey.Light);
    }

    /// <summary>Without it, the numeral's strokes merge with the trophy's outline.</summary>
    static void AddPlate(Node numeral, float scale)
    {
        var trophy = numeral.Parent!;
        var plate = trophy.Middle(42 * scale, 23 * scale, 0, 33, "Plate");
        plate.Rect.Scale = new Vector3(1 / scale);
        plate.Show(new Plate(Palette.Night, 7 * scale) { Border = new(1.2f * scale, Palette.Chalk) });
        numeral.SetIndex(trophy.Children.Count - 1);
    }
}
