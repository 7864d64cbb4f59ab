using Gridora.Engine;

namespace Gridora.Promotions;

/// <summary>Holds an action that a wired button runs.</summary>
public sealed class ActionContainer : Component
{
    Action? action;

    public void SetAction(Action? value) => action = value;

    [Callable]
    public void InvokeAction() => action?.Invoke();
}
