using Gridora.Core;

namespace Gridora.Ui;

/// <summary>A full-size screen. Only one page is open at a time.</summary>
public abstract class UIPage : UIObject
{
    /// <summary>Played when it opens; empty for none.</summary>
    [Names(NamesAttribute.Sound)]
    public string showSoundName = "sfx_page";

    [Names(NamesAttribute.Sound)]
    public string hideSoundName = "";

    public override int BaseOffset => 5;

    /// <summary>The game state while this page is open. Returns a new instance on each call.</summary>
    public abstract BaseState MacroState { get; }

    /// <summary>False for pages that back navigation must skip, such as the login.</summary>
    public virtual bool CanBeReturnedTo => true;

    public virtual bool HasHeader => true;

    public virtual bool HasFooter => true;

    /// <summary>True only for the home page.</summary>
    public virtual bool IsMainPage => false;

    public bool IsCurrentlyOpen => UIWrapper.CurrentPage?.GetType() == GetType();

    /// <summary>Whether it has yet to animate goods that the wallet already has. The header does not count them meanwhile.</summary>
    public virtual bool HoldsBackGoods => false;

    /// <summary>Called when the page is opened or refreshed while it is already open.</summary>
    public virtual void OnRefresh() { }

    public virtual void OnBackButton() { }

    protected override void OnPreShowStart() => ShowAnimationHandler.Clip = UIPageSystem.EnterClip(UIWrapper.LastPage, this);
}
