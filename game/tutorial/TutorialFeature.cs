using Gridora.Engine;
using Gridora.Ui;

namespace Gridora.Tutorial;

/// <summary>The tutorial. Listed before the features that work without the server while it runs. Its phases are child nodes.</summary>
public sealed class TutorialFeature : Feature
{
    protected override void AddObjects(Node node) => node.Add<GR_TutorialManager>();
}
