using Gridora.Core;
using Gridora.Engine;

namespace Gridora.Ui;

/// <summary>A box above the page. Several may be open, one on another; those that may not come yet wait in a queue.</summary>
public abstract class UIPopup : UIObject
{
    public UIExtendedButton? closeButton;

    /// <summary>All of the page beside the box.</summary>
    public UIExtendedButton? panelButton;

    /// <summary>Played when it opens.</summary>
    [Names(NamesAttribute.Sound)]
    public string soundName = "sfx_popup";

    protected UIPopup() => ShowAnimationClip = Motions.PopupEnter;

    public override int BaseOffset => 130;

    /// <summary>Of those that wait, the highest comes first.</summary>
    public virtual int Priority => 0;

    /// <summary>False while it has to wait.</summary>
    public virtual bool CanBeTriggered => true;

    public bool IsCurrentlyOpen => UIWrapper.CurrentPopup?.GetType() == GetType();

    public virtual void OnBackButton() => OnCloseButton();

    /// <summary>Closes whatever popup is on top.</summary>
    public virtual void OnCloseButton()
    {
        if (UIWrapper.CurrentPopup is { } current)
            UIWrapper.ClosePopup(current);
    }

    /// <summary>Takes the buttons of a frame as its own and gives the panel to build on.</summary>
    public Node Frame(PopupFrame frame)
    {
        closeButton = frame.Close?.buttonComponent;
        panelButton = frame.Outside;
        return frame.Panel;
    }

    protected override void OnPreShowStart() => ShowAnimationHandler.Clip = Device.ReducedMotion ? Motions.PopupFadeIn : ShowAnimationClip;

    protected override void OnCreated()
    {
        closeButton?.onClick.Add(OnCloseButton);
        panelButton?.onClick.Add(OnCloseButton);
    }
}
