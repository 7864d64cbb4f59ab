using Gridora.Connection;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Player;
using Gridora.Rules;
using Gridora.Services;
using Gridora.Tutorial;
using Gridora.Ui;

namespace Gridora.Home;

/// <summary>
/// The home page, shown after login, with the current activity of the player's team. Its rows come from <see cref="HomeRows"/>.
/// </summary>
public sealed partial class UIMainPage : UIPage
{
    const float ScrollSeconds = 0.25f;

    public GenericListAdapter osa = null!;

    /// <summary>The banner that scrolls along above the first row: the season's, or else the game's title.</summary>
    public Node top = null!;

    /// <summary>Shown instead of the list when it is empty.</summary>
    public Node comingSoonRoot = null!;

    /// <summary>The container for offers, below the list.</summary>
    public Node promoSystemDisplayGO = null!;

    public UITutorialMainPage tutorial = null!;

    (int Index, float Offset) scrollerPosition;
    string? userId;
    string? teamId;
    float topRest;

    public float CurrentScrollerPosition => Math.Clamp(osa.Position, 0, 1);

    public override BaseState MacroState => new MenuState();

    public override bool IsMainPage => true;

    /// <summary>A row's offset is relative to the list's height, which changes with the offers, so the very top is stored without one.</summary>
    (int Index, float Offset) ListPosition => osa.Position < 1 ? osa.FirstVisible : default;

    public override void OnBackButton() => Managers.Get<GR_BackButtonManager>()?.QuitGame();

    /// <summary>Rebuilds the list if the player or team has changed, the list was empty, or the tutorial is running.</summary>
    public override void OnRefresh()
    {
        var info = PlayerData.UserInfo;
        var wasEmpty = comingSoonRoot.ActiveSelf;
        if (!wasEmpty && info.UserId == userId && info.TeamId == teamId && Managers.Get<ITutorial>() is not { IsInProgress: true })
            return;
        userId = info.UserId;
        FillList();
        UITutorialMainPage.OnPageRefreshed();
        if (wasEmpty)
            osa.ScrollTo(0);
    }

    /// <summary>Rebuilds the list unconditionally. Unless it is at the top, the visible rows stay in place.</summary>
    public void RefreshRows()
    {
        if (!IsActive)
            return;
        var (position, velocity) = (ListPosition, osa.Velocity);
        var visible = osa.VisibleRows.Select(row => (osa.Data![row.ItemIndex], osa.OffsetOf(row.ItemIndex))).ToList();
        FillList();
        osa.RestorePosition(position == default ? default : FindAgain(visible) ?? position);
        osa.Velocity = velocity;
    }

    protected override void OnCreated() => topRest = top.Rect.Position.Y;

    protected override void OnShowStart()
    {
        var info = PlayerData.UserInfo;
        userId = info.UserId;
        FillList();
        if (teamId == info.TeamId)
            osa.RestorePosition(scrollerPosition);
        teamId = info.TeamId;
        tutorial.OnPageShown();
        promoSystemDisplayGO.SetActive(true);
        VXEventDispatcher.Get().Subscribe(GR_UIFooterMainMenuButton.Event.OnScrollRequested, OnScrollRequested);
        ShowSeasonBanner();
        GR_RuledActions.Instance?.OnMainPageShown();
        GR_RateIt.Instance?.ShowPopupOnConditions();
        GR_Newsfeed.Instance?.ShowPopupOnConditions();
    }

    protected override void OnHideStart()
    {
        scrollerPosition = ListPosition;
        osa.Clear();
        promoSystemDisplayGO.SetActive(false);
        Stop(delayedSeasonPointsUpdate);
        VXEventDispatcher.Get().Unsubscribe(GR_UIFooterMainMenuButton.Event.OnScrollRequested, OnScrollRequested);
    }

    protected override void OnLateUpdate()
    {
        var first = osa.VisibleRow(0);
        top.SetActive(first is not null || osa.Data is not { Count: > 0 });
        var moved = first is null ? 0 : first.Root.Rect.Position.Y + osa.Settings.Padding.Top + first.Root.Rect.Height / 2;
        top.Rect.Position = top.Rect.Position with { Y = topRest + moved };
    }

    void FillList()
    {
        var rows = tutorial.Arrange(HomeRows.Collect());
        comingSoonRoot.SetActive(rows.Count == 0);
        osa.Initialize(rows);
    }

    /// <summary>
    /// Finds the first row that still follows the same row, as an argument for <see cref="GenericListAdapter.RestorePosition"/>. The rows
    /// before it were removed, or have moved to another section.
    /// </summary>
    (int Index, float Offset)? FindAgain(List<(IListItemData Item, float Offset)> rows)
    {
        var now = osa.Data!.ToList();
        foreach (var (previous, row) in rows.Zip(rows.Skip(1)))
            if (now.IndexOf(row.Item) is > 0 and var index && now[index - 1].Equals(previous.Item))
                return (index, row.Offset);
        return null;
    }

    void OnScrollRequested() => osa.SmoothScrollTo(0, ScrollSeconds);
}
