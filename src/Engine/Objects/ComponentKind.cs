using System.Reflection;

namespace Quendal.Engine;

/// <summary>What the engine needs to know of a component class, found once: its order and which hooks it has at all.</summary>
internal sealed class ComponentKind
{
    private static readonly Dictionary<Type, ComponentKind> Known = [];

    private ComponentKind(Type type)
    {
        Order = type.GetCustomAttribute<ExecutionOrderAttribute>(inherit: true)?.Order ?? 0;
        HasStep = Overrides(type, "EachPhysicsStep", typeof(float));
        HasFrame = Overrides(type, "EachFrame");
        HasLateFrame = Overrides(type, "EachFrameLate");
        HasEntered = Overrides(type, "WhenEntered", typeof(Collider));
        HasInside = Overrides(type, "WhileInside", typeof(Collider));
        HasLeft = Overrides(type, "WhenLeft", typeof(Collider));
    }

    public int Order { get; }

    public bool HasStep { get; }

    public bool HasFrame { get; }

    public bool HasLateFrame { get; }

    public bool HasEntered { get; }

    public bool HasInside { get; }

    public bool HasLeft { get; }

    public static ComponentKind Of(Type type)
    {
        if (!Known.TryGetValue(type, out var kind))
            Known[type] = kind = new ComponentKind(type);
        return kind;
    }

    private static bool Overrides(Type type, string hook, params Type[] parameters) =>
        type.GetMethod(hook, BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic, parameters)!.DeclaringType != typeof(Component);
}
