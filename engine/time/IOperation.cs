namespace Gridora.Engine;

/// <summary>An asynchronous operation that a routine can wait for, such as a scene load, a request or a bundle load.</summary>
public interface IOperation
{
    bool IsDone { get; }
}
