namespace Gridora.Core;

public static class ReflectionExtensions
{
    /// <summary>Creates, one at a time, an instance of each concrete class that is a <typeparamref name="T"/>, in the loaded code that can see it.</summary>
    public static IEnumerable<T> CreateInstancesOfType<T>() =>
        AppDomain.CurrentDomain.GetAssemblies()
            .Where(assembly => assembly == typeof(T).Assembly || assembly.GetReferencedAssemblies().Any(name => name.FullName == typeof(T).Assembly.FullName))
            .SelectMany(assembly => assembly.GetTypes())
            .Where(type => type is { IsClass: true, IsAbstract: false, ContainsGenericParameters: false })
            .Where(type => type.IsAssignableTo(typeof(T)) && type.HasParameterlessConstructor())
            .Select(type => (T)Activator.CreateInstance(type)!);

    public static bool HasParameterlessConstructor(this Type type) => type.GetConstructor(Type.EmptyTypes) is not null;
}
