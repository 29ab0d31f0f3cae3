using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Core;
using Quendal.Data;

namespace Quendal.Dungeon;

/// <summary>
/// The boss behind the next door strikes into this room already, with one of his own abilities. He is not seen: it comes from his door, or as near to the hero
/// as it has to begin. The object also needs a weapon, and somebody who knows the enemy.
/// </summary>
internal sealed class BossReach : Actor
{
    internal required int _abilityID;

    /// <summary>Metres from the hero at which it begins at the farthest.</summary>
    internal float _farthest = float.PositiveInfinity;

    /// <summary>Whether it begins where the last one has ended, and not at the door.</summary>
    internal bool _goesOn;

    private BaseAbility? _ability;
    private Vector3? _door;

    static BossReach() => Statics.OnReset(() => IsStriking = false);

    /// <summary>What he has begun is not over: several of his blows follow each other, and each looks for the hero anew.</summary>
    public static bool IsStriking { get; private set; }

    public void Strike()
    {
        if (World.First<PlayerCharacter>() is not { IsAlive: true } hero || (_ability ??= Learn()) is not { } ability)
            return;
        Controller.GetModule<BaseEnemyModule>()!.Enemy = hero;
        _door ??= Object.Position;
        if (!_goesOn)
        {
            var way = (_door.Value - hero.Object.Position) with { Y = 0 };
            Object.Position = hero.Object.Position + Turn.Unit(way) * Math.Min(way.Length(), _farthest);
        }

        IsStriking = true;
        ability.Cast(static () => IsStriking = false);
    }

    public void Stop()
    {
        IsStriking = false;
        _ability?.StopCasting();
    }

    protected override void WhenDestroyed() => IsStriking = false;

    private BaseAbility? Learn()
    {
        var services = Workflow.Instance.DIContainer;
        var data = services.Get<GameDesignDatabase>()?.Abilities.GetValueOrDefault(_abilityID);
        if (new AbilityFactory().Create(data, services.Get<MapDataModule>()?.CurrentContentLevel ?? 0) is not { } ability)
            return null;
        ability.Caster = this;
        (ability as StrikingAbility)?.Share = 0; // he is as hard as his weapon here: his own blows are for his own room
        ability.Initialize();
        return ability;
    }
}
