namespace Gridora.Rules;

/// <summary>A condition, built from a cell of the sheet "ruledActions".</summary>
public interface Rule
{
    /// <exception cref="FormatException">The parameters do not have the rule's form.</exception>
    void Initialize(RuleInstantiator instantiator, Dictionary<string, object?> parameters);

    /// <summary>Reads the current state on every call.</summary>
    bool ConditionIsMet();
}
