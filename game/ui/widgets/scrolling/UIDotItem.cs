/*
 * Keeps one of two nodes active at a time; UIListScroller refreshes it through SetFilled when the
 * current page changes, and it starts out empty.
 */
using Gridora.Engine;

namespace Gridora.Ui;

/// <summary>A carousel's page indicator, filled for the current page.</summary>
public sealed class UIDotItem : Component
{
    public Node filledDot = null!;
    public Node emptyDot = null!;

    public bool IsFilled { get; private set; }

    public void SetFilled(bool filled)
    {
        IsFilled = filled;
        filledDot.SetActive(filled);
        emptyDot.SetActive(!filled);
    }

    protected override void OnCreated() => SetFilled(false);
}
