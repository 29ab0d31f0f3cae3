namespace Quendal.Core;

/// <summary>Lets cells of design sheets name this class, by its full name unless another is given.</summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
internal sealed class SheetClassAttribute(string? name = null) : Attribute
{
    public string? Name { get; } = name;
}
