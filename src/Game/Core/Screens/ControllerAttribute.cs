namespace Quendal.Core;

/// <summary>
/// A controller that a controller or view needs: the scene's one of that class and identifier or, with <see cref="LocalTransform"/>,
/// the one on the same object.
/// </summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
internal sealed class ControllerAttribute(string id = "", bool localTransform = false) : Attribute
{
    public ControllerAttribute(bool localTransform) : this("", localTransform) { }

    public string ID { get; } = id;

    public bool LocalTransform { get; } = localTransform;
}
