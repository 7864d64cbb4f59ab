using Gridora.Core;

namespace Gridora.Login;

/// <summary>What is to be said about the account once the player is in the game.</summary>
public readonly record struct FinalFeedback(FinalFeedback.Kind Type, IdSource IdSource)
{
    public enum Kind
    {
        None,

        /// <summary>The account can now be reached by that source, too.</summary>
        AccountLinked,

        /// <summary>The account that belongs to that source is back.</summary>
        AccountRestored,

        /// <summary>The server did not know the guest any more, and has made a new one.</summary>
        GuestReplaced,
    }

    public static FinalFeedback None => default;
}
