namespace Gridora.Chat;

/// <summary>A tip that only this player sees. Title and content are text ids.</summary>
public sealed class ChatDataReceivedTip(string? content, string id, string date, string sender, string tipTitle, string tipCustomIconName)
    : ChatData(content, id, date, sender)
{
    public string TipTitle { get; set; } = tipTitle;

    public string TipCustomIconName { get; set; } = tipCustomIconName;
}
