using System.Reflection;

namespace Gridora.Engine;

/// <summary>Finds methods marked <see cref="CallableAttribute"/> by name.</summary>
static class Calls
{
    static readonly Dictionary<(Type, string), MethodInfo?> found = [];

    /// <summary>Calls the method, passing the value if it has a parameter. False if the component has no such method.</summary>
    internal static bool Call(Component target, string name, object? value)
    {
        var method = Find(target.GetType(), name);
        if (method is null)
            return false;
        object?[] arguments = method.GetParameters() is [var only] ? [Fit(value, only.ParameterType)] : [];
        method.Invoke(target, BindingFlags.DoNotWrapExceptions, null, arguments, null);
        return true;
    }

    internal static MethodInfo? Find(Type type, string name)
    {
        if (found.TryGetValue((type, name), out var known))
            return known;
        MethodInfo? method = null;
        for (var t = type; t != null && method is null; t = t.BaseType)
            method = t.GetMethods(BindingFlags.Instance | BindingFlags.Public | BindingFlags.DeclaredOnly)
                .FirstOrDefault(m => m.Name == name && m.GetParameters().Length <= 1
                    && m.GetCustomAttribute<CallableAttribute>(true) != null);
        return found[(type, name)] = method;
    }

    // Converts a value to the parameter's type: values may come from data files, which don't distinguish numeric types.
    static object? Fit(object? value, Type wanted) =>
        value is IConvertible && !wanted.IsInstanceOfType(value) && typeof(IConvertible).IsAssignableFrom(wanted) && !wanted.IsEnum
            ? Convert.ChangeType(value, wanted, System.Globalization.CultureInfo.InvariantCulture)
            : value;
}
