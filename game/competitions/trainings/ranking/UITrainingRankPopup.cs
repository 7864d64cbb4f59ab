/*
 * Requests the current training's leaderboard and shows it when it arrives, or a notice if it
 * takes too long. OnShowStart clears the view, starts GiveUpLater and sends the request.
 * TrainingManager raises OnLeaderboardReceived with the answer, whose handler builds the list and
 * starts Reveal. Both routines share the wait field, and the running one is stopped before the
 * next starts.
 */
using System.Collections;
using Gridora.Config;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Player;
using Gridora.Ui;

namespace Gridora.Competitions;

/// <summary>The current training's leaderboard by stadium, with the prizes of each place.</summary>
public sealed class UITrainingRankPopup : UIPopup
{
    /// <summary>A refused request raises no event, so only time ends the wait.</summary>
    const float TimeoutSeconds = 8;

    public GenericListAdapter listAdapter = null!;
    public Group listGroup = null!;
    public UILoadingPanel loadingPanel = null!;
    public Node unavailable = null!;
    public LocalizedRichText timeCounter = null!;
    public UIOnlineUsersCountContainer onlineUsersContainer = null!;

    Routine? wait;

    static TrainingManager? Trainings => Managers.Get<TrainingManager>();

    /// <summary>
    /// Counts to the closing of the player's own tier, not of the whole training. The manager
    /// treats tier 0 as tier 1.
    /// </summary>
    static int SecondsLeft => (int)Countdowns.SecondsUntil(Trainings?.GetUserTierCloseDate() ?? default);

    protected override void OnEnabled()
    {
        this.CountDown(() => SecondsLeft, ShowTime);
        if (Trainings is not { } trainings)
            return;
        SubscribeUntilDisabled(() => trainings.OnLeaderboardReceived += OnLeaderboardReceived, () => trainings.OnLeaderboardReceived -= OnLeaderboardReceived);
        // The next training has begun, or a request may have been lost with the connection.
        SubscribeUntilDisabled(() => trainings.OnBoardReplaced += OnShowStart, () => trainings.OnBoardReplaced -= OnShowStart);
    }

    protected override void OnShowStart()
    {
        ShowTime();
        // Only the alpha changes, so the list stays active and can be filled and scrolled before
        // Reveal shows it.
        listGroup.Alpha = 0;
        unavailable.SetActive(false);
        onlineUsersContainer.Node.SetActive(false);
        loadingPanel.EnableLoading(true);
        // OnBoardReplaced can call this again during a wait. The old timer would otherwise cut the
        // new wait short.
        Stop(wait);
        wait = StartRoutine(GiveUpLater());
        // Without a current training nothing is sent, and the timeout brings up the notice.
        if (Trainings?.GetTraining() is { } training)
            Trainings.RequestTrainingLeaderboard(training.Id);
    }

    void ShowTime() => timeCounter.Text = Countdowns.Clock(SecondsLeft);

    IEnumerator GiveUpLater()
    {
        yield return Wait.Seconds(TimeoutSeconds);
        loadingPanel.ForceStop();
        // A late answer still works: Reveal hides this notice again.
        unavailable.SetActive(true);
    }

    void OnLeaderboardReceived(IReadOnlyList<string> userIds)
    {
        // Places without a player id are dropped. The others keep their Position, so the numbers
        // shown can skip.
        var rows = Trainings!.GetLeaderboardList.Where(row => row.PlayerInfo.Id.Length > 0).ToList();
        var own = rows.FindIndex(row => row.PlayerInfo.IsOwn);
        // With 0 for a player who is not listed, every heading counts as above the player.
        var ownTier = own < 0 ? 0 : rows[own].PlayerInfo.Tier;
        List<IListItemData> items = [];
        foreach (var (i, row) in rows.Index())
        {
            var tier = row.PlayerInfo.Tier;
            // A heading goes in wherever the tier changes. Tiers 3, 3, 2 give heading 3, two rows,
            // heading 2, one row. The first row is compared with 0, so a leading tier 0 gets no
            // heading.
            if (tier != (i == 0 ? 0 : rows[i - 1].PlayerInfo.Tier))
                items.Add(new TrainingStadiumLeaderboardData(tier >= ownTier, $"{tier}"));
            items.Add(row);
        }

        listAdapter.Initialize(items);
        onlineUsersContainer.Node.SetActive(true);
        onlineUsersContainer.Initialize(userIds);
        Stop(wait);
        // The index does not count the headings, so the view starts a few rows above the player.
        wait = StartRoutine(Reveal(Math.Max(0, own)));
    }

    IEnumerator Reveal(int firstItem)
    {
        // The list is still invisible here, so the jump to the player's row is not seen.
        yield return Wait.EndOfFrame;
        if (listAdapter.ItemCount > 0)
            listAdapter.ScrollTo(firstItem, 0, 0);
        loadingPanel.ForceStop();
        unavailable.SetActive(false);
        listGroup.Alpha = 1;
    }
}
