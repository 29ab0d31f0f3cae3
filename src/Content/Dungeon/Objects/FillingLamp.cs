using System.Collections;
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Dungeon;
using Quendal.UI;

namespace Quendal.Content;

/// <summary>
/// The lamp that the hero holds: it fills while he stands in its circle, and dims as he leaves it. Once full, its light runs out over all that came for it.
/// </summary>
internal sealed class FillingLamp : Component
{
    /// <summary>Metres a second, how far it runs, to everybody in the room within a good half second, and over how many metres it fades.</summary>
    private const float Speed = 24, Reach = 15, Fading = 5;

    /// <summary>The radius of its halo in metres: empty, full, and as it flares.</summary>
    private const float Dim = 0.8f, Full = 2.6f, Flaring = 7;

    /// <summary>Metres from the floor to its flame.</summary>
    private const float Height = 1.55f;

    /// <summary>Metres from its post in which he holds it: wide enough to step out of a mark.</summary>
    private const float Circle = 4;

    /// <summary>Its brightness while nobody holds it, as a share.</summary>
    private const float Unheld = 0.35f;

    private static readonly Color Flame = "#ffc46a";

    private readonly Halo _halo = new() { Color = Flame.Fade(0.6f), Size = Dim, Pulse = 0.05f };
    private readonly Light _light = new() { Color = Flame, Range = 12, Intensity = 0 };
    private readonly GroundWave _wave = new();
    private readonly GroundMark _rim = new() { Shape = EffectShape.Ring, Color = Flame, Radius = Circle, Add = 0.3f };
    private bool _wasHeld;

    /// <summary>The task that fills it.</summary>
    public MapRoomActivityController? Activity { get; set; }

    public bool IsHeld => World.First<PlayerCharacter>() is { IsAlive: true } hero
        && Vector3.Distance(hero.Object.Position with { Y = 0 }, Object.Position with { Y = 0 }) < Circle;

    /// <summary>Where the flame of a lamp post burns that stands there.</summary>
    public SceneObject Place(Vector2 post) => new()
    {
        Name = "Filling lamp",
        Position = new Vector3(post.X + 0.48f, Height, post.Y),
        Components = { this, _halo, _light, _wave },
        Children = { new SceneObject { Name = "Circle of light", Position = new Vector3(0, 0.03f - Height, 0), Components = { _rim } } },
    };

    /// <summary>Nobody holds it, and it tells so.</summary>
    public void Waver() => RunScreens.Get<InjuriesController>()?.ShowWord(Object, "combat/lamp_dims");

    /// <summary>Whoever its light reaches falls.</summary>
    public void Flare()
    {
        var creatures = World.All<EnemyCharacter>().FindAll(one => one.IsAlive);
        if (creatures.Count > 0)
            Run(IE_Flare(creatures));
        else
            Activity?.KillAllEnemies();
    }

    protected override void EachFrame()
    {
        _rim.Enabled = Activity is { IsFinished: false };
        if (Activity is not { IsRunning: true, LifetimeProgress.Value: var share })
            return;
        var isHeld = IsHeld;
        if (_wasHeld && !isHeld && World.First<PlayerCharacter>() is { IsAlive: true })
            Waver();
        _wasHeld = isHeld;
        var bright = isHeld ? 1 : Unheld;
        (_halo.Size, _light.Intensity) = (float.Lerp(Dim, Full, share * bright), 2 * share * bright);
        _rim.Color = Flame.Fade(isHeld ? 0.8f : 0.45f + 0.35f * MathF.Sin(5 * Clock.Time));
    }

    private IEnumerator IE_Flare(List<EnemyCharacter> creatures)
    {
        // the task is done: nothing strikes the hero while the light is on its way
        creatures.ForEach(one => WeaponCombatModule.DropAttacks(one.Controller));
        BaseProjectile.DestroyHostile();
        yield return Run(_wave.Spread(Reach, Speed, Fading, Strike));
        Activity?.KillAllEnemies();

        void Strike()
        {
            var left = 1 - _wave.Radius / Reach;
            (_halo.Size, _light.Intensity) = (float.Lerp(Full, Flaring, left), 2 + 6 * left);
            foreach (var one in creatures)
                if (one.Exists() && one.IsAlive && Vector3.Distance(one.Object.Position with { Y = 0 }, Object.Position with { Y = 0 }) < _wave.Radius)
                {
                    one.Controller.GetModule<BreakupCreatureModule>()?.BreakupCreatureCount = 0;
                    one.Controller.GetModule<AttributesModule>()?.Hits.Value = 0;
                }
        }
    }
}
