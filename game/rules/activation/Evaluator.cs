namespace Gridora.Rules;

/// <summary>Tests the game's state against the parameter of an activation condition.</summary>
public delegate bool Evaluator(string parameter);
