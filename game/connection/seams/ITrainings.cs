namespace Gridora.Connection;

/// <summary>The training that the player takes part in. The trainings' manager is one.</summary>
public interface ITrainings
{
    /// <summary>Subscribes again to the training held, also after a new connection. False when none is held.</summary>
    bool SubscribeToEvent();

    /// <summary>Tells the server again that the training gives rewards, if it does.</summary>
    void SendEnableRewardsRequest();
}
