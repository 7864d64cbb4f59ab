/*
 * Reads which A/B test, and which of its groups, get the prompt; GR_IdfaPopup asks Includes.
 */
using Gridora.Config;

namespace Gridora.Login;

/// <summary>The A/B test groups that get the tracking prompt.</summary>
public sealed class IdfaConfigurationReader : IConfigurationReader
{
    public PrioritySortingOrder Priority => PrioritySortingOrder.Normal;

    /// <summary>Empty if every player gets the prompt.</summary>
    public string AbTestName { get; private set; } = "";

    public IReadOnlyList<string> AbTestGroups { get; private set; } = [];

    public void OnConfigFileParsed(IFileParser parser)
    {
        // Only the first entry counts. Without one, both properties are reset to empty.
        var row = parser.GetEntries("consentsIdfa").FirstOrDefault();
        AbTestName = row?.GetString("popupAtLaunchIsEnabledIosABTestName") ?? "";
        AbTestGroups = row?.GetString("popupAtLaunchIsEnabledIosABTestGroups") is { Length: > 0 } groups
            ? groups.Split(row.GetString("popupAtLaunchIsEnabledIosABTestGroupsSeparator"))
            : [];
    }

    /// <summary>
    /// With a test named but no groups, nobody is included. Case is ignored: group "b" matches a
    /// listed "B".
    /// </summary>
    public bool Includes(ConfigurationAbTests tests) =>
        AbTestName.Length == 0 || AbTestGroups.Contains(tests.Get(AbTestName), StringComparer.OrdinalIgnoreCase);
}
