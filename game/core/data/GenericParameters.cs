namespace Gridora.Core;

/// <summary>A bag of values by name.</summary>
public class GenericParameters
{
    readonly Dictionary<string, object?> genericParams;

    public GenericParameters() => genericParams = [];

    public GenericParameters(IDictionary<string, object?> values) => genericParams = new(values);

    public void AddParameter(string key, object? value) => genericParams[key] = value;

    /// <summary>The value, also when it is null; the default when there is none.</summary>
    public object? TryGetParamterValue(string? key, object? defaultValue = null) =>
        !string.IsNullOrEmpty(key) && genericParams.TryGetValue(key, out var value) ? value : defaultValue;

    public GenericParameters GetParametersClone() => new(genericParams);

    /// <summary>Takes over all that another bag holds.</summary>
    public void UpdateParameters(GenericParameters parameters)
    {
        foreach (var (key, value) in parameters.genericParams)
            genericParams[key] = value;
    }
}
