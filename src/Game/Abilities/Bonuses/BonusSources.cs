/*
 * Feeds a character's BonusesModule: each module here turns one source into named modifiers.
 * Equipment, perks and hero talents are read once at the start and added as lasting modifiers,
 * while boosters, cleared rooms and kills give modifiers marked adventureOnly. Some sources also
 * listen for events and add or remove their modifiers as the run goes on. The ID must be distinct
 * for each source, because AddMod first removes the modifier that already has it.
 */
using Quendal.Characters;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;
using Quendal.Meta;

namespace Quendal.Abilities;

/// <summary>Brings the bonuses of the equipment and of its sets into the run.</summary>
internal sealed class EquipModule : BaseModule
{
    [Inject] internal EquipService? _equipService;
    [Inject] internal BonusesModule _bonuses = null!;

    public override void InitializeDependencies()
    {
        base.InitializeDependencies();
        if (_equipService is not { } equip)
            return;
        foreach (var (layer, item) in equip.Slots)
            if (item is not null)
                Add($"{layer}", mods => EquipService.ApplyEquipItemBonuses(item, mods));
        // Two pieces open one bonus and three open two; a single piece opens none, so Add leaves
        // it out.
        foreach (var (set, pieces) in equip.GetSetPiecesCount())
            Add($"SetBonus_{set}_{pieces}pcs", mods => equip.ApplySetBonus(set, pieces, mods));
    }

    /// <summary>
    /// Each call fills a new dictionary, since the modifier keeps the one it is given; an empty
    /// result adds no modifier.
    /// </summary>
    private void Add(string name, Action<Dictionary<BonusType, float>> fill)
    {
        var mods = new Dictionary<BonusType, float>();
        fill(mods);
        if (mods.Count > 0)
            _bonuses.AddMod(name, mods);
    }
}

/// <summary>Brings the account's perks into the run; survivor perks count only in survivor mode.</summary>
internal sealed class PlayerPerksModule : BaseModule
{
    [Inject] internal PlayerPerksService? _playerPerksService;
    [Inject] internal MapDataModule? _mapDataModule;

    public override void Initialize()
    {
        base.Initialize();
        var bonuses = Controller.GetModule<BonusesModule>();
        // Without a map module survivor perks are left out, as the pattern does not match null.
        foreach (var perk in _playerPerksService?.Perks ?? [])
            if (perk.Category != PerkCategory.Survivor || _mapDataModule is { CurrentDungeon.Survivor: true })
                bonuses?.AddMod($"PlayerPerk_{perk.ID}", perk.GetBonusMods());
    }
}

/// <summary>Brings in the talents of all heroes that apply to the played hero.</summary>
internal sealed class HeroesBonusesModule : BaseModule
{
    [Inject] internal HeroTalentsService? _talentsService;
    [Inject] internal BonusesModule _bonuses = null!;

    public override void InitializeDependencies()
    {
        base.InitializeDependencies();
        foreach (var (hero, mods) in _talentsService?.GetBonuses() ?? [])
            _bonuses.AddMod($"HERO_{hero}", mods);
    }
}

/// <summary>The player's boosters, also those that begin or end while he plays.</summary>
internal sealed class BoostersModule : BaseModule
{
    [Inject] internal BoosterService? _boosterService;
    [Inject] internal BonusesModule _bonusesModule = null!;

    public override void Initialize()
    {
        base.Initialize();
        if (_boosterService is not { } service)
            return;
        // Boosters already active are applied by hand; the subscription below handles the changes
        // after that.
        foreach (var booster in service.ActiveBoosters.Value)
            if (booster.IsEffectApplied && booster.IsValidToApplyEffect())
                SetApplied(booster, applied: true);
        Listen(service, SetApplied, (it, h) => it.OnApplyEffectStateChanged += h, (it, h) => it.OnApplyEffectStateChanged -= h);
    }

    /// <summary>
    /// Passing null makes AddMod only remove the modifier, so ending a booster must build the same
    /// ID as starting it.
    /// </summary>
    private void SetApplied(BaseBooster booster, bool applied) =>
        _bonusesModule.AddMod($"Booster_{booster.ID}_Group_{booster.Group}", applied ? booster.GetBonusMods() : null, adventureOnly: true);
}

/// <summary>Brings in the boosters that the difficulty gives every run.</summary>
internal sealed class AdventureBoostersModule : BaseModule
{
    [Inject] internal AdventureBoosterService? _boosterService;
    [Inject] internal BonusesModule _bonusesModule = null!;

    public override void Initialize()
    {
        base.Initialize();
        foreach (var booster in _boosterService?.ActiveBoosters.Value ?? [])
            if (booster.IsEffectApplied && booster.IsValidToApplyEffect())
                _bonusesModule.AddMod($"AdventureBooster_{booster.ID}", booster.GetBonusMods(), adventureOnly: true);
    }
}

/// <summary>A bonus from the clearing of a room until the hero leaves it.</summary>
internal sealed class ClearRoomBonusModule : BaseModule
{
    private const string BonusName = "ClearedRoom";

    internal List<BonusData> _bonusMods = [];
    internal SceneObject? _effectParent;

    [Inject] internal BonusesModule _bonuses = null!;

    public override void Initialize()
    {
        base.Initialize();
        Listen(Begin, h => MapEventsModule.OnRoomCleared += h, h => MapEventsModule.OnRoomCleared -= h);
        Listen(End, h => MapEventsModule.OnRoomFinished += h, h => MapEventsModule.OnRoomFinished -= h);
    }

    private void Begin()
    {
        // ToDictionary throws on a duplicate key, so _bonusMods must name each bonus type once.
        // The values are copied at this moment; adding again under the same name replaces the old
        // modifier.
        _bonuses.AddMod(BonusName, _bonusMods.ToDictionary(mod => mod.Bonus, mod => mod.Value), adventureOnly: true);
        _effectParent?.Active = true;
    }

    private void End()
    {
        // Leaving a room that gave no bonus changes no sums, as RemoveMod then finds no such ID.
        _bonuses.RemoveMod(BonusName);
        _effectParent?.Active = false;
    }
}

/// <summary>Bonuses for a while after each kill, whoever struck the blow. The next kill begins the time anew.</summary>
internal sealed class ApplyModsAfterKillModule : BaseModule
{
    internal OnKillBonus[] _onKillBonuses = [];

    [Inject] internal BonusesModule _bonusesModule = null!;

    public override void Initialize()
    {
        base.Initialize();
        Listen(HandleDeath, h => Character.OnCharacterDeath += h, h => Character.OnCharacterDeath -= h);
    }

    private void HandleDeath(Character character)
    {
        // Character.OnCharacterDeath is static, so deaths of other characters arrive here too.
        if (character is not EnemyCharacter)
            return;
        // The character's own sum of the required bonus scales the values: an authored 0.1 with a
        // sum of 3 gives 0.3. A sum of 0 or less skips the entry, as does a required type of None,
        // whose sum is 0. The scaled values stay fixed until the next kill replaces them or the
        // duration ends.
        foreach (var bonus in _onKillBonuses)
            if (_bonusesModule.GetBonusValue(bonus.RequiredBonusToActivation) is > 0 and var strength)
                _bonusesModule.AddMod(
                    bonus.ID, bonus.BonusMods.ToDictionary(mod => mod.Bonus, mod => mod.Value * strength), bonus.Duration, adventureOnly: true);
    }
}

/// <param name="BonusMods">For a source of 1.</param>
internal sealed record OnKillBonus(string ID, BonusType RequiredBonusToActivation, BonusData[] BonusMods, float Duration);
