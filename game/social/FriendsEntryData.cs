using Gridora.Ui;

namespace Gridora.Social;

/// <summary>The item of a <see cref="UIRedirectToSocial"/> row.</summary>
public sealed class FriendsEntryData : ListItemData;
