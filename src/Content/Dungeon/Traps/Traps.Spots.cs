/*
 * Builds the traps that hit one spot, each joined by Trap from a visible body, a timer and a blow,
 * and all but the blade with a timeline. The timer, periodic through Every or set off by the hero
 * through SetOffBy, plays the timeline, which warns first and then strikes. Bed serves what rises
 * from the floor and Fall what drops from above. Luring comes last, because it looks up parts that
 * the finished trap must already hold.
 */
using Quendal.Abilities;
using Quendal.Data;
using Quendal.Dungeon;
using static Quendal.Content.TrapParts;

namespace Quendal.Content;

/// <summary>Traps that strike where they lie.</summary>
internal static partial class Traps
{
    /// <summary>
    /// The 0.6 handed to Luring repeats the warning time inside Bed; change both together.
    /// </summary>
    private static SceneObject Spikes(Vector2 at, bool isLate, bool isHarmless) =>
        Luring(Bed("Spike trap", new SpikeBed(1.4f, isHarmless: isHarmless), Sounds.TrapSpikes, at, Every(2, isLate), Blow(isHarmless)), 0.6f, isHarmless);

    /// <summary>Where they do no harm they begin at once, so that whoever has never met a trap sees them strike before he gets there.</summary>
    private static SceneObject Thorns(Vector2 at, bool isLate, bool isHarmless)
    {
        var bed = new SpikeBed(1.6f, PropModels.Thorns, isHarmless, isRound: true);
        // No lure is added here, as In wraps the result in ForBoss or Luring, depending on whether
        // the plan has a boss.
        var trap = Bed("Thorns", bed, Sounds.TrapThorns, at, Every(2, isLate, grace: isHarmless ? 0 : Grace), Blow(isHarmless));
        trap.Components.Add(new Snare { Closed = bed.Hold });
        return trap;
    }

    /// <summary>Lies still until the hero steps on it; he has the warning's time to step off again.</summary>
    private static SceneObject Spring(Vector2 at, bool isHarmless)
    {
        const float Rest = 2;
        // Reactivable lets it strike again after two seconds of rest; the hanging lamp leaves it
        // out and falls only once.
        var timer = new ActivateTrapModule { Reactivable = true, ReactivationCooldown = Rest };
        var trap = Bed("Spring trap", new SpikeBed(1.4f, isHarmless: isHarmless), Sounds.TrapSpikes, at, timer, Blow(isHarmless));
        trap.Children.Add(SetOffBy(new BoxCollider { Size = new Vector3(0.7f, 2, 0.7f) }, timer));
        return trap;
    }

    /// <summary>Where the hero sets a trap off by being there, once the room has been safe for its first moment.</summary>
    private static SceneObject SetOffBy(Collider place, ActivateTrapModule trap)
    {
        place.IsTrigger = true;
        // Staying counts as well as entering, so a hero who already stands there when the Grace
        // ends sets the trap off without stepping away first.
        var region = new ActivateTrapsRegion
        {
            _traps = [trap],
            _validDetectedTags = [Tags.Player],
            _detectStayState = true,
            _detectStayStateInterval = 0.2f,
            _ignoreDetectionTime = Grace,
        };
        return new SceneObject { Name = "Plate", Components = { place, new ActivateTrapTriggerModule(), region } };
    }

    /// <summary>Creatures run into it, as long as it does any harm.</summary>
    private static SceneObject Luring(SceneObject trap, float warning, bool isHarmless = false)
    {
        if (isHarmless)
            return trap;
        // The trap must already carry a Hazard, a Timeline and an ActivateTrapModule; Blade, which
        // has no Timeline, could not be passed.
        var (lure, timer) = (new Lure { Hazard = trap.Get<Hazard>()!, Warning = warning, Strike = trap.Get<Timeline>()! }, trap.Get<ActivateTrapModule>()!);
        timer.HasToWait = () => !lure.IsTaken;
        // Added, not assigned: the handler that plays the strike, as set in Bed, has to stay.
        timer.OnTrapActivated += lure.Hasten;
        trap.Components.Add(lure);
        return trap;
    }

    /// <summary>Whoever it has struck goes round it.</summary>
    private static Hazard Place(float radius)
    {
        const float Body = 0.35f;
        return new Hazard { Radius = radius + Body };
    }

