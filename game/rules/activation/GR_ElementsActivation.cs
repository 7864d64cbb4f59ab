/*
 * Makes activation conditions work by installing the factory when the component is created; before
 * that, they evaluate to false.
 */
using Gridora.Engine;

namespace Gridora.Rules;

/// <summary>Installs the game's evaluators.</summary>
public sealed class GR_ElementsActivation : Component
{
    protected override void OnCreated() => ElementsActivationEvaluatorBuilder.Factory = GR_EvaluatorFactory.Create;
}
