using Gridora.Core;
using Gridora.Engine;

namespace Gridora.Ui;

/// <summary>A dialog above the page. Popups can be stacked; those that cannot be triggered yet wait in a queue.</summary>
public abstract class UIPopup : UIObject
{
    public UIExtendedButton? closeButton;

    /// <summary>The button that covers the page outside the panel.</summary>
    public UIExtendedButton? panelButton;

    /// <summary>Defines the area that the popup darkens and blocks.</summary>
    public UIRaycastBlocker? raycastBlocker;

    /// <summary>Null uses the default blur.</summary>
    public BlurData? blurData;

    /// <summary>Played when it opens.</summary>
    [Names(NamesAttribute.Sound)]
    public string soundName = "sfx_popup";

    bool wasEditing;

    protected UIPopup() => ShowAnimationClip = Motions.PopupEnter;

    public override int BaseOffset => 130;

    /// <summary>The queued popup with the highest priority opens first.</summary>
    public virtual int Priority => 0;

    /// <summary>False while the popup must stay in the queue.</summary>
    public virtual bool CanBeTriggered => true;

    /// <summary>Whether it has nothing left to show. It is then dropped from the queue.</summary>
    public virtual bool IsObsolete => false;

    /// <summary>Whether it announces the end of the session, which the reconnection popup must not cover.</summary>
    public virtual bool EndsSession => false;

    /// <summary>Whether only the player's answer ends it. A page that opens then returns it to the queue instead of dismissing it.</summary>
    public virtual bool MustBeAnswered => EndsSession;

    public virtual SoundCue OpeningSound => SoundTable.Of(this);

    public bool IsCurrentlyOpen => UIWrapper.CurrentPopup?.GetType() == GetType();

    /// <summary>Whether closing discards what the player has entered. A click outside the panel then does not close it.</summary>
    protected virtual bool HasUnsavedInput => false;

    public virtual void OnBackButton() => OnCloseButton();

    /// <summary>Closes whatever popup is on top.</summary>
    public virtual void OnCloseButton()
    {
        if (UIWrapper.CurrentPopup is { } current)
            UIWrapper.ClosePopup(current);
    }

    /// <summary>Called after a reconnection, in which pending requests were lost. It must request again what it may still wait for.</summary>
    public virtual void OnRefresh() { }

    /// <summary>Adopts a frame's close buttons and returns its panel, to add content to.</summary>
    public Node Frame(PopupFrame frame)
    {
        closeButton = frame.Close?.buttonComponent;
        panelButton = frame.Outside;
        raycastBlocker = frame.Outside.Get<UIRaycastBlocker>();
        return frame.Panel;
    }

    protected override void OnPreShowStart()
    {
        ShowAnimationHandler.Clip = Device.ReducedMotion ? Motions.PopupFadeIn : ShowAnimationClip;
        // A text field that it covers would otherwise keep the keyboard.
        Input.ReadKeys(null);
    }

    protected override void OnCreated()
    {
        closeButton?.onClick.Add(OnCloseButton);
        panelButton?.OnStartPressEvent += _ => wasEditing = Input.HasKeyReader;
        panelButton?.onClick.Add(OnClickOutside);
    }

    /// <summary>A click that takes the focus from a text field does only that.</summary>
    void OnClickOutside()
    {
        if (!wasEditing && !HasUnsavedInput)
            OnCloseButton();
    }
}
