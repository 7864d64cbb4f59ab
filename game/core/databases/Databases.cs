using Gridora.Engine;

namespace Gridora.Core;

/// <summary>The shipped databases of sprites, templates and settings, looked up by type.</summary>
public sealed class Databases : Component
{
    static readonly Dictionary<Type, Asset> defaults = [];
    static Databases? instance;

    static Databases() => Statics.OnReset(() =>
    {
        instance = null;
        defaults.Clear();
    });

    public List<IDatabase> databaseHolder = [];

    /// <summary>Returns the first database of this type, or null before the databases are loaded.</summary>
    public static new T? Get<T>() where T : class, IDatabase => (T?)instance?.databaseHolder.Find(static database => database is T);

    /// <summary>Returns the shipped settings of this type, or else an instance with the defaults from the code. Never null.</summary>
    public static T GetSetting<T>() where T : Asset, new()
    {
        if (Get<SettingsDatabase>()?.Get(typeof(T).Name) is T shipped)
            return shipped;
        if (!defaults.TryGetValue(typeof(T), out var setting))
            defaults[typeof(T)] = setting = new T { Name = typeof(T).Name };
        return (T)setting;
    }

    protected override void OnCreated()
    {
        if (instance.Alive())
            Node.Destroy();
        else
            instance = this;
    }
}
