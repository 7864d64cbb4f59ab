using Gridora.Config;
using Gridora.Core;
using static Gridora.Rules.RuleCells;

namespace Gridora.Rules;

/// <summary>
/// Evaluates the rule of the player's A/B test group: <c>{"TestName": "x", "Groups": {"default": rule, "b": rule}}</c>.
/// It is false for a group that is assigned but not listed.
/// </summary>
sealed class AbTestedRule : Rule
{
    string abTestName = "";
    Dictionary<string, Rule> rulesByAbTestGroup = [];

    public void Initialize(RuleInstantiator instantiator, Dictionary<string, object?> parameters)
    {
        abTestName = As<string>(Member(parameters, "TestName", "Expected 'TestName'"));
        rulesByAbTestGroup = As<Dictionary<string, object?>>(Member(parameters, "Groups", "Expected 'Groups'"))
            .ToDictionary(group => group.Key, group => instantiator.Deserialize(group.Value));
        Assert(parameters.Count == 2, "Expected only 'TestName' and 'Groups'");
    }

    public bool ConditionIsMet() =>
        rulesByAbTestGroup.TryGetValue(Managers.Get<ConfigurationManager>()!.ConfigurationAbTests.Get(abTestName), out var rule) && rule.ConditionIsMet();
}
