using Gridora.Engine;
using Gridora.Ui;

namespace Gridora.Teams;

/// <summary>The bar below the team list that offers to create a team.</summary>
public sealed class UICreateTeamItem : Component
{
    public UIButtonWrapper createButton = null!;

    protected override void OnCreated() => createButton.AddListener(UIWrapper.OpenPopup<UITeamCreationPopup>);
}
