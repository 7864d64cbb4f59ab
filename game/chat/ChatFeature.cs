using Gridora.Core;
using Gridora.Engine;
using Gridora.Ui;

namespace Gridora.Chat;

/// <summary>The team chat and its tips. The view is part of the club page; see <see cref="ChatLayout"/>.</summary>
public sealed class ChatFeature : Feature
{
    public override void AddSoundCues(AudioIntegration sounds) => sounds.Node.AddModule<ChatAudioIntegration>().audioIntegration = sounds;

    protected override void AddObjects(Node node)
    {
        node.AddModule<GR_TipsManager>();
        node.AddModule<GR_ChatManager>();
        node.AddModule<GR_TeamsManagerChatDependency>();
    }
}
