namespace Gridora.Ui.Look;

/// <summary>What a button is for; each kind has one look.</summary>
public enum ButtonKind
{
    /// <summary>Play, attack, help. One in each area of a screen.</summary>
    Go,

    /// <summary>Collect, claim, buy, send.</summary>
    Ok,

    /// <summary>The second choice beside a primary one.</summary>
    Chalk,

    /// <summary>View, change, info, back.</summary>
    Quiet,

    /// <summary>What can't be undone.</summary>
    Danger,

    /// <summary>The cross of a popup, 96 x 96, corner 32.</summary>
    Close,

    /// <summary>Any kind that can't be used now.</summary>
    Disabled,

    /// <summary>On the header of the own club.</summary>
    OnOwnClub,

    /// <summary>On the header of another club.</summary>
    OnOtherClub,

    /// <summary>Shows the gold pass from one of its prizes.</summary>
    Gold
}
