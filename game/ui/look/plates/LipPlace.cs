namespace Gridora.Ui.Look;

/// <summary>How the lip of an outlined plate is drawn.</summary>
public enum LipPlace
{
    /// <summary>The lip follows the face and is drawn behind the outline, so the outline is unbroken.</summary>
    BehindOutline,

    /// <summary>The lip follows the face and is drawn in front of the outline, so both stand out from a glowing frame.</summary>
    BeforeOutline,

    /// <summary>The lip follows the outline, which then looks as solid as the face.</summary>
    OfOutline
}
