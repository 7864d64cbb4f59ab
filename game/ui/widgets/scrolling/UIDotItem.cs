using Gridora.Engine;

namespace Gridora.Ui;

/// <summary>Stands for a page of a carousel; that of the current one is filled.</summary>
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
