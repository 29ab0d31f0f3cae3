using Quendal.Abilities;
using Quendal.Core;
using Quendal.Dungeon;

namespace Quendal.Content;

/// <summary>
/// What strikes a whole circle, by the numbers of the design sheets. The mark on the ground and the warning come first, the burst with the blow.
/// </summary>
internal static class AreaEffects
{
    /// <summary>Long enough for the slowest fuse and its smoke.</summary>
    private const float Lifetime = 2.5f;

    /// <summary>Seconds for which the floor burns where somebody has run with fire.</summary>
    private const float BurningTime = 2.2f;

    /// <summary>Seconds for which it glows where Mother Drill has bored through it.</summary>
    private const float RockGlows = 3.2f;

    /// <summary>How much fire is seen in a torn floor that burns. One that hurts nobody any more is dark.</summary>
    private const float Ember = 0.7f;

    /// <summary>How much the picture is shaken as something heavy comes down.</summary>
    private const float HeavyFall = 1.3f;

    public static readonly SceneObjectStorage All = new()
    {
        [0] = Area("Blast", Sounds.Explosion, () => [Bursts.Billow("#17121a80", 9, 2), .. Bursts.Blast("#ff8a1e", 2), Bursts.Wave("#ffd08a", 2)],
            bystanders: Layers.Of(GameLayers.Creature)),
        [1] = Area("Spore puff", Sounds.Poison, () => [.. Bursts.Fumes("#97e346", 1.3f), Bursts.Wave("#c8ff6a", 1.6f)]),
        [3] = Area("Living flame", Sounds.Fire, () => [.. Bursts.Flames("#ffb04a", 48), Bursts.Wave("#ff9a3c", 2)], warns: false, fills: true),
        [4] = Area("Corpse burst", Sounds.Dark, () => [.. Bursts.Splinter("#e8e0d0"), .. Bursts.Fumes("#8a4ac0"), Bursts.Wave("#b04aff", 1.8f)]),
        [5] = Area("Cinder pit", Sounds.MeteorHit, () => [.. Bursts.Blaze(), Bursts.Wave("#ff9a4a", 1.5f)], fills: true),
        [6] = Area("Fallen rubble", Sounds.MeteorHit, () => [Bursts.Chips(14, 1.4f), .. Bursts.Dust("#cdbcc9"), Bursts.Wave("#e8d8c8", 1.4f)]),
        [7] = Area("Splash", Sounds.Splash, () => [.. Bursts.Splash(), Bursts.Wave("#c8f0ff", 2)]),
        [8] = Area("Gate bars", Sounds.TrapSpikes, () => [Bursts.Chips(6), .. Bursts.Dust("#cdbca0")], warns: false,
            thing: new(() => PropModels.GateBars, From: -2, Seconds: 0.07f)),
        [9] = Area("Roots", Sounds.TrapThorns, () => [Bursts.Chips(6), .. Bursts.Dust("#b8a0c0")], warns: false,
            thing: new(() => PropModels.Roots, From: -1.6f, Seconds: 0.09f)),
        [10] = Area("Weight", Sounds.Explosion, () => [Bursts.DustRing(), Bursts.Chips(10, 1.3f), Bursts.Wave("#ffe0a0", 3)],
            thing: new(() => PropModels.Weight, From: 11, Seconds: 0.3f, Stays: 0.05f)),
        [11] = Area("Embers", Sounds.Fire, () => Bursts.BurningFloor(BurningTime), warns: false, burnsFor: BurningTime, floor: Burning),
        [12] = Area("Dish", Sounds.DishCrash, Shards, warns: false, thing: new(() => PropModels.Dish, From: 11, Seconds: 0.3f), jolt: HeavyFall),
        [13] = Area("Open rock", Sounds.Fire, () => Bursts.BurningFloor(RockGlows),
            warns: false, burnsFor: RockGlows, mark: AimMarkers.Cracked, isTorn: true, floor: Molten),
        [14] = Area("Hunting flame", Sounds.Fire, () => [.. Bursts.Flames("#ffc04a", 12)], warns: false),
        [15] = Area("Drill", Sounds.MeteorHit, () => [Bursts.Chips(18, 1.6f), .. Bursts.Dust("#aab6cc"), Bursts.Wave("#ffc878", 2)],
            thing: new(() => CreatureModels.DrillTip, From: -2.2f, Seconds: 0.55f, Spins: 900), mark: AimMarkers.Cracked),
        [16] = Area("Torn floor", Sounds.TrapRubble, () => [Bursts.Chips(7, 1.2f), .. Bursts.Dust("#aab6cc")], warns: false),
        [17] = Area("Course", Sounds.HitShield, () => [Bursts.Chips(4), Bursts.Wave("#c8e8ff", 1.2f)], warns: false),
        [18] = Area("Free seat", Sounds.HitShield, () => [], warns: false, mark: AimMarkers.Seat),
        [19] = Area("Slice of cake", Sounds.DishCrash, () => [], warns: false, thing: new(() => PropModels.CakeSlice, From: 9, Seconds: 0.25f),
            mark: AimMarkers.Slice, jolt: HeavyFall),
        [20] = Area("Toll", Sounds.Toll, () => [Bursts.DustRing(), Bursts.Wave("#ffe9a8", 2.4f), Bursts.Wave("#8fd0ff", 1.5f)], warns: false),
        [27] = Area("Seen", Sounds.Seen, () => [Bursts.Wave("#f4fbff", 2.2f), .. Bursts.Spark("#e8f6ff")], warns: false),
        [28] = Area("Snap", Sounds.Bite, () => [.. Bursts.Splash(), Bursts.Wave("#c8f0ff", 2)]),
        [29] = Area("Sung bar", Sounds.Verse, () => [Bursts.Wave("#e0b0ff", 1.5f), .. Bursts.Spark("#ffe08a")], warns: false),
        [21] = Area("Glowing dust", Sounds.Fire, () => Bursts.BurningFloor(BurningTime), warns: false, fills: true,
            burnsFor: BurningTime, floor: Burning),
        [23] = Area("Burning tart", Sounds.Fire, () => [.. Bursts.Flames("#d07aff", 26), .. Bursts.Splinter("#f0c888"), Bursts.Wave("#ffa0d0", 2)],
            bystanders: Layers.Of(GameLayers.Creature)),
        [22] = Area("Hollow", Sounds.TrapRubble, () => [Bursts.Chips(20, 1.7f), .. Bursts.Dust("#b8a0c0"), Bursts.Wave("#d8b0ff", 3.4f)],
            thing: new(() => PropModels.Roots, From: -2.4f, Seconds: 0.12f), isTorn: true),
    };

