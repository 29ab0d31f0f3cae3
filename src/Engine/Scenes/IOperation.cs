namespace Quendal.Engine;

/// <summary>Something that ends some time; routines can wait for it.</summary>
public interface IOperation
{
    bool IsDone { get; }
}
