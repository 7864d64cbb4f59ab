using System.Numerics;
using Gridora.Competitions;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Ui.Look;

namespace Gridora.Player;

/// <summary>Holds one cup, scaled to the width of its node.</summary>
public class UITrophyPlacementContainer : Component
{
    /// <summary>A pin has a margin around its icon, which the outline of a locked cup lacks.</summary>
    const float LockedScale = 0.8f;

    Sprite? unlockedSprite;

    /// <summary>Null while the place is empty.</summary>
    public UICupPrefabData? Cup { get; private set; }

    public bool IsUnlocked { get; private set; }

    public void InitTrophy(string trophyId, int position, uint division)
    {
        ClearTrophy();
        Cup = DatabaseRequester.CupsPrefabsRequest.GetCupGameObject(trophyId, position)?.Copy(Node).Get<UICupPrefabData>();
        if (Cup is null)
            return;

        unlockedSprite = Cup.icon.Sprite;
        Cup.Rect.Position = Vector2.Zero;
        Cup.divisionText.Text = GrammaticalUtils.ConvertToRomanFormula(division);
        Cup.divisionText.GetTMP().OutlineColor = Palette.Night;
        Cup.divisionText.GetTMP().OutlineWidth = 5;
        SetTrophy(true);
    }

    public void ClearTrophy()
    {
        Cup?.Node.DestroyNow();
        Cup = null;
    }

    /// <summary>A locked cup is only an outline.</summary>
    public void SetTrophy(bool isUnlocked)
    {
        IsUnlocked = isUnlocked;
        if (Cup is null)
            return;

        Cup.icon.Sprite = !isUnlocked && unlockedSprite?.Picture is EnamelPin pin ? (Sprite)new EmptyPlace(pin.Icon) : unlockedSprite;
        Cup.divisionText.Node.SetActive(isUnlocked);
        Cup.Rect.Scale = new Vector3(Rect.Width / Cup.Rect.Width * (isUnlocked ? 1 : LockedScale));
        Cup.RenderForScale(Cup.Rect.Scale.X);
    }
}
