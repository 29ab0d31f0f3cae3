namespace Quendal.Core;

/// <summary>
/// A stack of focusable elements; the back action asks the top one to close itself. Screens call <see cref="Enter"/> when shown and <see cref="Leave"/> when
/// hidden. One that hides below another stays on the stack and swallows a later back action, so hide the top first.
/// </summary>
internal sealed class FocusManager : SceneSingleton<FocusManager>
{
    private readonly Stack<IFocusable> _components = [];

    /// <summary>The manager watches <see cref="_closingKey"/> itself. Off where all back inputs are heard, or one press would close twice.</summary>
    internal bool _useInternalFocusCloser = true;

    internal Key _closingKey = Key.Escape;
    internal bool _DEBUG;

    static FocusManager() => Statics.OnReset(() => OnFocusChanged = null);

    /// <summary>Passes the new top, or null when the stack became empty.</summary>
    public static event Action<IFocusable?>? OnFocusChanged;

    public static IFocusable? Active => Stack.FirstOrDefault();

    public static bool UseInternalFocusCloser => IsCreated && Instance._useInternalFocusCloser;

    public IReadOnlyCollection<IFocusable> Components => _components;

    /// <summary>From the top down; empty in a scene without a manager.</summary>
    private static IEnumerable<IFocusable> Stack => IsCreated ? Instance._components : [];

    public static bool IsActive(IFocusable element) => Active is { } top && top.Equals(element);

    public static bool IsActive<T>() => Active is T;

    public static bool Contains(IFocusable element) => Stack.Contains(element);

    public static bool Contains<T>() => Stack.Any(element => element is T);

    /// <summary>The element of that type nearest the top.</summary>
    public static T? Get<T>() where T : class => Stack.OfType<T>().FirstOrDefault();

    /// <summary>Does nothing for what is on the stack already.</summary>
    public static void Register(IFocusable element)
    {
        if (!IsCreated || Contains(element))
            return;
        Instance._components.Push(element);
        FocusChanged();
        Say($"FocusManager.Register {element.GetType().Name}");
    }

    /// <summary>Takes off the top, whoever that is.</summary>
    public static void Unregister()
    {
        if (!IsCreated || !Instance._components.TryPop(out var element))
            return;
        FocusChanged();
        Say($"FocusManager.Unregister {element.GetType().Name}");
    }

    /// <summary>Puts a shown screen on the stack unless it is the top already.</summary>
    public static void Enter(IFocusable element)
    {
        if (!IsActive(element))
            Register(element);
    }

    /// <summary>Takes a hidden screen off the stack if it is the top.</summary>
    public static void Leave(IFocusable element)
    {
        if (IsActive(element))
            Unregister();
    }

    /// <summary>The back action.</summary>
    public static void Close()
    {
        Say("FocusManager.Close()");
        if (Active is not { } top)
            return;
        top.LostFocus();
        Say($"{top.GetType().Name}.Close()");
    }

    public static void FocusChanged() => OnFocusChanged?.Invoke(Active);

    protected override void EachFrame()
    {
        if (_useInternalFocusCloser && Input.WentDown(_closingKey))
            Close();
    }

    private static void Say(string text)
    {
        if (IsCreated && Instance._DEBUG)
            Log.Info(text);
    }
}
