namespace Quendal.Engine;

/// <summary>An operation that ends at some time; routines can wait for it.</summary>
public interface IOperation
{
    bool IsDone { get; }
}
