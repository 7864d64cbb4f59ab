using Gridora.Engine;

namespace Gridora.Core;

/// <summary>The tables of pictures, templates and settings that ship with the game, each found by its type.</summary>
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

    /// <summary>The first table of that type; nothing before the tables are there.</summary>
    public static new T? Get<T>() where T : class, IDatabase => instance?.databaseHolder.OfType<T>().FirstOrDefault();

    /// <summary>The settings of that type. Where none were shipped, they are as the code has them: there always are some.</summary>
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
