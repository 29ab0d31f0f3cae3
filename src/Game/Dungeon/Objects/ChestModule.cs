/*
 * Opens a chest at most once and tells the instance callback first, then the static event. TryOpen
 * stops at a locked lock and shows its dialog, while Open ignores the lock. The corruption effect
 * follows the curse event until the chest is opened.
 */
using Quendal.Abilities;
using Quendal.Core;

namespace Quendal.Dungeon;

/// <summary>Opens the chest, once. Its loot is dropped by whatever is bound to it.</summary>
internal sealed class ChestModule : BaseModule
{
    internal LootModule? _lootModule;
    internal LockModule? _lockModule;

    /// <summary>Shown while opening it corrupts.</summary>
    internal SceneObject? _corruptionEffect;

    private bool _isOpened;

    static ChestModule() => Statics.OnReset(() => OnOpened = null);

    public static event Action<ChestModule>? OnOpened;

    public Action? Opened { get; set; }

    public LootModule? LootModule => _lootModule;

    public override void Initialize()
    {
        base.Initialize();
        Listen(ShowCorruption, h => CorruptedChestCurse.OnActivatedStateChanged += h, h => CorruptedChestCurse.OnActivatedStateChanged -= h);
    }

    public override void Play()
    {
        base.Play();
        // Picks up a curse that is already active; later changes arrive through the event.
        ShowCorruption(Workflow.Instance.DIContainer.Get<CurseModule>()?.Curses.Exists(curse => curse is CorruptedChestCurse) == true);
    }

    public void TryOpen()
    {
        if (_lockModule is { IsLocked: true })
            _lockModule.ShowDialog();
        else
            Open();
    }

    public void Open()
    {
        if (_isOpened)
            return;
        // Set before the callbacks, so one that calls Open again returns at once.
        _isOpened = true;
        Opened?.Invoke();
        OnOpened?.Invoke(this);
        ShowCorruption(false);
    }

    private void ShowCorruption(bool corrupts) => _corruptionEffect?.Active = corrupts && !_isOpened;
}
