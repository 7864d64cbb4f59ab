namespace Gridora.Server;

/// <summary>How the switchboard can disturb the next purchase, with gold or from the store.</summary>
enum PurchaseFault
{
    None,

    /// <summary>Answers with an internal error.</summary>
    Refuse,

    /// <summary>Neither handles nor answers the request.</summary>
    Ignore,

    /// <summary>Grants the goods but does not answer, as if the connection had dropped just then.</summary>
    LoseReply,
}
