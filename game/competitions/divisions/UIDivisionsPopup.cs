/*
 * Shows the ladder and plays an unseen change of division. OnShowStart loads the rows and either
 * scrolls to the current division or starts MoveBarFromTo, which runs FillNextDivision for each
 * pair of neighbouring rows between the old and the new index. The change is marked as seen only
 * after that loop, so hiding the popup earlier leaves it to be played at the next opening.
 */
using System.Collections;
using Gridora.Config;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Teams;
using Gridora.Ui;

namespace Gridora.Competitions;

/// <summary>The ladder of divisions with their rewards. It plays a promotion or relegation until it has been watched to the end.</summary>
public sealed class UIDivisionsPopup : UIPopup
{
    const float PauseSeconds = 0.5f;
    const float ScrollSeconds = 0.5f;

    public LocalizedRichText currentDivisionText = null!;

    /// <summary>Of the match, season and skill bonus, in this order.</summary>
    public List<LocalizedRichText> bonusHeadings = [];
    public GenericListAdapter list = null!;

    /// <summary>Keeps the player from scrolling during the move.</summary>
    public Node animationPanel = null!;

    /// <summary>
    /// The nested routines are kept apart so that OnHideEnd can stop each level.
    /// </summary>
    Routine? moveBarFromToCr;
    Routine? fillNextDivision;
    Routine? fillItem;

    static DivisionsManager Divisions => Managers.Get<DivisionsManager>()!;

    protected override void OnShowStart()
    {
        currentDivisionText.GenericTextReplacement($"{Managers.Get<TeamsManager>()?.JoinedTeam?.Division ?? 0}");
        List<DivisionData> rows = [.. Enumerable.Range(0, Divisions.GetDivisionsCount()).Select(Divisions.ConvertConfigToListData)];
        // The skill column has a heading only if some division gives that bonus.
        bonusHeadings[2].Node.SetActive(rows.Exists(row => row.Division.SkillbonusQuantity > 0));
        list.Initialize(rows);
        animationPanel.SetActive(Divisions.IsDivisionChanged);
        if (Divisions.IsDivisionChanged)
            moveBarFromToCr = StartRoutine(MoveBarFromTo(Divisions.GetLastDivisionIndex(), Divisions.GetCurrentDivisionIndex()));
        else
            list.ScrollTo(Divisions.GetCurrentDivisionIndex(), 0.5f, 0.5f);
    }

    protected override void OnHideEnd()
    {
        Stop(moveBarFromToCr);
        Stop(fillNextDivision);
        Stop(fillItem);
    }

    IEnumerator MoveBarFromTo(int fromItem, int toItem)
    {
        list.ScrollTo(fromItem, 0.5f, 0.5f);
        yield return Wait.Seconds(PauseSeconds);
        // Index 0 is the highest division, so a promotion from 4 to 2 gives step -1 and the moves
        // 4 to 3 and 3 to 2. Equal indexes skip the loop.
        var step = Math.Sign(toItem - fromItem);
        for (var i = fromItem; i != toItem; i += step)
            yield return fillNextDivision = StartRoutine(FillNextDivision(i, i + step));
        animationPanel.SetActive(false);
        // Must precede Refresh, because rows choose the team's position and the open card from
        // IsDivisionChanged in their Setup.
        Divisions.OnDivisionPageUpdated();
        list.Refresh();
    }

    IEnumerator FillNextDivision(int fromItem, int toItem)
    {
        var isPromotion = toItem < fromItem;
        // A row that is not visible yet gives null: its bar animation is skipped, though the
        // scroll has started.
        if (ScrollToRow(fromItem) is { } left)
            yield return fillItem = StartRoutine(isPromotion ? left.FillCoroutine(fromItem == list.ItemCount - 1, true) : left.EmptyBarCoroutine(true, false));
        if (ScrollToRow(toItem) is { } reached)
            yield return fillItem = StartRoutine(isPromotion ? reached.FillCoroutine(true, false) : reached.EmptyBarCoroutine(false, true));
    }

    /// <summary>Starts scrolling to a row. Returns its bar if the row is visible already.</summary>
    UIDivisionItemFeedbacks? ScrollToRow(int index)
    {
        list.SmoothScrollTo(index, ScrollSeconds, 0.5f, 0.5f, replace: true);
        return list.VisibleRow(index)?.Root.Get<UIDivisionsItem>()?.divisionBarFeedbacksHandler;
    }
}
