namespace Gridora.Ui.Look;

/// <summary>Ten yards that end a stadium of the training camp, with the name of the next one.</summary>
public sealed record Gate(float Yard, string Name);
