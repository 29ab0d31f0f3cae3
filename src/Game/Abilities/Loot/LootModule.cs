using Quendal.Core;

namespace Quendal.Abilities;

// unfinished
/// <summary>Turns a death, or an opened chest, into loot. The same seed rolls the same products.</summary>
internal sealed class LootModule : BaseModule
{
    internal float _delay;
    internal bool _applyHealPotionDropChangeFromDestructibles, _deinitializedOnDestroy;

    static LootModule() => Statics.OnReset(() => (OnDropStarted, OnDropFinished) = (null, null));

    public static event Action<LootModule>? OnDropStarted;

    public static event Action<LootModule>? OnDropFinished;

    public BaseLootModuleDecorator? LootDecorator { get; set; }
    public int Coins { get; set; }
    public int Skulls { get; set; }
    public float Exp { get; set; }
    public int LootProductPackID { get; set; }
    public List<int> ExtraLootPackIDs { get; } = [];
    public float MinDropRange { get; set; }
    public float MaxDropRange { get; set; } = 1.5f;
    public float PilesCountMultiplier { get; set; } = 1;
    public bool UseLerp { get; set; }
    public float LerpValue { get; set; } = 1;
    public int Seed { get; set; }
    public LootList LootList { get; } = new();

    public void DropLoot() { }

    /// <summary>What was not handed out yet stays in the list.</summary>
    public void StopDroppingLoot() { }

    public void DropCoins(int amount, LootList loot) { }

    public void DropGems(int amount, LootList loot) { }
}
