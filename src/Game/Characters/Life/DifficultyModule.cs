/*
 * Turns two values of the current difficulty, corrupted damage reduction and magic find, into mods
 * on the character's BonusesModule while dependencies are set up; without difficulty data it adds
 * none.
 */
using Quendal.Abilities;
using Quendal.Core;
using Quendal.Dungeon;

namespace Quendal.Characters;

/// <summary>What the difficulty of the run gives the hero or takes from him.</summary>
internal sealed class DifficultyModule : BaseModule
{
    [Inject] internal MapDataModule? _mapDataModule;

    private BonusesModule? _bonuses;

    public override void InitializeDependencies()
    {
        base.InitializeDependencies();
        _bonuses = Controller.GetModule<BonusesModule>();
        if (_mapDataModule?.CurrentDifficultyData is not { } difficulty)
            return;
        Add(BonusType.CorruptedDamageReduction, difficulty.CorruptedDamageReduction);
        Add(BonusType.MagicFind, difficulty.MagicFind);
    }

    private void Add(BonusType bonus, float value)
    {
        // The bonus type is part of the mod's name, as in DIFFICULTY_MagicFind, which keeps the
        // two apart.
        if (value != 0)
            _bonuses?.AddMod($"DIFFICULTY_{bonus}", bonus, value);
    }
}
