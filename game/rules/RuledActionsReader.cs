using Gridora.Config;
using Gridora.Core;

namespace Gridora.Rules;

/// <summary>Reads the rows that apply to this client version, and installs them in <see cref="GR_RuledActions"/>.</summary>
public sealed class RuledActionsReader : IConfigurationReader
{
    public const string Sheet = "ruledActions";

    public PrioritySortingOrder Priority => PrioritySortingOrder.Normal;

    /// <summary>Kept for a rules manager that is created after the file was parsed.</summary>
    public IReadOnlyList<RuleDefinition> Definitions { get; private set; } = [];

    public void OnConfigFileParsed(IFileParser parser)
    {
        var version = Managers.Get<GR_VersionManager>()?.VersionId ?? 1;
        Definitions = RuleDefinitionsManager.Instance.Instantiate(
            from row in parser.GetEntries(Sheet)
            where version >= row.GetInt("minClientVersion") && version <= row.GetInt("maxClientVersion", int.MaxValue)
            select new RuleConfiguration(
                row.GetString("eventName"), row.GetBool("isEnabled"), row.GetValue("rule"), row.GetValue("suppressionRule"), row.GetValue("ruleAction")));
        GR_RuledActions.Instance?.SetupRulesDictionary(Definitions);
    }
}
