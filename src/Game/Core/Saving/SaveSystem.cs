namespace Quendal.Core;

/// <summary>Asks everyone who keeps progress to save it, in the order of their registration. Lives on the application object.</summary>
internal sealed class SaveSystem : SceneSingleton<SaveSystem>
{
    private readonly List<ISaveable> _items = [];

    /// <summary>How many steps of <see cref="SaveTogether"/> have begun, and whether a save was asked for in them, and with the cloud.</summary>
    private static (int Depth, bool Asked, bool Cloud) _together;

    static SaveSystem() => Statics.OnReset(() => (Disabled, AfterSave, _together) = (false, null, default));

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
        if (_together.Depth > 0)
        {
            _together = (_together.Depth, true, _together.Cloud || invokeCloudSave);
            return;
        }
        if (Disabled || !IsCreated)
            return;
        foreach (var participant in Instance._items)
            participant.Save(invokeCloudSave);
        AfterSave?.Invoke();
    }

    /// <summary>Saves that are asked for within the step become one at its end, so that no file holds a price without its goods.</summary>
    public static void SaveTogether(Action step)
    {
        _together.Depth++;
        try
        {
            step();
        }
        finally
        {
            _together.Depth--;
        }

        if (_together is not (0, true, var cloud))
            return;
        _together = default;
        Save(cloud);
    }

    protected override void WhenFocused(bool focused)
    {
        if (!focused && SaveOnAppLostFocus)
            Save(invokeCloudSave: true);
    }
}
