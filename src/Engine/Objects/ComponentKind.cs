using System.Reflection;

namespace Quendal.Engine;

/// <summary>What the engine needs to know of a component class, found once: its order and which hooks it has at all.</summary>
internal sealed class ComponentKind
{
    /// <summary>So many of the marks are for the engine's own classes. These are everywhere, and must not hide where the few of the game's are.</summary>
    private const int OwnMarks = 16;

    private static readonly Dictionary<Type, ComponentKind> Known = [];
    private static readonly List<(Type Type, ulong Mark)> Marks = [];

    private ComponentKind(Type type)
    {
        Mark = 1ul << (type.Assembly == typeof(Component).Assembly ? Marks.Count % OwnMarks : OwnMarks + Marks.Count % (64 - OwnMarks));
        Marks.Add((type, Mark));
        Order = type.GetCustomAttribute<ExecutionOrderAttribute>(inherit: true)?.Order ?? 0;
        IsGraphic = type.IsSubclassOf(typeof(Graphic));
        HasStep = Overrides(type, "EachPhysicsStep", typeof(float));
        HasFrame = Overrides(type, "EachFrame");
        HasLateFrame = Overrides(type, "EachFrameLate");
        HasEntered = Overrides(type, "WhenEntered", typeof(Collider));
        HasInside = Overrides(type, "WhileInside", typeof(Collider));
        HasLeft = Overrides(type, "WhenLeft", typeof(Collider));
    }

    /// <summary>One of 64, so many classes share it: what lacks the mark holds none of them.</summary>
    public ulong Mark { get; }

    public int Order { get; }

    /// <summary>The whole interface is searched for them in each frame, and to ask a component for its class takes several times as long.</summary>
    public bool IsGraphic { get; }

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

    /// <summary>The marks of all that are of that class or interface.</summary>
    public static ulong MarksOf<T>() => Sought<T>.Marks;

    private static bool Overrides(Type type, string hook, params Type[] parameters) =>
        type.GetMethod(hook, BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic, parameters)!.DeclaringType != typeof(Component);

    private static class Sought<T>
    {
        private static ulong _marks;
        private static int _seen;

        public static ulong Marks
        {
            get
            {
                for (; _seen < ComponentKind.Marks.Count; _seen++)
                    if (ComponentKind.Marks[_seen] is var (type, mark) && type.IsAssignableTo(typeof(T)))
                        _marks |= mark;
                return _marks;
            }
        }
    }
}
