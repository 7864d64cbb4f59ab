using Gridora.Core;
using Gridora.Engine;
using Gridora.Ui;

namespace Gridora.Teams;

/// <summary>One step of <see cref="UITeamCreationPopup"/>.</summary>
public abstract class UITeamCustomizationPanel : Component
{
    public UITeamCreationPopup panelsHandler = null!;
    public UIButtonWrapper nextButton = null!;

    /// <summary>The height of the popup during this step.</summary>
    public float popupHeight;

    /// <summary>A step that follows the team's creation offers no way back.</summary>
    public virtual bool IsAfterCreation => false;

    /// <summary>False ends the flow instead of showing this step.</summary>
    public virtual bool CanBeShown => true;

    /// <summary>Whether closing the popup discards something that the player has changed.</summary>
    public virtual bool HasChanges => false;

    protected static TeamCustomizationManager Draft => Managers.Get<TeamCustomizationManager>()!;

    /// <summary>The team that is being edited; null while a new one is created.</summary>
    public static TeamData? EditedTeam => UITeamCreationPopup.IsTeamEditFlow ? Managers.Get<TeamsManager>()?.JoinedTeam : null;

    /// <summary>Called for every panel when the popup opens.</summary>
    public abstract void Setup();

    public virtual void OnPanelEnable(bool showGenericError) { }

    protected abstract void OnNextButton();

    protected override void OnCreated() => nextButton.AddListener(OnNextButton);
}
