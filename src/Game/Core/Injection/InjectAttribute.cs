namespace Quendal.Core;

/// <summary>
/// A member that <see cref="DI"/> fills. Declare it internal: a private member of a base class is not filled for its subclasses.
/// </summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
internal sealed class InjectAttribute(string id = "") : Attribute
{
    public string ID { get; } = id;
}
