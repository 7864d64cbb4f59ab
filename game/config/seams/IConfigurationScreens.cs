namespace Gridora.Config;

/// <summary>What a change of the configuration shows and asks of the screens. The UI installs itself as the service.</summary>
public interface IConfigurationScreens
{
    /// <summary>The player is on the home page, without any popup.</summary>
    bool IsHomeFree { get; }

    /// <summary>The popup can't be closed by the player.</summary>
    void OpenConfigUpdatePopup();

    void CloseConfigUpdatePopup();
}
