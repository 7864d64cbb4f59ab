namespace Gridora.Core;

/// <summary>The texts in the player's language. The localization manager has them.</summary>
public interface ITexts
{
    /// <summary>Empty before any texts are loaded.</summary>
    string? GetCurrentLanguageId();

    /// <summary>The text of that id; the id itself when there is none.</summary>
    string GetLocalizedText([Names(NamesAttribute.Text)] string id);
}
