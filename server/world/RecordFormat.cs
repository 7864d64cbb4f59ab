/*
 * Turns stored objects into JSON bytes and back, and checks by reflection that a class survives
 * the trip. Records calls KindOf before it loads the rows of a type; from there Validate and
 * ValidateObject call each other down to scalars and messages, and throw with the path of the
 * first member that would be lost. Their rules mirror the serializer options that Read and Write
 * share, so change both together.
 */
using System.Reflection;
using System.Text.Json;
using System.Text.Json.Serialization.Metadata;
using Google.Protobuf;

namespace Gridora.Server;

/// <summary>Serializes records and jobs, and rejects classes that would not come back as they were saved.</summary>
static class RecordFormat
{
    /// <summary>
    /// Reflection on a derived class leaves out the private fields of its bases, so ValidateObject
    /// asks each class in the chain for its own members.
    /// </summary>
    const BindingFlags OwnMembers = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    static readonly JsonSerializerOptions json = new()
    {
        TypeInfoResolver = new DefaultJsonTypeInfoResolver { Modifiers = { SkipComputedProperties } },
        Converters = { new ProtobufConverter() },
    };

    /// <summary>
    /// Built when CanRead first needs it. Two sealed records with the same kind make this throw.
    /// </summary>
    static readonly Lazy<Dictionary<string, Type>> records = new(() => typeof(Record).Assembly.GetTypes()
        .Where(type => type.IsSealed && type.IsAssignableTo(typeof(Record)))
        .ToDictionary(type => type.GetCustomAttribute<StoredAsAttribute>()!.Kind));

    /// <summary>
    /// Besides primitives and enums, these need no further check, and they may be dictionary keys.
    /// </summary>
    static readonly Type[] scalars =
        [typeof(string), typeof(decimal), typeof(Guid), typeof(DateTime), typeof(DateTimeOffset), typeof(DateOnly), typeof(TimeSpan)];

    static readonly Type[] containers = [typeof(Nullable<>), typeof(List<>), typeof(HashSet<>), typeof(Queue<>)];

    /// <summary>
    /// The runtime type is passed so that the subclass's properties are written too. Records.Commit
    /// compares these bytes with the saved ones to find changes.
    /// </summary>
    public static byte[] Write(object record) => JsonSerializer.SerializeToUtf8Bytes(record, record.GetType(), json);

    public static object Read(Type type, byte[] body) => JsonSerializer.Deserialize(body, type, json)!;

    /// <summary>Whether a record can be read. One of an unknown kind is never used, so it can.</summary>
    public static bool CanRead(string kind, byte[] body)
    {
        try
        {
            // A body that is the JSON word null gives no object, so it counts as unreadable.
            return !records.Value.TryGetValue(kind, out var type) || Read(type, body) != null;
        }
        catch (Exception error) when (error is JsonException or FormatException or InvalidProtocolBufferException)
        {
            return false;
        }
    }

    /// <summary>Validates a class and returns the name that its rows are saved under.</summary>
    /// <exception cref="NotSupportedException">Some of its state would be lost.</exception>
    public static string KindOf(Type type)
    {
        var stored = type.GetCustomAttribute<StoredAsAttribute>() ?? throw Unsupported(type.Name, "it has no [StoredAs] attribute");
        Validate(type, type.Name, []);
        return stored.Kind;
    }

    static void Validate(Type type, string path, HashSet<Type> seen)
    {
        // A type is entered before its members are visited, so one that contains a list of itself
        // does not recurse forever.
        if (!seen.Add(type) || IsScalar(type) || (type.IsClass && type.IsAssignableTo(typeof(IMessage))))
            return;

        var generic = type.IsGenericType ? type.GetGenericTypeDefinition() : null;
        if (type.IsSZArray)
            Validate(type.GetElementType()!, path, seen);
        else if (containers.Contains(generic))
            Validate(type.GenericTypeArguments[0], path, seen);
        else if (generic == typeof(Dictionary<,>) && IsScalar(type.GenericTypeArguments[0]))
            Validate(type.GenericTypeArguments[1], path, seen);
        else
            ValidateObject(type, path, seen);
    }

    static void ValidateObject(Type type, string path, HashSet<Type> seen)
    {
        if (!type.IsSealed)
            throw Unsupported(path, $"{type.Name} is neither a sealed class nor a supported collection");

        // Fields, not properties, are the state: a property without one is computed.
        for (var owner = type; owner != null; owner = owner.BaseType)
            foreach (var field in owner.GetFields(OwnMembers))
            {
                // The field behind an auto-property has the property's name inside its own. A
                // handwritten field matches no property and is refused below.
                var property = owner.GetProperties(OwnMembers).FirstOrDefault(property => field.Name == $"<{property.Name}>k__BackingField");
                var member = $"{path}.{property?.Name ?? field.Name}";
                if (property is not { GetMethod.IsPublic: true, SetMethod.IsPublic: true })
                    throw Unsupported(member, "it is not a public auto-property with set or init");
                Validate(property.PropertyType, member, seen);
            }

        if (!type.IsValueType && !HasUsableConstructor(type))
            throw Unsupported(path, $"{type.Name} needs a public constructor whose parameters, if any, match its properties");
    }

    /// <summary>
    /// The serializer fills constructor parameters from properties of the same name, ignoring case:
    /// a parameter "name" needs a writable property Name of the same type. With a parameterless
    /// constructor it sets the properties afterwards, so other constructors don't matter.
    /// </summary>
    static bool HasUsableConstructor(Type type) =>
        type.GetConstructor(Type.EmptyTypes) != null
        || (type.GetConstructors() is [var only] && only.GetParameters().All(parameter =>
            type.GetProperties().Any(property => property.CanWrite && property.PropertyType == parameter.ParameterType
                && property.Name.Equals(parameter.Name, StringComparison.OrdinalIgnoreCase))));

    static bool IsScalar(Type type) => type.IsPrimitive || type.IsEnum || scalars.Contains(type);

    /// <summary>
    /// An init accessor counts as a setter, so those properties stay. The list is copied first
    /// because removing from it during enumeration would throw.
    /// </summary>
    static void SkipComputedProperties(JsonTypeInfo type)
    {
        foreach (var property in type.Properties.Where(property => property.Set == null).ToList())
            type.Properties.Remove(property);
    }

    static NotSupportedException Unsupported(string path, string reason) => new($"{path} cannot be stored: {reason}.");
}
