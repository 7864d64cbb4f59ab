using Gridora.Core;

namespace Gridora.Services;

/// <summary>A one-off message of the server. Its content is a JSON object with a "title" and a "message" per language id.</summary>
public sealed record GenericMessageData(string Id, string Content)
{
    public string GetTitle(string languageId) => GetText(languageId, "title");

    public string GetMessage(string languageId) => GetText(languageId, "message");

    string GetText(string languageId, string member)
    {
        var languages = Json.DeserializeMap(Content) ?? [];
        var texts = languages.GetValueOrDefault(languages.ContainsKey(languageId) ? languageId : "en") as Dictionary<string, object?>;
        return texts?.GetValueOrDefault(member) as string ?? "";
    }
}
