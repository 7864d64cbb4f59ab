/*
 * Turns short JSON snippets into rule definitions and parsed sheets, so that tests can evaluate a
 * condition, run an action or feed a reader without a configuration file.
 */
using Gridora.Config;
using Gridora.Core;
using Gridora.Rules;

namespace Gridora.Tests.Rules;

/// <summary>Builds rules and actions from JSON in which ' stands for a double quote.</summary>
static class RuleRows
{
    static readonly RuleDefinitionFactory factory = new(RuleCatalogue.Rules, ActionCatalogue.Actions);

    public static RuleDefinition Build(string rule, string action = "[]") => factory.Instantiate(new("event", true, Cell(rule), null, Cell(action)));

    public static bool Holds(string rule) => Build(rule).ConditionIsMet();

    /// <summary>Evaluates a rule that takes one value, or none.</summary>
    public static bool Holds(string className, object? value) => Holds(Named(className, value));

    public static void Run(string className, object? value = null) => Build("{'PassRule':{}}", Named(className, value)).RuleActions[0].Execute();

    /// <summary>
    /// The quotes are swapped after the rows are joined, so an apostrophe inside a value would
    /// become a double quote too.
    /// </summary>
    public static IFileParser Sheet(params string[] rows) =>
        SpreadsheetFileParser.Read($"{{'gameConfig':{{'ruledActions':[{string.Join(',', rows)}]}}}}".Replace('\'', '"'), new())!;

    /// <summary>
    /// A null value gives {'X':{}}, while 5 gives {'X':{'value':5}}.
    /// </summary>
    static string Named(string className, object? value) => value is null ? $"{{'{className}':{{}}}}" : $"{{'{className}':{{'value':{Json.Serialize(value)}}}}}";

    static object? Cell(string json) => Json.Deserialize(json.Replace('\'', '"'), JsonNumbers.Long);
}
