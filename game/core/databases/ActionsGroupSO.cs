using Gridora.Engine;

namespace Gridora.Core;

/// <summary>Settings for grouping the plays of a match.</summary>
public sealed class ActionsGroupSO : SettingsAsset
{
    public bool IsEnabled = true;
    public List<string> Groups = [];
    public int GroupActions = 3;
}
