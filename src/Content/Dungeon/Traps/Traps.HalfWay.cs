using Quendal.Characters;
using Quendal.Core;
using Quendal.Dungeon;
using static Quendal.Content.TrapParts;

namespace Quendal.Content;

/// <summary>
/// What stands half way to a boss takes part in the fight there. It strikes where the hero has been, or where he can see it coming, and creatures that come
/// after him run into it: each is worth more to whoever leads them there than it costs him.
/// </summary>
internal static partial class Traps
{
    /// <summary>From one deed to the next, and until the first: the room has been looked at by then.</summary>
    private const float DeedPeriod = 8, FirstDeed = 2 * Grace;

    /// <summary>A little more than a plain trap: there is nothing else of the kind in the room.</summary>
    private const float DeedBlow = 1.2f;

    /// <summary>The tree of lanterns is ripe. Three of them fall, one after the other, each where the hero walks at that moment below its boughs.</summary>
    public static SceneObject LanternTree(Landmark landmark)
    {
        const int Fruits = 3;
        const float Rustling = 0.7f, Apart = 0.5f, Reach = 8.5f;
        var tree = Standing(landmark);
        var rustle = RoomSounds.Only(Sounds.TrapThorns, 0.8f);
        var fruits = Enumerable.Range(0, Fruits).Select(_ => Fruit()).ToList();
        var shake = new Timeline
        {
            Effects =
            [
                new CallEffect { Call = () => rustle.Play(0) },
                new ShakeEffect { Target = tree, By = new Vector3(0.12f, 0.03f, 0.05f), Length = Rustling + Fruits * Apart },
                .. fruits.Select((fruit, i) => new CallEffect { At = Rustling + i * Apart, Call = () => Drop(fruit.Place, fruit.Fall) }),
            ],
        };
        return Deed("combat/lantern_tree", landmark, shake, rustle, [tree, .. fruits.Select(fruit => Striker("Lantern tree", fruit.Place, fruit.Fall))]);

        void Drop(SceneObject place, Timeline fall)
        {
            if (World.First<PlayerCharacter>() is not { } hero || Vector2.Distance(new(hero.Object.Position.X, hero.Object.Position.Z), landmark.At) > Reach)
                return;
            place.Position = hero.Object.Position with { Y = 0 };
            fall.Play();
        }

        static (SceneObject Place, Timeline Fall) Fruit()
        {
            var circle = new StrikeCircle(1.4f);
            var fruit = new SceneObject { Name = "Fruit", Active = false, LocalScale = new Vector3(1.5f), Components = { new Model(PropModels.RipeLantern) } };
            Particles[] burst = [.. Bursts.Blast("#ffb84a", 0.8f), .. Bursts.Splinter("#ffc46a")];
            var crash = RoomSounds.Only(Sounds.BarrelBreak, 0.6f);
            var fall = Fall(fruit, circle, 1.1f, () => { }, burst);
            fall.Effects.AddRange([new CallEffect { At = 1.1f, Call = () => crash.Play(0) }, new SwitchEffect { At = 1.15f, Target = fruit, On = false }]);
            return (new SceneObject { Name = "Place", Components = { burst }, Children = { circle.Parts, fruit, FighterParts.Voice(crash) } }, fall);
        }
    }

    /// <summary>The crystal gathers light, and throws it out in rays. Between two of them it is dark, and safe; next time that is where they fall.</summary>
    public static SceneObject Geode(Landmark landmark)
    {
        const int Rays = 6;
        const float Warning = 1.5f, Harm = 0.35f, From = 2.6f, Reach = 6.4f, Width = 1.4f;
        var crystal = Standing(landmark);
        var glow = new Halo { Color = "#ffd27a00", Size = 5 };
        var hum = RoomSounds.Only(Sounds.Holy, 0.7f);
        var rays = Enumerable.Range(0, Rays).Select(_ => new StrikeLane(Width, Reach, "#ffe08a")).ToList();
        rays.ForEach(ray => ray.Object.Position = Vector3.UnitZ * From);
        var star = new SceneObject { Name = "Rays", Children = { rays.Select((ray, i) => Turned(Striker("Geode", ray.Object), i * 360f / Rays)) } };
        var flash = new Timeline
        {
            Effects =
            [
                new CallEffect { Call = Gather },
                new NumberEffect { Length = Warning, Curve = Curve.Straight, Set = share => glow.Color = glow.Color with { A = 0.8f * share } },
                new NumberEffect { Length = Warning, Curve = Curve.Straight, Set = share => rays.ForEach(ray => ray.Swell(share)) },
                new CallEffect { At = Warning, Call = () => rays.ForEach(ray => ray.Strike()) },
                new NumberEffect { At = Warning, Length = Harm, Set = share => rays.ForEach(ray => ray.Fade(share)) },
                new CallEffect { At = Warning + Harm, Call = Rest },
            ],
        };
        crystal.Children.Add(new SceneObject { Position = new Vector3(0, 2.6f, 0), Components = { glow } });
        return Deed("combat/geode", landmark, flash, hum, [crystal, star], Rest);

        static SceneObject Turned(SceneObject ray, float yaw)
        {
            ray.Rotation = Turn.ByYaw(yaw);
            return ray;
        }

        void Gather()
        {
            star.LocalRotation *= Turn.ByYaw(180f / Rays);
            hum.Play(0);
        }

        void Rest()
        {
            rays.ForEach(ray => ray.Rest());
            glow.Color = glow.Color with { A = 0 };
        }
    }

