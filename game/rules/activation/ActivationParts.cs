using Gridora.Engine;

namespace Gridora.Rules;

/// <summary>Shorthands for activation rules in layouts. The node's parent carries the controller.</summary>
public static class ActivationParts
{
    /// <summary>Shows the node only if the condition holds for one of the parameters.</summary>
    public static void ShownIf(this Node node, string conditionType, params string[] parameters) => AddRule(node, conditionType, parameters, true);

    /// <summary>Hides the node if the condition holds for one of the parameters.</summary>
    public static void HiddenIf(this Node node, string conditionType, params string[] parameters) => AddRule(node, conditionType, parameters, false);

    static void AddRule(Node node, string conditionType, string[] parameters, bool isShown)
    {
        var controller = node.Parent!.GetOrAdd<UIElementsActivationController>();
        controller.runOnStart = true;
        controller.rules.Add(new(
            [new Target(TargetType.SCENE_OBJECT, node)], conditionType, [.. parameters.Select(parameter => new Condition(parameter, isShown))], !isShown));
        node.SetActive(false);
    }
}
