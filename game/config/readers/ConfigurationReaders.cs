using Gridora.Core;
using Gridora.Engine;

namespace Gridora.Config;

/// <summary>Holds one instance of every configuration reader. Readers are found by reflection.</summary>
static class ConfigurationReaders
{
    static readonly Type[] types =
    [
        .. typeof(ConfigurationReaders).Assembly.GetTypes()
            .Where(type => type.IsAssignableTo(typeof(IConfigurationReader)) && !type.IsAbstract && type.HasParameterlessConstructor())
            .OrderBy(type => type.Name, StringComparer.Ordinal),
    ];

    static IConfigurationReader[] all = Create();

    static ConfigurationReaders() => Statics.OnReset(() => all = Create());

    /// <summary>Returns the reader of exactly that class. Until the first file is parsed it has default values.</summary>
    public static T Get<T>() where T : class, IConfigurationReader =>
        all.FirstOrDefault(reader => reader.GetType() == typeof(T)) as T
        ?? throw new ArgumentException($"{typeof(T).Name} needs a public parameterless constructor to be a configuration reader");

    internal static void ProcessData(IFileParser parser)
    {
        foreach (var reader in all.OrderBy(r => r.Priority))
            try
            {
                reader.OnConfigFileParsed(parser);
            }
            catch (Exception e)
            {
                // A faulty sheet must not stop the other readers.
                Log.Error(e, reader.GetType().Name);
            }
    }

    static IConfigurationReader[] Create() => [.. types.Select(type => (IConfigurationReader)Activator.CreateInstance(type)!)];
}
