/*
 * Keeps a draw's time as the text that is saved and parses it on each read.
 */
using System.Text.Json.Serialization;
using Gridora.Core;
using Gridora.Player;

namespace Gridora.Chat;

/// <summary>A drawn tip as it is saved.</summary>
public sealed record GeneratedSerializableTip(
    [property: JsonPropertyName("id")] int Id,
    [property: JsonPropertyName("creationDate")] string? CreationText,
    [property: JsonPropertyName("playerId")] string? PlayerId)
{
    [JsonIgnore]
    public DateTime CreationDate => DateTimeUtils.ConvertFromIso(CreationText);

    /// <summary>
    /// A tip without a player id counts for whichever account is logged in.
    /// </summary>
    [JsonIgnore]
    public bool IsForLocalPlayer => string.IsNullOrEmpty(PlayerId) || PlayerId == PlayerData.UserInfo.UserId;
}