    private static SceneObject Bed(string name, SpikeBed bed, SoundClip clip, Vector2 at, ActivateTrapModule timer, TrapCombatModule blow)
    {
        var sound = RoomSounds.Only(clip, 0.45f);
        Action clash = () => sound.Play(0);
        // Warning and strike take 0.6 + 0.4 = 1 second, which fits in the 2 seconds that Spikes,
        // Thorns and Spring leave between activations.
        var strike = Strike(bed.Warn, 0.6f, bed.Strike + clash, 0.4f, bed.Rest);
        // The assignment replaces whatever handler the timer had, so Luring can add its own only
        // after Bed has run.
        timer.OnTrapActivated = strike.Play;
        return Trap(name, at, bed.Object, timer, blow, strike, sound, sound._audioSource, Place(0.7f));
    }

    /// <summary>A place in the mine that is marked with chalk. Dust trickles down, and the stones come after it.</summary>
    private static SceneObject LooseRoof(Vector2 at, bool isLate, TrapCombatModule blow)
    {
        const float WarningTime = 1, Height = 3.4f;
        var circle = new StrikeCircle(1.2f);
        var stones = new SceneObject { Name = "Stones", Active = false, Components = { new Model(PropModels.FallenStones) } };
        var dust = Trickle(WarningTime, "#d8c4a0", Height, rate: 34);
        Particles[] crash = [Bursts.Chips(14, 1.4f), .. Bursts.Dust("#cdbca0")];
        var sound = RoomSounds.Only(Sounds.TrapRubble, 0.6f);
        Action rumble = () => sound.Play(0);
        var strike = Fall(stones, circle, WarningTime, dust.Play + rumble, crash);
        // The stones land at 1 second, lie until 2, sink a metre and vanish at 2.6, which leaves
        // 0.6 seconds of the period of 3.2. The move in Fall then starts them from the top again.
        strike.Effects.AddRange(
        [
            new MoveEffect { At = WarningTime + 1, Target = stones, From = Vector3.Zero, To = -Vector3.UnitY, Length = 0.6f },
            new SwitchEffect { At = WarningTime + 1.6f, Target = stones, On = false },
        ]);
        var roof = new SceneObject
        {
            Name = "Roof",
            Components = { crash },
            Children = { circle.Parts, stones, new SceneObject { Position = Vector3.UnitY * Height, Components = { dust } } },
        };
        return Luring(Trap("Loose roof", at, roof, Every(3.2f, isLate, strike.Play), blow, strike, sound, sound._audioSource, Place(1.2f)), WarningTime);
    }

    /// <summary>
    /// A lamp that hangs by its last link, so high that only its light is seen, swaying on the floor. It falls once, and lies there; creatures that are after
    /// the hero can be led below it.
    /// </summary>
    private static SceneObject HangingLamp(Vector2 at, TrapCombatModule blow)
    {
        const float Radius = 1.4f;
        var circle = new StrikeCircle(Radius);
        var lamp = new SceneObject { Name = "Lamp", Active = false, Components = { new Model(PropModels.FallenLamp) } };
        var sway = new SceneObject
        {
            Name = "Light",
            Components = { new Spin { Speed = new Vector3(0, 70, 0) } },
            Children = { new SceneObject { Position = Vector3.UnitX * 0.22f, Components = { LampLight(2.4f, "#ff9a3c58"), LampLight(1.3f, "#ffb85a48") } } },
        };
        Particles[] crash = [.. Bursts.Spark("#ffb84a"), .. Bursts.Splinter("#c8a060")];
        var (chain, glass) = (RoomSounds.Only(Sounds.LockTick, 0.8f), RoomSounds.Only(Sounds.BarrelBreak, 0.7f));
        var strike = Fall(lamp, circle, 0.9f, () => chain.Play(0), crash);
        // The 0.9 here and in the next effect is the warning given to Fall, and so the moment of
        // landing: the glass breaks and the light goes out as the lamp hits the floor. All three
        // must agree.
        strike.Effects.Add(new CallEffect { At = 0.9f, Call = () => glass.Play(0) });
        strike.Effects.Add(new SwitchEffect { At = 0.9f, Target = sway, On = false });
        var timer = new ActivateTrapModule { OnTrapActivated = strike.Play };
        var harmful = new SceneObject { Name = "Below it", Components = { crash }, Children = { circle.Parts, sway } };
        var trap = Trap("Hanging lamp", at, harmful, timer, blow, strike);
        // The plate reaches 0.6 and the circle 1.4, so a hero who sets it off at the plate's rim
        // has 0.9 seconds to cover the other 0.8.
        trap.Children.Add([lamp, FighterParts.Voice(chain), FighterParts.Voice(glass), SetOffBy(new SphereCollider { Radius = 0.6f }, timer)]);
        return trap;
    }

    private static GroundMark LampLight(float radius, Color colour) => new() { Shape = EffectShape.Glow, Color = colour, Radius = radius, Add = 1 };

