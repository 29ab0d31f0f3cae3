/*
 * Rolls the skinning products of a creature from a seed and hands them to the base class to drop.
 * `DropLoot` prepares the list, announces the start and begins dropping; `RaiseFinished` passes
 * the end on to static listeners.
 */
namespace Quendal.Abilities;

/// <summary>Skinning: what a skilled hero gets from a dead creature besides its loot. His skill decides how much, not chance.</summary>
internal sealed class SkinableModule : BaseLootModule
{
    static SkinableModule() => Statics.OnReset(() => (OnDropStarted, OnDropFinished) = (null, null));

    public static event Action<SkinableModule>? OnDropStarted;

    public static event Action<SkinableModule>? OnDropFinished;

    public float BaseSkinningChance { get; set; }
    public float BaseSkinningExtraPackChance { get; set; }
    public int SkinningProductPackID { get; set; }
    public int SkinningExtraProductPackID { get; set; }

    public override void DropLoot()
    {
        // Rolls the list anew, so whatever it held before is lost; if nothing comes of it, no
        // start is announced.
        if (!PrepareLootList(LootList).AnyLoot)
            return;
        OnDropStarted?.Invoke(this);
        StartDropping();
    }

    public override LootList PrepareLootList(LootList lootList)
    {
        // Must come before the first draw: the same seed then repeats the same draws.
        Dice.Rules.Seed(Seed);
        lootList.Clear();
        // A base of 0.4 and a bonus of 1.5 give 0.6: a draw of 0.59 goes on, 0.6 leaves the list
        // empty, without an extra pack.
        if (Dice.Rules.Unit() >= BaseSkinningChance * Bonus(BonusType.SkinningChance))
            return lootList;

        var skill = Bonus(BonusType.Skinning);
        Roll(SkinningProductPackID, lootList, skill);
        if (Dice.Rules.Unit() < BaseSkinningExtraPackChance * Bonus(BonusType.SkinningExtraPackChance))
            Roll(SkinningExtraProductPackID, lootList, skill);
        return lootList;
    }

    protected override void RaiseFinished() => OnDropFinished?.Invoke(this);
}
