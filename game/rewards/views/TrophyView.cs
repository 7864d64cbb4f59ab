using System.Globalization;
using System.Numerics;
using Gridora.Competitions;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Ui.Look;
using SkiaSharp;

namespace Gridora.Rewards;

/// <summary>Shows the trophy for a place in a league or cup, scaled to this node's width. One that was not won is grey.</summary>
public sealed class TrophyView : Component
{
    Node? instance;

    public void Show(LeagueCareerInfo trophy)
    {
        instance?.Destroy();
        instance = DatabaseRequester.CupsPrefabsRequest.GetCupGameObject(trophy.League, trophy.Position)?.Copy(Node);
        if (instance is null)
            return;
        instance.Rect.Position = Vector2.Zero;
        instance.Rect.Scale = new Vector3(Rect.Width / instance.Rect.Width);
        if (instance.Get<UICupPrefabData>() is not { } cup)
            return;
        cup.divisionText.Text = GrammaticalUtils.ConvertToRomanFormula(int.TryParse(trophy.Division, CultureInfo.InvariantCulture, out var division) ? division : 0);
        cup.grayScale.SetGrayScale(!trophy.HasWonTrophy);
        cup.SetColor(trophy.HasWonTrophy ? SKColors.White : Palette.Grey.Light);
    }
}
