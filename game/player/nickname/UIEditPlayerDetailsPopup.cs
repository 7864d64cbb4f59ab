using Gridora.Ui;

namespace Gridora.Player;

/// <summary>Changes the nickname. It stays open until the server has accepted the name, so that a refusal can be shown.</summary>
public sealed class UIEditPlayerDetailsPopup : UIPopup
{
    public UIEditPlayerDetailsContainer editPlayerDetailsContainer = null!;

    protected override bool HasUnsavedInput => editPlayerDetailsContainer.HasChanges;

    public override void OnCloseButton()
    {
        if (editPlayerDetailsContainer.IsMainScreen)
            base.OnCloseButton();
        else
            editPlayerDetailsContainer.InternalBackButton();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        editPlayerDetailsContainer.OnNickNameUpdate += () => UIWrapper.ClosePopup(this);
        editPlayerDetailsContainer.OnConfirmButtonClicked += () =>
        {
            // During the tutorial the editor ignores the answer.
            if (UIEditPlayerDetailsContainer.IsInTutorial || !editPlayerDetailsContainer.IsMainScreen)
                OnCloseButton();
        };
    }

    protected override void OnShowStart() => editPlayerDetailsContainer.InternalShowStart();
}