    /// <summary>What lived when the deep was a sea still has its breath. Its eyes follow the hero, and it breathes to where he was.</summary>
    public static SceneObject Leviathan(Landmark landmark)
    {
        const float Warning = 1.3f, Harm = 0.8f, Reach = 11, FromJaw = 1.2f;
        var bones = Standing(landmark);
        var (jaw, eyes) = (new SceneObject { Name = "Jaw", Position = HalfWayModels.LeviathanJaw }, new Halo { Color = "#58b8ff00", Size = 2.6f });
        jaw.Components.Add(eyes);
        bones.Children.Add(jaw);
        var growl = RoomSounds.Only(Sounds.BossRoar, 0.45f);
        var lane = new StrikeLane(2, Reach, "#8fe0ff");
        lane.Object.Position = Vector3.UnitZ * FromJaw;
        var breath = new SceneObject { Name = "Breath", Children = { lane.Object } };
        var breathe = new Timeline
        {
            Effects =
            [
                new CallEffect { Call = Aim },
                new ShakeEffect { Target = bones, By = new Vector3(0.04f, 0.05f, 0.04f), Length = Warning },
                new NumberEffect { Length = Warning, Curve = Curve.Straight, Set = Swell },
                new CallEffect { At = Warning, Call = lane.Strike },
                new NumberEffect { At = Warning, Length = Harm, Set = lane.Fade },
                new CallEffect { At = Warning + Harm, Call = Rest },
            ],
        };
        return Deed("combat/leviathan", landmark, breathe, growl, [bones, Striker("Leviathan", breath)], Rest);

        void Aim()
        {
            if (World.First<PlayerCharacter>() is not { } hero)
                return;
            breath.Position = jaw.Position with { Y = 0 };
            breath.Rotation = Turn.Along((hero.Object.Position - jaw.Position) with { Y = 0 });
            growl.Play(0);
        }

        void Swell(float share)
        {
            eyes.Color = eyes.Color with { A = 0.9f * share };
            lane.Swell(share);
        }

        void Rest()
        {
            lane.Rest();
            eyes.Color = eyes.Color with { A = 0 };
        }
    }

    /// <summary>Two wandering stars have left the rings of the clock, and circle it slowly. Whoever walks ahead of one leads the others into it.</summary>
    public static SceneObject Spheres(Landmark landmark)
    {
        const float Orbit = 4.2f, Speed = 2.2f;
        Planet[] spheres = [.. ((float[])[0, 180]).Select(from => new Planet("#ff2a1c", sparesCreatures: false) { Orbit = Orbit, From = from, Speed = Speed })];
        var tick = RoomSounds.Only(Sounds.LockTick);
        var round = new Timeline { Effects = [.. spheres.Select(sphere => new CallEffect { Call = sphere.Rise })] };
        return Deed("combat/wandering_stars", landmark, round, tick, [Standing(landmark), .. spheres.Select(Circling)], isOnce: true);

        static SceneObject Circling(Planet sphere)
        {
            var trap = Striker("Orrery", new SceneObject { Name = "Sphere", Components = { sphere }, Children = { sphere.Parts } });
            trap.Get<DeactivateTrapModule>()!._useAnimation = false;
            return trap;
        }
    }

    /// <summary>Its shadow would fall on water or into a chasm.</summary>
    private static SceneObject Standing(Landmark landmark) => new()
    {
        Name = landmark.Figure().Name,
        Rotation = Turn.ByYaw(landmark.Yaw),
        LocalScale = new Vector3(landmark.Size),
        Components = { new Model(landmark.Figure()) { CastsShadow = false } },
    };

    /// <summary>Whatever strikes is an entity of its own.</summary>
    private static SceneObject Striker(string name, SceneObject harmful, params Component[] more) =>
        Trap(name, Vector2.Zero, harmful, [Blow(isHarmless: false, DeedBlow), .. more]);

    /// <param name="words">The key of what tells of it before it begins.</param>
    /// <param name="parts">What stands there, and what strikes.</param>
    /// <param name="over">Puts out what is drawn in the world, and would not shrink as the room is won.</param>
    private static SceneObject Deed(
        string words, Landmark landmark, Timeline deed, SoundController sound, SceneObject[] parts, Action? over = null, bool isOnce = false)
    {
        var timer = new ActivateTrapModule
        {
            ActivateOnStart = true,
            ActivateOnStartDelay = FirstDeed,
            Reactivable = !isOnce,
            ReactivableAutomatic = !isOnce,
            ReactivationCooldown = DeedPeriod,
            OnTrapActivated = deed.Play,
            Words = words,
            SeeksHero = true,
        };
        var stop = new OnRoomCleared { Callback = (Action)deed.Stop + over };
        var driver = Trap(landmark.Figure().Name, Vector2.Zero, new SceneObject(), timer, deed, sound, sound._audioSource, stop);
        return new SceneObject { Name = "Half way", Position = new Vector3(landmark.At.X, 0, landmark.At.Y), Children = { driver, parts } };
    }
}
