namespace Gridora.Services;

/// <summary>The texts of the rate popup, already localized.</summary>
public readonly record struct RateTexts(string Title, string Message, string LaterButton, string OkButton);
