using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Data;

namespace Quendal.Dungeon;

/// <summary>An ability that the map itself casts while a room is fought. In a run without its booster it stays switched off.</summary>
internal class MapAbilityCaster : Component
{
    internal required int _abilityID;
    internal int _abilityLevel;

    private readonly AbilityFactory _factory = new();
    private AbilitySlot? _castingSlot;
    private GameDesignDatabase _gdd = null!;
    private Actor _caster = null!;
    private MapAdventureBoosterModule _mapBoostersModule = null!;
    private MapEnemiesModule _mapEnemiesModule = null!;

    public required int RequiredBoosterID { get; init; }

    public bool CanCast { get; set; }

    /// <summary>Whether casting goes on until the hero leaves the room.</summary>
    public bool CanCastIfNoEnemies { get; init; }

    public bool IsActive => Enabled;

    /// <summary>False in a room in which it has nowhere to cast at.</summary>
    protected virtual bool HasTarget => true;

    public virtual void Initialize(GameDesignDatabase gdd, Actor caster, MapAdventureBoosterModule boosters, MapEnemiesModule enemies)
    {
        _gdd = gdd;
        _caster = caster;
        _mapBoostersModule = boosters;
        _mapEnemiesModule = enemies;
        if (!CreateAbility())
            Enabled = false;
    }

    /// <summary>False without the booster, and for an ability that the design data lacks.</summary>
    public bool CreateAbility()
    {
        if (!_mapBoostersModule.IsBoosterActive(RequiredBoosterID))
            return false;
        if (_factory.Create(_gdd.Abilities.GetValueOrDefault(_abilityID), _abilityLevel) is not { } ability)
            return false;
        ability.Caster = _caster;
        ability.Initialize();
        _castingSlot = new AbilitySlot { Ability = ability };
        DrawFirstCast();
        return true;
    }

    public virtual void RoundStart() => DrawFirstCast();

    public virtual void RoundEnd() { }

    public virtual void MapCleared() { }

    public virtual void BeforeCast() { }

    public virtual void AfterCast() { }

    protected override void EachFrame()
    {
        // nothing falls on a player who has just come back to a saved run
        if (_castingSlot is not { InCastingState: false } slot || _mapEnemiesModule.WaveEnemySpawner is { IsHeld: true })
            return;
        slot.ElapsedTimeFromLastCast += Clock.Delta;
        if (!CanCast || !HasTarget || slot.GetCooldownTime() > 0 || !(CanCastIfNoEnemies || _mapEnemiesModule.RemainingEnemyCount > 0))
            return;
        BeforeCast();
        slot.Cast();
        AfterCast();
    }

    /// <summary>Schedules the first cast at a random time within half a cooldown.</summary>
    private void DrawFirstCast()
    {
        if (_castingSlot is { } slot)
            slot.ElapsedTimeFromLastCast = Dice.Rules.Float(slot.Ability.Cooldown / 2, slot.Ability.Cooldown);
    }
}
