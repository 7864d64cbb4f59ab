/*
 * Turns settings assets into JSON and back by reflection over their public members. Write puts the
 * class name under the kind key, followed by one entry per member. Reading takes three steps:
 * Parse yields the object, Make creates an instance of the class it names, and Fill sets the
 * members. Another asset is stored as a plain string, which the Reference converter resolves
 * through the function given to Fill. That function waits in a field of the current thread while
 * Fill runs.
 */
using System.Reflection;
using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.Json.Serialization;
using SkiaSharp;

namespace Gridora.Engine;

/// <summary>JSON serialization of settings assets: one member per public field and property, other assets by name.</summary>
static class SettingsText
{
    internal const string KindKey = "$type";

    /// <summary>
    /// Ignoring case helps inside nested objects; Fill looks up the members of the asset itself by
    /// exact name.
    /// </summary>
    static readonly JsonSerializerOptions options = new()
    {
        IncludeFields = true,
        PropertyNameCaseInsensitive = true,
        NumberHandling = JsonNumberHandling.AllowNamedFloatingPointLiterals,
        Converters = { new Reference(), new Colour(), new JsonStringEnumConverter() },
    };

    /// <summary>
    /// Scanned once, on the first lookup, so settings classes in assemblies loaded afterwards stay
    /// unknown.
    /// </summary>
    static readonly Lazy<Dictionary<string, Type>> kinds = new(FindKinds);

    /// <summary>
    /// Converters can't be passed an argument, so Fill leaves its resolver here. One per thread
    /// keeps concurrent loads apart.
    /// </summary>
    [ThreadStatic]
    static Func<Type, string, Asset?>? find;

    /// <summary>Creates an instance of the class that the JSON names. Only settings classes can be created.</summary>
    /// <exception cref="JsonException">There is no such class.</exception>
    internal static SettingsAsset Make(JsonObject json) => kinds.Value.TryGetValue($"{json[KindKey]}", out var type)
        ? (SettingsAsset)Activator.CreateInstance(type)!
        : throw new JsonException($"Unknown settings class {json[KindKey]}");

    internal static JsonObject Write(SettingsAsset settings)
    {
        var json = new JsonObject { [KindKey] = settings.GetType().Name };
        foreach (var (name, type, get, _) in MembersOf(settings.GetType()))
            json[name] = JsonSerializer.SerializeToNode(get(settings), type, options);
        return json;
    }

    /// <summary>Sets the members present in the JSON. References are resolved by type and name.</summary>
    /// <exception cref="JsonException">A value does not match its member's type.</exception>
    internal static void Fill(SettingsAsset settings, JsonObject json, Func<Type, string, Asset?> find)
    {
        // Re-entrant: resolving a reference may load another settings asset with its own resolver.
        var before = SettingsText.find;
        SettingsText.find = find;
        try
        {
            // Members missing from the JSON keep the value from their constructor. A null is set
            // as null, but throws for a number. Members set before an exception stay set.
            foreach (var (name, type, _, set) in MembersOf(settings.GetType()))
                if (json.TryGetPropertyValue(name, out var value))
                    set(settings, value.Deserialize(type, options));
        }
        finally
        {
            // Must also happen after an exception, or the outer asset would look up its remaining
            // references with the inner one's resolver.
            SettingsText.find = before;
        }
    }

    /// <summary>
    /// Null outside of a Fill on this thread.
    /// </summary>
    internal static Asset? FindReferred(Type type, string name) => find?.Invoke(type, name);

    /// <exception cref="JsonException">The text is not a JSON object.</exception>
    internal static JsonObject Parse(ReadOnlySpan<byte> text) =>
        JsonNode.Parse(text, null, new JsonDocumentOptions { AllowDuplicateProperties = false }) as JsonObject
        ?? throw new JsonException("Expected a JSON object");

    /// <summary>
    /// The key is the class name without its namespace, as Write stores it. Of two classes with the
    /// same name, the one scanned last wins.
    /// </summary>
    static Dictionary<string, Type> FindKinds()
    {
        var found = new Dictionary<string, Type>();
        var engine = typeof(SettingsAsset).Assembly;
        foreach (var assembly in AppDomain.CurrentDomain.GetAssemblies())
            if (assembly == engine || assembly.GetReferencedAssemblies().Any(r => r.Name == engine.GetName().Name))
                foreach (var type in assembly.GetTypes())
                    if (type.IsSubclassOf(typeof(SettingsAsset)) && !type.IsAbstract)
                        found[type.Name] = type;
        return found;
    }

    /// <summary>
    /// Includes inherited members, fields before properties. Readonly fields, indexers and
    /// properties without a public getter and setter are left out.
    /// </summary>
    static IEnumerable<(string Name, Type Type, Func<object, object?> Get, Action<object, object?> Set)> MembersOf(Type type)
    {
        foreach (var field in type.GetFields(BindingFlags.Instance | BindingFlags.Public))
            if (!field.IsInitOnly)
                yield return (field.Name, field.FieldType, field.GetValue, field.SetValue);
        foreach (var property in type.GetProperties(BindingFlags.Instance | BindingFlags.Public))
            if (property.GetMethod is { IsPublic: true } && property.SetMethod is { IsPublic: true } && property.GetIndexParameters().Length == 0)
                yield return (property.Name, property.PropertyType, property.GetValue, property.SetValue);
    }

    sealed class Reference : JsonConverter<Asset>
    {
        /// <summary>
        /// Without this the converter would serve members declared as Asset itself but not those of
        /// derived types.
        /// </summary>
        public override bool CanConvert(Type type) => typeof(Asset).IsAssignableFrom(type);

        public override Asset? Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
        {
            // The serializer handles a JSON null itself, so a name is present here.
            var name = reader.GetString()!;
            var asset = FindReferred(type, name);
            // A missing asset costs a warning and leaves the member null; the rest of the settings
            // still loads.
            if (asset is null)
                Log.Warning($"There is no {type.Name} {name}");
            return asset;
        }

        public override void Write(Utf8JsonWriter writer, Asset asset, JsonSerializerOptions options) => writer.WriteStringValue(asset.Name);
    }

    sealed class Colour : JsonConverter<SKColor>
    {
        /// <summary>
        /// Colours are hexadecimal with alpha first, so opaque red is written as #ffff0000. Bad
        /// text must raise JsonException, the one type that FromJson turns into null.
        /// </summary>
        public override SKColor Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) =>
            SKColor.TryParse(reader.GetString(), out var colour) ? colour : throw new JsonException("Expected a colour");

        public override void Write(Utf8JsonWriter writer, SKColor colour, JsonSerializerOptions options) => writer.WriteStringValue(colour.ToString());
    }
}
