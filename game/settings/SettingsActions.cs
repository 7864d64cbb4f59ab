using Gridora.Engine;

namespace Gridora.Settings;

/// <summary>Lets other features register handlers for the settings buttons. A button can have several handlers.</summary>
public static class SettingsActions
{
    static readonly Dictionary<SettingsType, Action> actions = [];

    static SettingsActions() => Statics.OnReset(actions.Clear);

    public static void On(SettingsType row, Action action) => actions[row] = actions.GetValueOrDefault(row) + action;

    internal static void Run(SettingsType row) => actions.GetValueOrDefault(row)?.Invoke();
}
