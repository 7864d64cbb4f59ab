namespace Gridora.Ui.Look;

/// <summary>The ten-yard zone at the end of a training camp stadium, labelled with the next stadium's name.</summary>
public sealed record Gate(float Yard, string Name);
