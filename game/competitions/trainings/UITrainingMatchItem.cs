/*
 * Shows one training as a row on the home page and acts on its button, which either plays the
 * training or collects its reward. Setup stores the training and fills the card from it. OnButton
 * works out the reward again at the press, while the texts stay as the last Setup left them.
 * Place, tier and score come from TrainingManager, which holds them for the current training,
 * unless the training carries its own reward.
 */
using System.Globalization;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Home;
using Gridora.MatchPlay;
using Gridora.Rewards;
using Gridora.Ui;

namespace Gridora.Competitions;

/// <summary>A training row on the home page, with the player's rank.</summary>
public sealed class UITrainingMatchItem : UIBaseItem
{
    /// <summary>
    /// Assigned by the build callback of Row; Setup and OnCreated rely on it.
    /// </summary>
    public TrainingCard card = null!;

    /// <summary>
    /// Null until the first Setup, so Reward and OnButton check it.
    /// </summary>
    TrainingData? data;

    public static readonly Template Row =
        ListParts.Row<UITrainingMatchItem>("Training", TrainingCard.Height, (row, item) => item.card = TrainingCard.Build(row));

    static TrainingManager? Trainings => Managers.Get<TrainingManager>();

    /// <summary>The uncollected reward of a finished training, if any.</summary>
    TrainingRewardData? Reward =>
        data is null or { IsRewardCollected: true } ? null
        : data.Reward ?? (data is { IsEnded: false, IsOpen: true } ? null : Managers.Get<RewardsManager>()?.GetTrainingEventClosedReward(data.Id));

    public override void Setup(IListItemData item, int index)
    {
        data = (TrainingData)item;
        // TrainingManager clears IsOpen when a closing reward arrives for the current training, so
        // a row can count as over while IsEnded is still false.
        var isOver = data.Reward is not null || data.IsEnded || !data.IsOpen;
        // The reward's own rank and tier come first, because the manager's values may belong to a
        // different training. A rank or tier of 0 is shown as 1 below.
        var place = data.Reward?.Rank ?? Trainings?.GetUserRank ?? 0;
        var tier = data.Reward?.Tier ?? Trainings?.GetUserTier ?? 0;
        card.live.SetActive(!isOver && data.IsLive);
        card.stadium.GenericTextReplacement(Math.Max(1, tier).ToString(CultureInfo.CurrentCulture));
        // A percentage of 100 shows as 1, and 200 as 2.
        card.bonus.GenericTextReplacement((data.ExpMultiplierPercentage / 100).ToString(CultureInfo.CurrentCulture));
        card.ShowPlace(Math.Max(1, place));
        if (isOver)
            card.note.SetLocalizationId("training_completed");
        else if (!data.IsStarted)
            ShowNote("training_starts_at", data.GetStartTime());
        else if (Trainings?.GetUserData() is not { Score: > 0 })
            card.note.SetLocalizationId("training_not_joined");
        else if (GetYardsBehind() is { } yards)
            ShowNote("training_yards_behind", yards.ToString("N0", CultureInfo.CurrentCulture));
        else
            card.note.SetLocalizationId("training_in_lead");
        // An over training keeps its button only while there is something to collect. Reward is
        // null once collected, and RewardsManager is asked only if the training has no reward
        // itself and has ended or closed.
        card.button.Node.SetActive(!isOver || Reward is not null);
        card.button.SetText(isOver ? "collect_label" : "menu_play");
    }

    protected override void OnCreated() => card.button.AddListener(OnButton);

    /// <summary>The yards needed to overtake the player ahead, who keeps the place in a tie; null if the player is first.</summary>
    static uint? GetYardsBehind() =>
        Trainings is { GetUserRank: > 1 } trainings && trainings.GetUserData() is { } own
            ? trainings.GetRankedUsers()[(int)trainings.GetUserRank - 2].Score - own.Score + 1
            : null;

    /// <summary>
    /// The value arrives already formatted. For yards behind, a player in third place with 500
    /// yards and a rival at 620 gives index 3 - 2 = 1, then 620 - 500 + 1 = 121.
    /// </summary>
    void ShowNote([Names(NamesAttribute.Text)] string id, string value)
    {
        card.note.SetLocalizationId(id);
        card.note.GenericTextReplacement(value);
    }

    void OnButton()
    {
        if (data is null)
            return;
        if (Reward is not null)
        {
            Managers.Get<RewardsManager>()?.SelectTrainingReward(data.Id);
            UIWrapper.OpenPopup<UITrainingRewardPopup>();
        }
        else if (!data.IsEnded)
            Open(data);
    }

    /// <summary>Opens a training's play screen and leaves the current match, because the player cannot be in both.</summary>
    public static void Open(TrainingData training)
    {
        // The slot flag and the id are set before the page opens, because TrainingManager reads
        // both when SlotsState starts. Without the flag it does nothing, and without the id it
        // cannot enable the rewards of this training.
        Managers.Get<GR_NavigationManager>()?.SetTrainingSlot(true);
        Managers.Get<GR_NavigationManager>()?.SetSelectedTrainingId(training.Id);
        Managers.Get<MatchSubscriptionManager>()?.UnsubscribeFromCurrentMatch();
        Managers.Get<MatchSpectatorManager>()?.StopSpectating();
        UIWrapper.OpenPage<UISlotsPage>();
    }
}
