using System.Collections;
using Gridora.Engine;
using Gridora.Ui;

namespace Gridora.Promotions;

/// <summary>Applies an offer's set data to the parts of a layout, so that one layout serves many offers.</summary>
public sealed class PromoSetComponent : Component
{
    /// <summary>The operation that shows or hides a node.</summary>
    public const string SetActive = "SetActive";

    readonly Dictionary<string, List<SetNodeItemInformation>> promoSetDictionary = [];
    readonly List<ReloadableComponent> promoSetReloadableComponents = [];
    Routine? readiness;
    bool isProcessed;

    public bool SetIsReady { get; private set; }

    /// <summary>Passes the value of a set to an operation of a content component.</summary>
    public PromoSetComponent Bind<T>(string setName, T target, string methodName) where T : ReloadableComponent, IPromoSetTarget =>
        Add(setName, new(methodName, target));

    /// <summary>Shows or hides a node by the boolean value of a set.</summary>
    public PromoSetComponent BindActive(string setName, Node target) => Add(setName, new(SetActive, target));

    public void ProcessPromoSet(Dictionary<string, DataValue>? setsData)
    {
        SetIsReady = false;
        promoSetReloadableComponents.Clear();
        foreach (var (name, value) in setsData ?? [])
            foreach (var (methodName, target) in promoSetDictionary.GetValueOrDefault(name) ?? [])
                if (target is Node node && value.Content is bool isActive)
                    node.SetActive(isActive);
                else if (target is ReloadableComponent component and IPromoSetTarget settable && settable.ApplySetOperation(methodName, value.Content))
                {
                    component.ReloadComponent();
                    promoSetReloadableComponents.Add(component);
                }

        isProcessed = true;
        AwaitReadiness();
    }

    // A new layout is deactivated right after it is filled, which stops the routine.
    protected override void OnEnabled() => AwaitReadiness();

    PromoSetComponent Add(string setName, SetNodeItemInformation target)
    {
        promoSetDictionary.TryAdd(setName, []);
        promoSetDictionary[setName].Add(target);
        return this;
    }

    void AwaitReadiness()
    {
        Stop(readiness);
        if (isProcessed && !SetIsReady && IsOn)
            readiness = StartRoutine(WaitForComponents());
    }

    IEnumerator WaitForComponents()
    {
        foreach (var component in promoSetReloadableComponents)
            if (!component.IsReady)
                yield return null;
        SetIsReady = true;
    }

    [Data]
    sealed record SetNodeItemInformation(string MethodName, object Target);
}
