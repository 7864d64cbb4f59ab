using Gridora.Core;

namespace Gridora.Login;

/// <summary>The account notice to show once the player is in the game.</summary>
public readonly record struct FinalFeedback(FinalFeedback.Kind Type, IdSource IdSource)
{
    public enum Kind
    {
        None,

        /// <summary>The provider has been linked to the account.</summary>
        AccountLinked,

        /// <summary>The provider's existing account has been restored.</summary>
        AccountRestored,

        /// <summary>The server no longer knew the guest and has created a new one.</summary>
        GuestReplaced,
    }

    public static FinalFeedback None => default;
}
