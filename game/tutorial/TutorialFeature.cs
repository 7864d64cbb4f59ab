using Gridora.Core;
using Gridora.Engine;
using Gridora.Ui;
using Gridora.Ui.Look;

namespace Gridora.Tutorial;

/// <summary>The tutorial. Listed before the features that work without the server while it runs. Its phases are child nodes.</summary>
public sealed class TutorialFeature : Feature
{
    public override void FillDatabases(DatabaseSet databases)
    {
        var names = new TrainingTutorialSettings().TrainingMatches.SelectMany(match => match.Players).Select(player => player.DisplayName);
        databases.Of<TutorialAvatarsDatabase>().AddRange(names.Select(name => new Sprite("sp_avatar_" + name, Avatar.For(name) with { Ring = default })));
    }

    protected override void AddObjects(Node node) => node.Add<GR_TutorialManager>();
}
