namespace Gridora.Server;

/// <summary>
/// Something that other features may react to. It is declared in the folder that raises it, raised with
/// <see cref="World.Raise"/> and subscribed to with <see cref="Registry.On"/>.
/// </summary>
abstract record WorldEvent;
