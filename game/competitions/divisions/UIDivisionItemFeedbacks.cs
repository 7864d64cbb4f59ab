using System.Collections;
using System.Numerics;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Teams;
using Gridora.Ui;
using Gridora.Ui.Look;

namespace Gridora.Competitions;

/// <summary>A row's piece of the field beside the ladder, and the row's part in a promotion or relegation.</summary>
public sealed class UIDivisionItemFeedbacks : Component
{
    internal const float ExtensionHeight = 20;
    const float Width = 92;
    const float FillSeconds = 0.5f;
    const float EmptySeconds = 1;

    static readonly YardTrack field = new(0, UIDivisionsItem.Height / 2) { Parts = 3 };

    /// <summary>The upper half of the piece, which leads to the row above.</summary>
    public Image barSegmentToNextItem = null!;
    public Image currentItemBar = null!;

    /// <summary>Rounds off the turf below the last row.</summary>
    public Image extendedItemBarImage = null!;
    public Node crown = null!;
    public Image teamIcon = null!;
    public UIPopInElement team = null!;
    public UIPopInElement circleGlow = null!;
    public UIPopInElement shield = null!;
    public UIPopInElement description = null!;

    bool isCurrentDivision;

    /// <summary>Raised when an animation starts to show an element.</summary>
    public event Action? OnElementShown;

    public float TopFill { get; private set; }

    public float OwnFill { get; private set; }

    public static UIDivisionItemFeedbacks Build(Node row)
    {
        var node = row.Fill(46, 0, PopupFrame.Width - 46 - Width, 0, "Bar");
        return node.Add<UIDivisionItemFeedbacks>(bar =>
        {
            bar.barSegmentToNextItem = node.Fill(name: "Top").Show(field);
            bar.barSegmentToNextItem.Rect.AnchorMin = new Vector2(0, 0.5f);
            bar.currentItemBar = node.Fill(name: "Own").Show(field);
            bar.currentItemBar.Rect.AnchorMax = new Vector2(1, 0.5f);
            bar.extendedItemBarImage = node.AcrossBottom(-ExtensionHeight - 4, ExtensionHeight + 4, "End").Show(new Plate(field.Turf.Dark, new(0, 0, 20, 20)));

            node.Middle(60, 60, name: "Circle").Show(new Plate(field.Night.Dark, 30) { Border = new(4, Palette.Grey.Neutral) });
            bar.crown = node.Middle(32, 32, name: "Summit").Show(new Icon("trophy", Palette.Yellow.Light)).Node;
            bar.circleGlow = UIPopInElement.Build(node.Middle(60, 60, name: "Reached"));
            bar.circleGlow.content.Show(new Badge(Palette.GoldButton) { Ring = default });
            bar.circleGlow.content.Icon("check", Palette.InkOnYellow, 13, 13, 34);
            bar.team = UIPopInElement.Build(node.Middle(106, 124, name: "Team"));
            bar.teamIcon = bar.team.content.Show(new EmptyCrest());
        });
    }

    public void Setup(bool isFirst, bool isLast, bool isCurrent)
    {
        isCurrentDivision = isCurrent;
        barSegmentToNextItem.Node.SetActive(!isFirst);
        crown.SetActive(isFirst);
        extendedItemBarImage.Node.SetActive(isLast);
        if (Managers.Get<TeamsManager>()?.JoinedTeam is { } joined)
            teamIcon.Sprite = TeamUtils.GetCrest(joined);
    }

    public void BarSetup(float currentBarFill, float topBarFill, bool showTeamIcon, bool showCircleGlow)
    {
        SetOwnFill(currentBarFill);
        SetTopFill(topBarFill);
        team.Set(showTeamIcon);
        circleGlow.Set(showCircleGlow);
    }

    /// <summary>Of one fill for both halves, shows the share that the top half has no room for.</summary>
    public void CalculateCurrentBarFill(float fill)
    {
        if (fill > 0.5f)
            SetOwnFill(2 * fill - 1);
    }

    /// <summary>Of one fill for both halves, shows the top half's share.</summary>
    public void CalculateNextBarFill(float fill) => SetTopFill(Math.Min(1, 2 * fill));

    public IEnumerator FillCoroutine(bool fillBottomPart, bool fillTopPart)
    {
        if (fillBottomPart)
        {
            // The row that the team leaves is filled up to its middle already.
            if (OwnFill < 1)
                yield return Move(SetOwnFill, 0, 1, FillSeconds);
            yield return circleGlow.Animate(true);
            yield return Request(team, true);
            yield return Request(shield, true);
            yield return Request(description, true);
        }

        if (!fillTopPart)
            yield break;
        yield return Request(team, false);
        yield return Move(SetTopFill, 0, 1, FillSeconds);
    }

    public IEnumerator EmptyBarCoroutine(bool emptyBottomPart, bool emptyTopPart)
    {
        if (emptyBottomPart)
        {
            yield return Request(team, false);
            yield return circleGlow.Animate(false);
            yield return Move(SetOwnFill, 1, 0, EmptySeconds);
        }

        if (!emptyTopPart)
            yield break;
        yield return Move(SetTopFill, 1, 0, EmptySeconds);
        yield return Request(team, true);
        yield return Request(shield, true);
        yield return Request(description, true);
    }

    /// <summary>Only the row of the team's new division shows its elements, and only the other rows hide them.</summary>
    Wait? Request(UIPopInElement element, bool show)
    {
        if (show != isCurrentDivision)
            return null;
        var wait = element.Animate(show);
        if (show)
            OnElementShown?.Invoke();
        return wait;
    }

    static IEnumerator Move(Action<float> setFill, float from, float to, float seconds) =>
        Tween.Over(seconds, progress => setFill(float.Lerp(from, to, progress)));

    void SetOwnFill(float fill) => currentItemBar.Sprite = field with { Reached = OwnFill = fill };

    void SetTopFill(float fill) => barSegmentToNextItem.Sprite = field with { Reached = TopFill = fill };
}
