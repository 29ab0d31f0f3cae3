namespace Quendal.Core;

/// <summary>Asks everyone who keeps progress to save it, in the order of their registration. Lives on the application object.</summary>
internal sealed class SaveSystem : SceneSingleton<SaveSystem>
{
    private readonly List<ISaveable> _items = [];

    static SaveSystem() => Statics.OnReset(() => (Disabled, BeforeSave, AfterSave) = (false, null, null));

    /// <summary>The last chance to grant what the player has already paid for.</summary>
    public static event Action? BeforeSave;

    /// <summary>Everyone has given his part to be saved. It reaches the disk a moment later, and whether that worked is known to them.</summary>
    public static event Action? AfterSave;

    /// <summary>While true nothing is saved. Only the loader clears it, so set it only where a reload follows.</summary>
    public static bool Disabled { get; set; }

    public bool SaveOnAppLostFocus { get; set; }

    public static void Register(ISaveable participant)
    {
        if (IsCreated)
            Instance._items.Add(participant);
    }

    public static void Unregister(ISaveable participant)
    {
        if (IsCreated)
            Instance._items.Remove(participant);
    }

    public static void UnregisterAll()
    {
        if (IsCreated)
            Instance._items.Clear();
    }

    public static void Save(bool invokeCloudSave = false)
    {
        if (Disabled || !IsCreated)
            return;
        BeforeSave?.Invoke();
        foreach (var participant in Instance._items)
            participant.Save(invokeCloudSave);
        AfterSave?.Invoke();
    }

    protected override void WhenFocused(bool focused)
    {
        if (!focused && SaveOnAppLostFocus)
            Save(invokeCloudSave: true);
    }
}