    /// <summary>One activation: what hangs out of sight comes down as the circle is full.</summary>
    private static Timeline Fall(SceneObject thing, StrikeCircle circle, float warning, Action gather, Particles[] crash)
    {
        const float Time = 0.25f, Height = 7;
        // Otherwise the particles would burst as soon as they are in the scene, and not at the
        // landing.
        foreach (var part in crash)
            part.PlaysAtOnce = false;
        var strike = circle.Strike(warning, gather, 0.3f, () => Array.ForEach(crash, part => part.Play()));
        // The thing appears and starts down 0.25 seconds before the warning ends, so that it lands
        // just as the circle strikes: with a warning of 0.9, it falls from 0.65 to 0.9. The
        // warning must not be shorter than 0.25.
        strike.Effects.Add(new SwitchEffect { At = warning - Time, Target = thing });
        strike.Effects.Add(new MoveEffect { At = warning - Time, Target = thing, From = Vector3.UnitY * Height, To = Vector3.Zero, Length = Time });
        return strike;
    }

    /// <summary>It breathes all the time, so that everybody sees what it is.</summary>
    private static SceneObject SteamVent(Vector2 at, bool isLate, TrapCombatModule blow)
    {
        const float WarningTime = 0.8f, HarmTime = 1.2f, Breath = 2;
        // The jet stops blowing 0.25 seconds before the harm ends, as its last puffs still live
        // for 0.45 to 0.7 seconds.
        var (circle, wisps, jet) = (new StrikeCircle(1.1f), Steam(WarningTime, 12, Vector3.UnitY, 1.4f), Steam(HarmTime - 0.25f, 55, Vector3.UnitY, 5));
        var breath = Steam(Breath, 5, Vector3.UnitY, 0.9f);
        (breath.PlaysAtOnce, breath.Loop) = (true, true);
        var sound = RoomSounds.Only(Sounds.TrapSteam, 0.55f);
        Action whistle = () => sound.Play(0);
        var strike = circle.Strike(WarningTime, wisps.Play + whistle, HarmTime, jet.Play);
        // This changes the caller's object, so each vent needs a blow of its own, as In gives it.
        blow.DamageType = DamageType.Fire;
        var steam = new SceneObject { Name = "Steam", Components = { breath, wisps, jet }, Children = { circle.Parts } };
        return Luring(Trap("Steam vent", at, steam, Every(3.5f, isLate, strike.Play), blow, strike, sound, sound._audioSource, Place(1.1f)), WarningTime);
    }

    private static Particles Steam(float seconds, float rate, Vector3 way, float speed) => new()
    {
        PlaysAtOnce = false,
        Duration = seconds,
        Rate = rate,
        Radius = 0.25f,
        Shape = EffectShape.Puff,
        Direction = way,
        Spread = 0.16f,
        Speed = (0.6f * speed, speed),
        Life = (0.45f, 0.7f),
        Size = (0.22f, 0.42f),
        EndSize = 2.2f,
        Color = "#f2f8ffd0",
        EndColor = "#cfe0f400",
        Add = 0.1f,
        Spin = 50,
        Pull = default,
    };

    private static SceneObject Blade(Vector2 at, bool isLate, TrapCombatModule blow)
    {
        // The arm turns 360 / 2.4 = 150 degrees a second without pause; the timer, with the same
        // 2.4 as its period, only plays the sound.
        const float Radius = 1.5f, OneTurn = 2.4f;
        blow.IsGreat = true;
        // The box is centred 0.95 from the foot and is 0.6 long, so it reaches from 0.65 to 1.25,
        // a little less than the marked 1.5.
        var trigger = new BoxCollider { IsTrigger = true, Size = new Vector3(0.1f, 1, 0.6f), Centre = new Vector3(0, 0.5f, Radius - 0.55f) };
        var circle = Mark(new GroundMark { Color = Danger.Fade(0.6f), Radius = Radius, Add = 0.12f, Order = 1 });
        circle.Active = true;
        // Every second blade starts half a turn on, so that neighbours in the plan's order point
        // opposite ways.
        var arm = new SceneObject
        {
            Name = "Arm",
            Rotation = Turn.ByYaw(isLate ? 180 : 0),
            Components = { new Model(PropModels.SwingingBlade), new Spin { Speed = new Vector3(0, 360 / OneTurn, 0) } },
            Children = { circle, Edge(trigger) },
        };
        var sound = RoomSounds.Only(Sounds.TrapSaw, 0.3f);
        var foot = new CapsuleCollider { Radius = 0.25f, Height = 0.6f };
        return Trap("Swinging blade", at, arm, Every(OneTurn, isLate, () => sound.Play(0)), blow, sound, sound._audioSource, foot, new Obstacle(),
            Place(Radius));
    }
}
