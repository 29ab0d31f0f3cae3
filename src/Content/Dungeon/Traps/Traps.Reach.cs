using Quendal.Characters;
using Quendal.Core;
using Quendal.Dungeon;
using static Quendal.Content.TrapParts;

namespace Quendal.Content;

/// <summary>The last room before a boss belongs to him: one of his lighter blows is its trap, and the floor shows where it has fallen before.</summary>
internal static partial class Traps
{
    /// <summary>Seconds until he begins, and from one blow to the next.</summary>
    private const float FirstReach = 5, ReachPeriod = 9.5f;

    /// <summary>What strikes in the last room before each boss, by the place that they share.</summary>
    private static readonly Dictionary<EnvironmentType, Reach> Reaches = new()
    {
        // for those who learn, it is a lesson more than a danger: the gate always leaves a gap
        [EnvironmentType.Tutorial] = new("gatepost", 14, "#8b95b5", () => PropModels.GateBars, Farthest: 5.5f, Blow: 0.37f),
        [EnvironmentType.Pier] = new("gatepost", 14, "#8b95b5", () => PropModels.GateBars, Farthest: 11, Blow: 0.73f),
        [EnvironmentType.Forest] = new("hollow_keeper", 15, "#c46aff", () => PropModels.Roots, Farthest: 11, Blow: 1.7f),
        [EnvironmentType.Mine] = new("weighbridge", 16, "#f5b93c", () => PropModels.Weight, Farthest: 11, Blow: 0.8f),
        [EnvironmentType.Stronghold] = new("mother_drill", 17, "#ff8a4a", () => PropModels.FallenStones, GoesOn: true, Blow: 0.7f),
        [EnvironmentType.Castle] = new("steward", 59, "#8fd0ff", () => WeaponModels.Tray, Farthest: 11, Blow: 1),
        [EnvironmentType.Pyramid] = new("last_lamp", 18, "#ff9a3c", () => PropModels.FallenLamp, Farthest: 11, Blow: 0.5f),
    };

    /// <summary>The trap of the boss behind the next door; nothing in any other room than the last before him.</summary>
    public static IEnumerable<SceneObject> OfNextBoss(EnvironmentType place, PlannedChunk chunk)
    {
        if (RunDepth.RoomsToBoss != 1 || !Reaches.TryGetValue(place, out var boss))
            yield break;
        var hasBegun = false;
        var weapon = new TrapRangedCombatModule
        {
            _trapDamageMultiplier = boss.Blow,
            _areaTargetsMask = Layers.Of(GameLayers.Player),
            _ignoredLayers = [GameLayers.Creature],
            _ignoredLayersForBomb = [GameLayers.Creature, GameLayers.Player],
        };
        var reach = new BossReach { _abilityID = boss.Ability, _farthest = boss.Farthest, _goesOn = boss.GoesOn };
        var voice = RoomSounds.Only(Sounds.BossRoar, 0.8f);
        var timer = Every(ReachPeriod, isLate: false, Strike, FirstReach);
        timer.SeeksHero = true;
        var light = new SceneObject
        {
            Name = "Light",
            Components = { new GroundMark { Shape = EffectShape.Glow, Color = boss.Colour.Fade(0.7f), Radius = 3.2f, Add = 1 } },
        };
        var trap = Trap(
            "Boss's reach", new Vector2(0, chunk.Length - 0.8f), light, timer, weapon, new BaseEnemyModule(), new AttackAreaModule(),
            reach, voice, voice._audioSource, new OnRoomCleared { Callback = reach.Stop });
        yield return trap;
        foreach (var (i, at) in chunk.Places(Signs.Ranged).Index())
            yield return Scar(at, i, boss);

        void Strike()
        {
            if (!hasBegun)
            {
                voice.Play(0);
                BossEntrance.Warn($"creatures/{boss.Name}", "roused_0");
            }

            hasBegun = true;
            reach.Strike();
        }
    }

    /// <summary>Where he has struck before: soot, cracks, and what is left of it, so low that everybody steps over it.</summary>
    private static SceneObject Scar(Vector2 at, int number, Reach boss) => new()
    {
        Name = "Scar",
        Position = new Vector3(at.X, 0, at.Y),
        Rotation = Turn.ByYaw(number * 67),
        Components =
        {
            new GroundMark { Shape = EffectShape.Blob, Color = "#0c0814d0", Radius = 1.25f, Add = 0 },
            new GroundMark { Shape = EffectShape.Rays, Color = "#080410c0", Radius = 1.5f, Add = 0 },
            new GroundMark { Shape = EffectShape.Glow, Color = boss.Colour.Fade(0.35f), Radius = 1.4f, Add = 1 },
        },
        Children =
        {
            new SceneObject
            {
                Position = new Vector3(0.2f, -0.1f, 0.2f),
                Rotation = Turn.ByPitch(18),
                LocalScale = new Vector3(0.45f),
                Components = { new Model(boss.Weapon()) },
            },
        },
    };

    /// <param name="Ability">Which of his it is, in the design sheets.</param>
    /// <param name="Weapon">What it is struck with.</param>
    /// <param name="Blow">How hard, in blows of a trap, beside what the ability itself says.</param>
    private sealed record Reach(
        string Name, int Ability, Color Colour, Func<Figure> Weapon, float Farthest = float.PositiveInfinity, bool GoesOn = false, float Blow = 1);
}
