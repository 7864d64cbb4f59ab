using Gridora.Engine;
using Gridora.Ui;

namespace Gridora.Settings;

/// <summary>What the buttons of the settings do that belong to other subsystems: they say so here. Several may answer to one button.</summary>
public static class SettingsActions
{
    static readonly Dictionary<SettingsType, Action> actions = [];

    static SettingsActions() => Statics.OnReset(actions.Clear);

    public static void On(SettingsType row, Action action) => actions[row] = actions.GetValueOrDefault(row) + action;

    internal static void Run(SettingsType row) => actions.GetValueOrDefault(row, UIWrapper.OpenScreenToCome)();
}
