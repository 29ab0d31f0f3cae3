namespace Quendal.Engine;

/// <summary>Lower numbers get their hooks first; subclasses inherit it. Without it a component has order 0.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class ExecutionOrderAttribute(int order) : Attribute
{
    public int Order => order;
}
