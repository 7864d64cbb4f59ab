namespace Gridora.Engine;

/// <summary>Something under way that a routine can wait for: a scene load, a request, a bundle.</summary>
public interface IOperation
{
    bool IsDone { get; }
}
