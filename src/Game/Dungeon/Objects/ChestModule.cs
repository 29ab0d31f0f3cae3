using Quendal.Abilities;
using Quendal.Core;

namespace Quendal.Dungeon;

/// <summary>Opens, once. What falls out is the business of whatever is bound to it.</summary>
internal sealed class ChestModule : BaseModule
{
    internal LootModule? _lootModule;

    private bool _isOpened;

    static ChestModule() => Statics.OnReset(() => OnOpened = null);

    public static event Action<ChestModule>? OnOpened;

    public Action? Opened { get; set; }

    public LootModule? LootModule => _lootModule;

    public void Open()
    {
        if (_isOpened)
            return;
        _isOpened = true;
        Opened?.Invoke();
        OnOpened?.Invoke(this);
    }
}
