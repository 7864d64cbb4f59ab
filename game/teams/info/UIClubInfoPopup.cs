/*
 * Hosts the club info container in a popup that loads the selected team when shown and closes
 * itself once the container reports a sent join request.
 */
using Gridora.Ui;

namespace Gridora.Teams;

/// <summary>Shows the selected team. Open it with <see cref="UIWrapper.OpenClubInfo"/>.</summary>
public sealed class UIClubInfoPopup : UIPopup
{
    public UIClubInfoContainer clubInfoContainer = null!;

    public override void OnRefresh() => clubInfoContainer.Reload();

    protected override void OnCreated()
    {
        base.OnCreated();
        clubInfoContainer.OnJoinButton += () => UIWrapper.ClosePopup(this);
    }

    protected override void OnShowStart() => clubInfoContainer.InternalShowStart();
}
