using Gridora.Core;
using Gridora.Engine;
using Gridora.Ui;

namespace Gridora.Services;

/// <summary>Information from outside the game, such as notices of live issues.</summary>
public sealed class ServicesFeature : Feature
{
    protected override void AddObjects(Node node) => node.AddModule<GR_UILiveIssuesPopupInitializer>();
}
