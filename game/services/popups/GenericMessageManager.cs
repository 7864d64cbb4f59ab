using Gridora.Connection;
using Gridora.Core;

namespace Gridora.Services;

/// <summary>Keeps the one-off message of the last login that brought one.</summary>
public sealed class GenericMessageManager : BaseManager
{
    const string GenericMessageDataReadStateKey = "GenericMessageDataReadStateKey";

    GenericMessageData? genericMessageData;

    public GenericMessageData? GetGenericMessage() => genericMessageData;

    /// <summary>Asking marks the message as read, so this is true only once per message.</summary>
    public bool IsGenericMessageAvailable()
    {
        if (Managers.Get<ITutorial>() is { IsInProgress: true } || genericMessageData is null)
            return false;
        var key = $"{GenericMessageDataReadStateKey}_{genericMessageData.Id}";
        var wasRead = PlayerPrefWrapper.GetSharedInt(key, 0) == 1;
        PlayerPrefWrapper.SaveSharedInt(key, 1);
        PlayerPrefWrapper.SaveSharedData();
        return !wasRead;
    }

    protected override void OnStarted() => Network.SubscribeUntilDisabled<CreateSessionMessage>(this, OnSessionCreated);

    void OnSessionCreated(FromServer message)
    {
        if (message.CreateSessionResponse is { LoginSuccess: { Guest: not null } or { Account: not null }, JsonMessage: { } json })
            genericMessageData = new(json.Id, json.Content);
    }
}
