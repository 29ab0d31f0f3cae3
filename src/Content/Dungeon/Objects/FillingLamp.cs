using System.Collections;
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Dungeon;
using Quendal.UI;

namespace Quendal.Content;

/// <summary>The lamp that the hero holds: it fills while he holds out. Once it is full, its light runs out over all that came for it.</summary>
internal sealed class FillingLamp : Component
{
    /// <summary>Metres a second, how far it runs, to everybody in the room within a good half second, and over how many metres it fades.</summary>
    private const float Speed = 24, Reach = 15, Fading = 5;

    /// <summary>The radius of its halo in metres: empty, full, and as it flares.</summary>
    private const float Dim = 0.8f, Full = 2.6f, Flaring = 7;

    private static readonly Color Flame = "#ffc46a";

    private readonly Halo _halo = new() { Color = Flame.Fade(0.6f), Size = Dim, Pulse = 0.05f };
    private readonly Light _light = new() { Color = Flame, Range = 12, Intensity = 0 };
    private readonly GroundWave _wave = new();

    /// <summary>The task that fills it.</summary>
    public MapRoomActivityController? Activity { get; set; }

    /// <summary>Where the flame of a lamp post burns that stands there.</summary>
    public SceneObject Place(Vector2 post) =>
        new() { Name = "Filling lamp", Position = new Vector3(post.X + 0.48f, 1.55f, post.Y), Components = { this, _halo, _light, _wave } };

    /// <summary>Nobody holds it: it tells that it has lost some of its light.</summary>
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
        if (Activity is { IsRunning: true, LifetimeProgress.Value: var share })
            (_halo.Size, _light.Intensity) = (float.Lerp(Dim, Full, share), 2 * share);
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
