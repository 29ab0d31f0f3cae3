/*
 * Measures a frame with 300 projectiles from the game's own factory between four walls. Run first
 * lets them creep, so that they stay in flight, and then repeats the measurement at speed 12,
 * where Frame steps the host and Shoot replaces those that have ended. The factory gets release as
 * a callback, which sets a shot off and enters it in flying, the list that Shoot counts.
 */
using Quendal.Abilities;
using Quendal.Content;
using Quendal.Core;

namespace Bench;

/// <summary>300 shots of the real game in a closed yard: in flight, and while each that ends at a wall is shot anew.</summary>
internal sealed class Barrage : Bench, IHitter
{
    private const int Shots = 300;

    private readonly Dice dice = new();
    private readonly List<Projectile> flying = [];
    private readonly Action<BaseProjectile, IHitable> ignore = static (_, _) => { };
    private readonly Action<Projectile> release;
    private float speed;

    /// <summary>
    /// The callback reads speed when it runs, not when it is made, so one delegate serves both the
    /// slow and the fast shots.
    /// </summary>
    public Barrage() => release = shot =>
    {
        shot.Release(speed);
        flying.Add(shot);
    };

    public override string Name => "shots";

    public DamageType DamageType => DamageType.Physical;

    public override void Run()
    {
        using var host = new TestHost();
        World.Add(RunEffects.Shots);
        foreach (var side in (float[])[-10, 10])
        {
            World.Add(Wall(new Vector3(side, 1, 0), new Vector3(0.5f, 2, 20)));
            World.Add(Wall(new Vector3(0, 1, side), new Vector3(20, 2, 0.5f)));
        }

        speed = 0.001f;
        Shoot();
        Print("A frame with 300 shots in flight", $"{Best(() => host.Step(), 2000):N1} us");
        Print("Bytes allocated in it", $"{BytesPerRun(() => host.Step(), 500)}");

        // The list still holds these shots afterwards; the next Shoot drops the ones that are no
        // longer active and fills up again.
        flying.ForEach(static shot => shot.DestroyProjectile(false, false));
        speed = 12;
        // Not measured: the new shots all start together, and these frames leave that start
        // behind.
        for (var i = 0; i < 1000; i++)
            Frame();
        var shots = 0;
        Print("While those that end are shot anew", $"{Best(() => shots += Frame(), 2000):N1} us");
        // Best calls the work 50 times to warm up and 2,000 times for the measurement, and all of
        // these calls add to shots, hence 2,050.
        Print("Shots in a frame", $"{shots / 2050f:N1}");
        Print("Bytes allocated in it", $"{BytesPerRun(() => Frame(), 500)}");

        int Frame()
        {
            host.Step();
            return Shoot();
        }
    }

    public bool CanHit(IHitable? hitable) => true;

    public void ComputeDamage(IDamageSource damageSource, out float damage, out bool isCritical, DamageType damageType, bool ignoreCritical = false) =>
        (damage, isCritical) = (1, false);

    public void HandleHit(IHitable target, Hit hit) { }

    /// <summary>Until there are 300 again.</summary>
    private int Shoot()
    {
        flying.RemoveAll(static shot => !shot.Object.ActiveInScene);
        var missing = Shots - flying.Count;
        for (var i = 0; i < missing; i++)
        {
            // Starts stay 1.75 m clear of the walls, whose inner faces are at 10 - 0.25 = 9.75.
            var from = new Vector3(dice.Float(-8, 8), 1, dice.Float(-8, 8));
            ProjectileFactory.Instance.CreateAsync(1, from, Turn.ByYaw(dice.Float(0, 360)), null, this, ignore, null, 1, 0, 0, release, null);
        }
        return missing;
    }

    private static SceneObject Wall(Vector3 at, Vector3 size) =>
        new() { Layer = GameLayers.Wall, Position = at, Components = { new BoxCollider { Size = size } } };
}
