namespace Gridora.Config;

/// <summary>The screens that a configuration update needs. The UI registers itself as the implementation.</summary>
public interface IConfigurationScreens
{
    /// <summary>Whether the home page is shown with no popup open.</summary>
    bool IsHomeFree { get; }

    /// <summary>The popup can't be closed by the player.</summary>
    void OpenConfigUpdatePopup();

    void CloseConfigUpdatePopup();
}
