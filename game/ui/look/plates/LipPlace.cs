namespace Gridora.Ui.Look;

/// <summary>What the lip of an outlined plate belongs to.</summary>
public enum LipPlace
{
    /// <summary>To the face, behind the outline: the outline closes all around.</summary>
    BehindOutline,

    /// <summary>To the face, before the outline: face and lip stand out of a frame of light.</summary>
    BeforeOutline,

    /// <summary>To the outline, which is as solid as the face.</summary>
    OfOutline
}
