namespace Gridora.Server;

/// <summary>The server has started, on a new or an existing world. Features create their missing records here.</summary>
sealed record WorldOpened : WorldEvent;
