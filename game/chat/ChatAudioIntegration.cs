/*
 * Subscribes to the chat manager's event for live lines whose sender is not the local player, and
 * plays one sound per event if the page on display belongs to the club state.
 */
using Gridora.Core;
using Gridora.Ui;

namespace Gridora.Chat;

/// <summary>Plays a sound for another player's line while the chat is open.</summary>
public sealed class ChatAudioIntegration : AudioIntegrationModule, IDependantModule
{
    public IReadOnlyList<Type> DependenceManagers { get; } = [typeof(ChatManager)];

    public void Enable() => Managers.Get<ChatManager>()!.OnNotificationChatMessageReceived += PlaySound;

    public void Disable() => Managers.Get<ChatManager>()!.OnNotificationChatMessageReceived -= PlaySound;

    void PlaySound()
    {
        if (GR_ChatManager.IsChatOpen)
            audioIntegration.PlaySound("sfx_message", 0.6f, 1);
    }
}
