using Gridora.Core;

namespace Gridora.Ui;

/// <summary>A screen that fills the page. One is open at a time.</summary>
public abstract class UIPage : UIObject
{
    /// <summary>Played when it opens; empty for none.</summary>
    [Names(NamesAttribute.Sound)]
    public string showSoundName = "sfx_page";

    [Names(NamesAttribute.Sound)]
    public string hideSoundName = "";

    public override int BaseOffset => 5;

    /// <summary>The part of the game that the player is in while this page is open: a new one each time.</summary>
    public abstract BaseState MacroState { get; }

    /// <summary>False for pages that the way back must not lead to, such as the login.</summary>
    public virtual bool CanBeReturnedTo => true;

    /// <summary>Whether the header stands above it.</summary>
    public virtual bool HasHeader => true;

    public virtual bool HasFooter => true;

    /// <summary>True only for the home page.</summary>
    public virtual bool IsMainPage => false;

    public bool IsCurrentlyOpen => UIWrapper.CurrentPage?.GetType() == GetType();

    /// <summary>It is asked for while it is open already.</summary>
    public virtual void OnRefresh() { }

    public virtual void OnBackButton() { }

    protected override void OnPreShowStart() => ShowAnimationHandler.Clip = UIPageSystem.EnterClip(UIWrapper.LastPage, this);
}
