namespace Gridora.Ui.Look;

/// <summary>What a button is for; each kind has one look.</summary>
public enum ButtonKind
{
    /// <summary>Play, attack, help. Use at most one in each area of a screen.</summary>
    Go,

    /// <summary>Collect, claim, buy, send.</summary>
    Ok,

    /// <summary>A secondary action next to a primary one.</summary>
    Chalk,

    /// <summary>View, change, info, back.</summary>
    Quiet,

    /// <summary>Irreversible actions.</summary>
    Danger,

    /// <summary>A popup's close button: 96 x 96, corner radius 32.</summary>
    Close,

    /// <summary>Replaces any other kind while the button is unavailable.</summary>
    Disabled,

    /// <summary>On the header of the player's club.</summary>
    OnOwnClub,

    /// <summary>On the header of another club.</summary>
    OnOtherClub,

    /// <summary>Opens the gold pass from one of its rewards.</summary>
    Gold
}
