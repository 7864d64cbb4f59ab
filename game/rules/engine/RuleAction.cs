namespace Gridora.Rules;

/// <summary>An effect, built from a cell of the sheet "ruledActions".</summary>
public interface RuleAction
{
    /// <exception cref="FormatException">The parameters do not have the action's form.</exception>
    void Initialize(Dictionary<string, object?>? parameters);

    void Execute();
}
