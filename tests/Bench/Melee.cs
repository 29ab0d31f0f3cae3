/*
 * Measures a staged fight in a scene of its own, first with creatures alone and then with 300
 * shots kept in the air. Run defines the scene, waits for its workflow to register the services,
 * and only then lets Fill create hero and creatures from that container. Frame steps the host and
 * calls Shoot, which replaces ended shots; the release callback enters new ones in the shared
 * list.
 */
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Content;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;
using Quendal.Meta;

namespace Bench;

/// <summary>Eighty creatures of all kinds against a hero who never dies, with everything they shoot and mark, and then with 300 shots among them.</summary>
internal sealed class Melee : Bench
{
    private const int Creatures = 80, Shots = 300;
    private const float Endless = 1e9f;

    private readonly Dice dice = new();
    private readonly List<Projectile> flying = [];

    public override string Name => "melee";

    public override void Run()
    {
        using var host = new TestHost();
        GameLayers.Set();
        // The floor measures 20 by 60 and the walls stand one unit beyond its edges, at 11 and 31.
        // Lengths of 22 and 62 let them meet at the corners, so no shot gets out between them.
        Scenes.Define("Melee", 900, () =>
        [
            SceneParts.Start(new Workflow
            {
                _automaticStart = true,
                _modelsComponents =
                    [new PrepareGameDesignDatabase(), new Register(), new PrepareProductService(), .. RunEffects.Steps, .. FighterFactories.Steps],
            }),
            RunEffects.Shots,
            new SceneObject { Components = { new Surface { Size = new Vector2(20, 60) } } },
            Wall(0, 31, 22), Wall(0, -31, 22), Wall(11, 0, 62), Wall(-11, 0, 62),
        ]);
        host.Load("Melee");
        // Fill takes factories and data from the container, which the workflow's steps have to
        // fill first.
        host.Until(() => Workflow.Instance.State == WorkflowState.Done);
        Ground.Rebuild();
        Fill(Workflow.Instance.DIContainer);
        new MapEventsModule().InvokeRoomPrepared();
        // These frames let the fight get going before it is timed.
        host.Step(500);
        Print("A frame of a fight with 80 creatures", $"{Best(() => host.Step(), 1000):N1} us");
        Print("Bytes allocated in it", $"{BytesPerRun(() => host.Step(), 1000)}");

        var bow = World.First<PlayerCharacter>()!.Controller.GetModule<RangedWeaponCombatModule>()!;
        // Both delegates are made once, outside Frame, so that the bytes counted for a frame hold
        // none made by the bench.
        Action<BaseProjectile, IHitable> strike = (shot, target) => bow.TryHit(shot, target);
        Action<Projectile> release = shot =>
        {
            shot.Release(12);
            flying.Add(shot);
        };
        // Fills the air with shots and lets their number settle before blows are counted.
        for (var i = 0; i < 500; i++)
            Frame();
        // Counting starts after the settling frames, and the sum is printed before the bytes are
        // measured, whose frames would add further blows.
        var struck = 0;
        foreach (var character in World.All<Character>())
            character.Controller.GetModule<HitableModule>()!.OnAnyHit += _ => struck++;
        Print("The same with 300 shots of the hero", $"{Best(Frame, 1000):N1} us");
        Print("Blows in a frame", $"{struck / 1050f:N1}");
        Print("Bytes allocated in it", $"{BytesPerRun(Frame, 1000)}");
        Print("Still alive", $"{World.All<Character>().Count(character => character.IsAlive)}");

        // Shooting belongs to the frame here, so replacing ended shots is part of both its time
        // and its bytes.
        void Frame()
        {
            host.Step();
            Shoot(bow, strike, release);
        }
    }

    /// <summary>Shots that end are shot anew, from anywhere.</summary>
    private void Shoot(IHitter bow, Action<BaseProjectile, IHitable> strike, Action<Projectile> release)
    {
        flying.RemoveAll(static shot => !shot.Object.ActiveInScene);
        // Fixed before the loop, since release adds to the list while it may still be running.
        for (var missing = Shots - flying.Count; missing > 0; missing--)
        {
            // The ranges stay inside the walls, which stand at 11 and 31, so no shot begins in
            // one.
            var from = new Vector3(dice.Float(-9, 9), 1, dice.Float(-28, 28));
            ProjectileFactory.Instance.CreateAsync(1, from, Turn.ByYaw(dice.Float(0, 360)), null, bow, strike, null, 1, 0, 0, release, null);
        }
    }

    /// <summary>Shots end at it.</summary>
    private static SceneObject Wall(float x, float z, float length) => new()
    {
        Layer = GameLayers.Wall,
        Position = new Vector3(x, 1, z),
        Components = { new BoxCollider { Size = x == 0 ? new Vector3(length, 3, 1) : new Vector3(1, 3, length) } },
    };

    private static void Fill(DIContainer scene)
    {
        var data = scene.Get<GameDesignDatabase>()!;
        scene.Get<HeroFactory>()!.CreateAsync(data.Heroes[1], data.Heroes[1].Skins[0], 0, [], Vector3.Zero, Quaternion.Identity, Strengthen);
        var kinds = data.Creatures.Values.Where(creature => creature is { Boss: false, IsTreasureGoblin: false }).ToArray();
        for (var i = 0; i < Creatures; i++)
        {
            // A grid of eight columns and ten rows: X runs from -7 to 7 in steps of 2, Z from -17
            // to 19 in steps of 4. Creature 10 gets (-3, 0, -13). No column lies on X 0, so none
            // stands on the hero at the origin.
            var place = new Vector3((i % 8 - 3.5f) * 2, 0, (i / 8 - 4.5f) * 4 + 1);
            scene.Get<CreatureFactory>()!.CreateAsync(kinds[i % kinds.Length], 0, GameDifficulty.Easy, i, place, Quaternion.Identity, Strengthen);
        }
    }

    /// <summary>
    /// Handed to both factories as their callback, so hero and creatures get the same health. The
    /// maximum goes first, so that the value never exceeds it.
    /// </summary>
    private static void Strengthen(Character character)
    {
        var health = character.Controller.GetModule<AttributesModule>()!.Hits;
        health.MaxValue = Endless;
        health.Value = Endless;
    }

    private sealed class Register : BaseWorkflowComponent
    {
        /// <summary>
        /// As an iterator it registers the service only when the workflow steps through it, not
        /// when it is called.
        /// </summary>
        public override System.Collections.IEnumerator IE_Execute()
        {
            Workflow.DIContainer.Set(new AdventureService(null, new RandomizeService([])));
            yield break;
        }
    }
}
