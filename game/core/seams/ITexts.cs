namespace Gridora.Core;

/// <summary>The texts in the player's language. Implemented by the localization manager.</summary>
public interface ITexts
{
    /// <summary>Empty before any texts are loaded.</summary>
    string? GetCurrentLanguageId();

    /// <summary>Returns the text for an id, or the id itself if there is none.</summary>
    string GetLocalizedText([Names(NamesAttribute.Text)] string id);
}
