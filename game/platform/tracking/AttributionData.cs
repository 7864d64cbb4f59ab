namespace Gridora.Platform;

/// <summary>Where an installation came from.</summary>
public sealed record AttributionData(
    string Network = "",
    string TrackerName = "",
    string TrackerToken = "",
    string Campaign = "",
    string AdGroup = "",
    string Creative = "",
    string AdId = "",
    string ClickLabel = "");
