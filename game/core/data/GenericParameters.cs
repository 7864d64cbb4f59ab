namespace Gridora.Core;

/// <summary>A bag of values by name.</summary>
public class GenericParameters
{
    readonly Dictionary<string, object?> genericParams;

    public GenericParameters() => genericParams = [];

    public GenericParameters(IDictionary<string, object?> values) => genericParams = new(values);

    public void AddParameter(string key, object? value) => genericParams[key] = value;

    /// <summary>Returns the stored value, even if it is null, or the default if the key is missing.</summary>
    public object? TryGetParamterValue(string? key, object? defaultValue = null) =>
        !string.IsNullOrEmpty(key) && genericParams.TryGetValue(key, out var value) ? value : defaultValue;

    public GenericParameters GetParametersClone() => new(genericParams);

    /// <summary>Copies all values from another instance, overwriting existing keys.</summary>
    public void UpdateParameters(GenericParameters parameters)
    {
        foreach (var (key, value) in parameters.genericParams)
            genericParams[key] = value;
    }
}