    /// <param name="fills">Its particles appear in the whole circle.</param>
    /// <param name="thing">What strikes, if that can be seen.</param>
    /// <param name="bystanders">Who is struck besides those that it is meant for.</param>
    /// <param name="burnsFor">Seconds for which it stays and strikes again.</param>
    /// <param name="mark">What shows the circle first.</param>
    /// <param name="isTorn">The floor is open meanwhile.</param>
    /// <param name="floor">What it looks like meanwhile.</param>
    /// <param name="jolt">How much the picture is shaken.</param>
    private static Template Area(
        string name, SoundEffect strike, Func<Particles[]> look, bool warns = true, bool fills = false, StrikingThing? thing = null,
        Layers? bystanders = null, float burnsFor = 0, int mark = AimMarkers.Circle, bool isTorn = false, Func<SceneObject>? floor = null,
        float jolt = 0) => new(name, () =>
    {
        var particles = look();
        var rates = Array.ConvertAll(particles, part => part.Rate);
        foreach (var part in particles)
            part.PlaysAtOnce = false;
        var voice = new SoundSource { Output = Mixer.Main.Sound, InScene = true };
        var sounds = new SoundController
        {
            _audioSource = voice,
            _sounds = [new(new AudioClipSettings(warns ? Sounds.Warn : null)), new(new AudioClipSettings(strike))],
        };
        var area = new BaseAOE
        {
            _areaTargetID = mark,
            _bystanders = bystanders,
            SoundController = sounds,
            _burnsFor = burnsFor,
            TimeToDestroy = Lifetime + burnsFor,
        };
        area.Struck = Strike;
        var place = new SceneObject
        {
            Components = { area, sounds, voice },
            Children = { new SceneObject { LocalPosition = new Vector3(0, 0.6f, 0), Components = { particles } } },
        };
        thing?.Stand(place, area);
        if (isTorn)
        {
            var cracks = new Cracks { Heat = () => burnsFor > 0 ? Ember : 0 };
            Open(new SceneObject { Name = "Gap", Components = { cracks } }, place, area, burnsFor > 0 ? burnsFor : Lifetime);
        }

        if (floor is not null)
            Open(floor(), place, area, burnsFor);
        return place;

        void Strike()
        {
            sounds.Play(1);
            if (jolt > 0 && CameraShake.IsCreated)
                CameraShake.Instance.Shake(jolt);
            foreach (var (i, part) in particles.Index())
            {
                if (fills && !part.Flat)
                    (part.Radius, part.Rate) = (area.Range, rates[i] * Math.Max(1, area.Range * area.Range));
                part.Play();
            }
        }
    });

    /// <summary>Of china, with the dust that it drives off the floor.</summary>
    private static Particles[] Shards() =>
        [Bursts.Splinter("#f6f2ff")[0], Bursts.Billow("#d8d0e8", 3, 1), Bursts.Wave("#e8f0ff", 1.7f)];

    /// <summary>Scorched, and without an edge: rings are only where a blow is still to come.</summary>
    private static SceneObject Burning() => new()
    {
        Name = "Char",
        Components =
        {
            new GroundMark { Shape = EffectShape.Blob, Color = "#120608f0", Radius = 1.3f, Order = 1 },
            new GroundMark { Shape = EffectShape.Blob, Color = "#ff6a1470", Radius = 0.8f, Add = 0.7f, Order = 2 },
        },
    };

    /// <summary>In the red of what hurts, for as long as it does: cracks alone look cold.</summary>
    private static SceneObject Molten() => new()
    {
        Name = "Molten",
        Components =
        {
            new GroundMark { Shape = EffectShape.Disc, Color = "#e8180ea0", Radius = 1.05f, Add = 0.2f, Order = 1 },
            new GroundMark { Shape = EffectShape.Blob, Color = "#ff7a1480", Radius = 0.9f, Add = 0.7f, Order = 2 },
        },
    };

    /// <summary>What is seen of the floor there for so many seconds.</summary>
    private static void Open(SceneObject gap, SceneObject place, BaseAOE blow, float seconds)
    {
        gap.Active = false;
        var closing = new Timeline { Effects = { new SwitchEffect { Target = gap, At = seconds, On = false } } };
        place.Children.Add(gap);
        place.Components.Add(closing);
        blow.Struck += () =>
        {
            gap.LocalScale = new Vector3(blow.Range);
            gap.Active = true;
            closing.Play();
        };
    }
}
