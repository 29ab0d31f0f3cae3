/*
 * Throws projectiles, aiming marks and burst effects into one dressed room and photographs them in
 * stages. Visit opens Room once and the stages share that scene: straight shots, then bombs and
 * meteors, then Mark, then Burst. Room puts a Workflow into the scene, and the container of that
 * Workflow supplies the factories for marks and bursts, so the room has to be open before Mark or
 * Burst is called. The pauses between stages decide which moment a picture catches.
 */
using Playing;
using Quendal.Abilities;
using Quendal.Content;
using Quendal.Core;
using Quendal.Data;

namespace Tour;

/// <summary>Everything that flies, marks and bursts, in a room of the mine.</summary>
internal sealed class Barrage : Stop
{
    /// <summary>
    /// The position in this list sets where a shot starts: eleven ids, 0.8 apart, fill x from -4 to
    /// 4. A twelfth would start at 4.8.
    /// </summary>
    private static readonly int[] Straight = [1, 2, 3, 4, 5, 11, 14, 15, 16, 18, 31];

    /// <summary>
    /// Looked up anew at each use, so it follows the current Workflow instance and nothing is kept
    /// from an earlier scene.
    /// </summary>
    private static DIContainer Scene => Workflow.Instance.DIContainer;

    public override void Visit(Guide guide)
    {
        guide.Open(Room);
        guide.Run(0.3f);

        for (var i = 0; i < Straight.Length; i++)
            Shoot(new ProjectileData { ProjectileGraphicsID = Straight[i], Speed = 8 }, new Vector3(-4 + i * 0.8f, 1, -5), Vector3.UnitZ);
        guide.Run(0.7f);
        guide.Picture("shots", 1280, 720);

        // The way drops by 1 and goes 5 forward, so a bomb thrown from height 1 at z -3 is aimed
        // at the floor at z 2.
        foreach (var (id, x) in ((int, float)[])[(12, -3), (13, -1)])
            Shoot(Landing(ProjectileType.Bomb, id, 6, 1.3f), new Vector3(x, 1, -3), new Vector3(0, -1, 5));
        // With no way to go, From and To are the same point: the spot on the floor that the meteor
        // is meant for.
        foreach (var (id, x) in ((int, float)[])[(17, -3.5f), (21, -1.2f), (22, 1.2f), (23, 3.5f)])
            Shoot(Landing(ProjectileType.Meteor, id, 12, 1), new Vector3(x, 0, -2), Vector3.Zero);
        guide.Run(0.68f);
        guide.Picture("falling", 1280, 720);
        guide.Run(1);

        Mark(guide);
        Burst(guide);
    }

    private static void Mark(Guide guide)
    {
        var marks = Scene.Get<TargetFactory>()!;
        // The angle also picks the range: the full circles of 360 get 1.4, the sector of 70 gets
        // 3.
        foreach (var (id, x, angle) in ((int, float, float)[])[(AimMarkers.Area, -3, 360), (AimMarkers.Area, 0, 70), (AimMarkers.Circle, 3, 360)])
            marks.CreateAreaTargetAsync(new Vector3(x, 0, -1), Quaternion.Identity, mark =>
            {
                (mark.Range, mark.Angle, mark.Progress) = (angle < 360 ? 3 : 1.4f, angle, 0.6f);
                mark.Show();
            }, id);
        marks.CreateProjectileTargetAsync(Vector3.Zero, Quaternion.Identity, mark =>
        {
            mark.SetLine([new Vector3(-4, 0, -4), new Vector3(1, 0, -3), new Vector3(4, 0, -4.5f)], 0.4f);
            mark.Show();
        }, AimMarkers.Line);
        guide.Run(0.1f);
        guide.Picture("marks", 1280, 720);
        // The marks go back to their pools here, because Burst goes on in the same scene and its
        // pictures should not show them.
        foreach (var mark in World.All<BaseTarget>())
            mark.ReturnToPool!();
    }

    private static void Burst(Guide guide)
    {
        // One running x spreads the effects: areas 2 apart, then hit effects 1.5 apart from -3.
        // The single effect at the end takes the place after the last hit effect.
        var x = -4f;
        foreach (var (id, _) in AreaEffects.All.GetItems<Template>())
        {
            var area = new AOEData { EffectID = id, Range = 2 };
            Scene.Get<AOEFactory>()!.CreateAOEAsync(area, new Vector3(x, 0, 1), Quaternion.Identity, effect => effect.ApplyAOE(area));
            x += 2;
        }

        x = -3;
        foreach (var (id, _) in HitEffects.All.GetItems<Template>())
        {
            Scene.Get<HitEffectFactory>()!.CreateAsync(id, new Vector3(x, 1, -4), Quaternion.Identity, null);
            x += 1.5f;
        }

        Scene.Get<VFXFactory>()!.CreateAsync(1, new Vector3(x, 1, -4), Quaternion.Identity, effect =>
        {
            effect.Show();
            effect.Play();
        });
        // Two moments of the same bursts, at 0.07 s and 0.27 s.
        guide.Run(0.07f);
        guide.Picture("bursts", 1280, 720);
        guide.Run(0.2f);
        guide.Picture("smoke", 1280, 720);
    }

    private static IEnumerable<SceneObject> Room()
    {
        Lighting.Current = Lighting.Dungeon;
        yield return SceneParts.Start(new Workflow { _automaticStart = true, _modelsComponents = RunEffects.Steps });
        yield return new SceneObject
        {
            Position = new Vector3(0, 16, -11.5f),
            Rotation = Turn.ByPitch(54),
            Components = { new Camera { FieldOfView = 32, Near = 3, Far = 60 } },
        };
        yield return DressedRoom.Build(7);
        yield return RunEffects.Shots;
    }

    private static ProjectileData Landing(ProjectileType type, int id, float speed, float range) =>
        new() { ProjectileType = type, ProjectileGraphicsID = id, Speed = speed, TargetAreaRange = range };

    /// <summary>
    /// The way is added to the start, so To is a point and not a direction: from (-4, 1, -5) with
    /// UnitZ it is (-4, 1, -4).
    /// </summary>
    private static void Shoot(ProjectileData data, Vector3 from, Vector3 way) =>
        ProjectileFactory.Instance.Create(
            data, new VolleyOrder { Hitter = new Nobody(), OnHit = (_, _) => { }, From = from, To = from + way, AttackRange = 20 });

    /// <summary>
    /// An order needs a hitter. This one refuses every target and deals 0 damage, so the shots are
    /// there only to be looked at.
    /// </summary>
    private sealed class Nobody : IHitter
    {
        public DamageType DamageType => DamageType.Physical;

        public bool CanHit(IHitable? hitable) => false;

        public void ComputeDamage(IDamageSource damageSource, out float damage, out bool isCritical, DamageType damageType, bool ignoreCritical = false) =>
            (damage, isCritical) = (0, false);

        public void HandleHit(IHitable target, Hit hit) { }
    }
}
