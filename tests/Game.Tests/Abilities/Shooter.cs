/*
 * Sets up an arena with a hero who carries a bow, so that tests can fire projectiles and read what
 * comes of them. The constructor fills the projectile factory's storage and registers the effect,
 * blast and target factories before the hero enters. Shoot makes and releases one projectile of a
 * chosen type, while Volley lets the factory turn a design record into shots. Both hand over Note
 * as the hit callback, which fills Hits. A test shoots, lets frames pass with Wait, then reads
 * Hits, Bursts or Blasts.
 */
using Game.Tests.Characters;
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Content;
using Quendal.Core;
using Quendal.Data;

namespace Game.Tests.Abilities;

/// <summary>A hero in an arena who shoots along +z, and notes whom he hits and what his shots leave behind.</summary>
internal sealed class Shooter : IDisposable
{
    private readonly Arena _arena = new();

    /// <summary>He shoots with the first bow among the modules; without one he gets a plain one.</summary>
    public Shooter(params BaseModule[] modules)
    {
        Factory = ProjectileFactory.Instance;
        Factory._projectiles = new SceneObjectStorage
        {
            [1] = Thing("Shot", () => [new SphereCollider { IsTrigger = true, Swept = true, Radius = 0.1f }, new SoundSource(), new Trail()]),
        };
        var effects = World.Add(new SceneObject());
        var services = Workflow.Instance.DIContainer;
        services.Set(new HitEffectFactory(new SceneObjectStorage { [0] = Thing("Spark", () => [new BaseHitEffect()]) }, effects));
        services.Set(new AOEFactory(new SceneObjectStorage { [0] = Thing("Blast", () => [new BaseAOE { _areaTargetID = 0 }]) }, effects));
        services.Set(new TargetFactory(new SceneObjectStorage
        {
            [0] = Thing("Mark", Circle),
            [3] = Thing("Own mark", Circle),
            [1] = Thing("Line", Line),
            [AimMarkers.Shot] = Thing("Way", Line),
        }));

        // Equal minimum and maximum damage leave no spread between them, so tests can expect exact
        // numbers.
        Weapon = modules.OfType<RangedWeaponCombatModule>().FirstOrDefault() ?? new RangedWeaponCombatModule();
        (Weapon._areaTargetsMask, Weapon.DamageMin, Weapon.DamageMax) = (Layers.All, 10, 10);
        // Only bows that were passed in are told to ignore the player's layer; the plain fallback
        // bow is not in this list and keeps its own setting.
        foreach (var bow in modules.OfType<RangedWeaponCombatModule>())
            bow._ignoredLayers = [GameLayers.Player];
        // The weapon goes in first and is filtered out of the rest, so the hero does not get it
        // twice.
        Hero = Arena.Hero(100, [Weapon, .. modules.Where(module => module != Weapon)]);
        (Hero.Object.Position, Hero.Object.Layer) = (new Vector3(0, 0, -5), GameLayers.Player);
    }

    public RangedWeaponCombatModule Weapon { get; }

    public PlayerCharacter Hero { get; }

    public ProjectileFactory Factory { get; }

    /// <summary>Whom the shots hit, with the damage coefficient of each blow.</summary>
    public List<(IHitable Target, float Coefficient)> Hits { get; } = [];

    /// <summary>Counts finished effects too.</summary>
    public static int Bursts => World.All<BaseHitEffect>(inactiveToo: true).Count();

    /// <summary>Finished ones count too, and those made ahead that nothing has set off do not.</summary>
    public static int Blasts => World.All<BaseAOE>(inactiveToo: true).Count(blast => blast.Hitter is not null);

    public static IEnumerable<BaseAreaTarget> Marks => World.All<BaseAreaTarget>();

    public void Wait(float seconds) => _arena.Wait(seconds);

    public void ClearRoom() => _arena.Map.InvokeRoomCleared();

    /// <summary>
    /// Makes one projectile and releases it. The creation is not awaited, so it has to call back
    /// before CreateAsync returns, or shot is still null when it is used. The set action runs
    /// between creation and release, so its changes are in place before the shot flies.
    /// </summary>
    public T Shoot<T>(float speed = 10, int hits = 1, int bounces = 0, int ricochets = 0, Action<T>? set = null) where T : BaseProjectile, new()
    {
        T? shot = null;
        Factory.CreateAsync<T>(1, Vector3.UnitY, Quaternion.Identity, null, Weapon, Note, null, hits, bounces, ricochets, made => shot = made, Hero);
        set?.Invoke(shot!);
        shot!.Release(speed);
        return shot;
    }

    /// <summary>Everything that the design record describes, towards +z.</summary>
    public List<BaseProjectile> Volley(ProjectileData data, Func<VolleyOrder, VolleyOrder>? change = null)
    {
        // Template 1 is the one that the storage holds, whatever graphics the record named.
        data.ProjectileGraphicsID = 1;
        var order = new VolleyOrder { Hitter = Weapon, OnHit = Note, From = Vector3.UnitY, To = new Vector3(0, 1, 5) };
        // Shots already in the world are noted first, so a second volley does not return those of
        // the first.
        var before = World.All<BaseProjectile>().ToHashSet();
        Factory.Create(data, change?.Invoke(order) ?? order);
        return [.. World.All<BaseProjectile>().Where(shot => !before.Contains(shot))];
    }

    public static SceneObject Wall(float z, int layer) =>
        World.Add(new SceneObject { Layer = layer, Position = new Vector3(0, 1, z), Components = { new BoxCollider { Size = new Vector3(9, 2, 0.2f) } } });

    public void Dispose() => _arena.Dispose();

    /// <summary>
    /// Takes a function instead of finished components, so that each object built from the template
    /// gets its own.
    /// </summary>
    private static Template Thing(string name, Func<Component[]> parts) => new(name, () => new SceneObject { Components = { parts() } });

    private static Component[] Circle() => [new CircleAreaTarget()];

    /// <summary>
    /// The same polyline is both the target's renderer and a component of the object, so what the
    /// target draws is what the object carries.
    /// </summary>
    private static Component[] Line()
    {
        var line = new Polyline();
        return [new ProjectileTarget { _lineRenderer = line }, line];
    }

    private void Note(BaseProjectile shot, IHitable target) => Hits.Add((target, shot.DamageCoeff));
}
