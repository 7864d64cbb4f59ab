/*
 * Shows or hides the scroll button as the list moves, and scrolls to the last row on a tap. Init
 * must follow each filling of the list, to set the button before any movement.
 */
using Gridora.Engine;
using Gridora.Ui;

namespace Gridora.Teams;

/// <summary>Scrolls to the end of the team list. It is shown while the last team is out of view.</summary>
public sealed class UITeamSelectionScrollButton : Component
{
    public GenericListAdapter listAdapter = null!;
    public UIButtonWrapper button = null!;
    public float scrollTime = 0.2f;

    public event Action? OnScrollButtonClick;

    /// <summary>
    /// Is -1 when the list has no data or no rows, which the callers test for.
    /// </summary>
    int LastIndex => (listAdapter.Data?.Count ?? 0) - 1;

    public void Init() => button.Node.SetActive(LastIndex >= 0 && listAdapter.ContentSize > listAdapter.ViewportSize);

    protected override void OnCreated() => button.AddListener(() =>
    {
        if (LastIndex >= 0)
            listAdapter.SmoothScrollTo(LastIndex, scrollTime);
        OnScrollButtonClick?.Invoke();
    });

    protected override void OnEnabled() => listAdapter.PositionChanged += OnPositionChanged;

    protected override void OnDisabled() => listAdapter.PositionChanged -= OnPositionChanged;

    /// <summary>
    /// A null row means that the last team is out of view.
    /// </summary>
    void OnPositionChanged(float position) => button.Node.SetActive(LastIndex >= 0 && listAdapter.VisibleRow(LastIndex) is null);
}
