using Gridora.Connection;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Ui;

namespace Gridora.Platform;

/// <summary>A news message, or a section of a company page. Its texts are plain and already in the player's language.</summary>
public sealed class Article : ListItemData
{
    const float TimeoutSeconds = 10;

    public string Key { get; init; } = "";

    public string Title { get; init; } = "";

    public string Message { get; init; } = "";

    public string Icon { get; init; } = "";

    public bool IsUrgent { get; init; }

    /// <summary>What the message asks the game to do; empty for nothing.</summary>
    public string ActionType { get; init; } = "";

    public string ActionParameters { get; init; } = "";

    public bool IsUnread { get; set; }

    /// <summary>Runs the action. Null unless the game supports it.</summary>
    public Action? OnAction { get; set; }

    /// <summary>Downloads a list of articles. The callback receives null if that fails.</summary>
    public static HttpCall Download(string path, string language, Action<List<Article>?> callback)
    {
        var call = HttpCall.Get($"{GameAddresses.Publisher}/{path}?language={Uri.EscapeDataString(language)}");
        call.TimeOut = TimeoutSeconds;
        call.Ended = ended => callback(ended.Succeeded && Json.Deserialize(ended.Text) is List<object?> items
            ? [.. items.OfType<Dictionary<string, object?>>().Select(Read)]
            : null);
        return call.Send();
    }

    static Article Read(Dictionary<string, object?> item)
    {
        string Text(string key) => item.GetValueOrDefault(key) as string ?? "";
        return new()
        {
            Key = Text("id"),
            Title = Text("title"),
            Message = Text("message"),
            Icon = Text("icon"),
            IsUrgent = item.GetValueOrDefault("urgent") is true,
            ActionType = Text("action"),
            ActionParameters = Text("parameters"),
        };
    }
}
