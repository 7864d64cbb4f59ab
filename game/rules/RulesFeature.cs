using Gridora.Core;
using Gridora.Engine;
using Gridora.Ui;

namespace Gridora.Rules;

/// <summary>The rules of the sheet "ruledActions", and the conditions by which layouts switch their elements.</summary>
public sealed class RulesFeature : Feature
{
    protected override void AddObjects(Node node)
    {
        node.Add<GR_ElementsActivation>();
        node.Add<GR_RuledActions>();
        node.AddModule<GR_RuledActions_ActionsManagerDependant>();
        node.AddModule<GR_RuledActions_LeaguesManagerDependant>();
        node.AddModule<GR_RuledActions_MatchesManagerDependant>();
    }
}
