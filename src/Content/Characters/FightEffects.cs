/*
 * Builds the scene objects for the moments around a fight. The templates wrap functions that make
 * an object when asked, while Haste, Hurry and Breath return a new, inactive object that its owner
 * has to switch on. The boss's chest and the revival play out on a Timeline: it sits on the root,
 * which stays active, and switches on children that start inactive.
 */
using Quendal.Abilities;
using Quendal.Characters;

namespace Quendal.Content;

/// <summary>Effects around fighters: a boss's chest, portals and revives.</summary>
internal static class FightEffects
{
    /// <summary>Seconds of light until the hero rises.</summary>
    public const float RisingTime = 0.6f;

    /// <summary>Drops from a boss as he bursts, and opens before the room's doors do.</summary>
    public static readonly Template BossChest = new("Boss's chest", () =>
    {
        // The times of the chest all count from here: it falls two metres in 0.25 seconds, sounds
        // as it lands, opens 0.1 seconds later, and 0.1 seconds after that gives its loot amid the
        // burst of stars.
        const float Appears = BossPaint.End;
        var model = new Model(PropModels.EpicChest);
        // Moves the rig of the model above, so the model has to be made first. The timeline asks
        // for the state "open" by name; rename it in both places.
        var lid = new Animator { Body = model.Rig, States = [new("idle"), new("open")] };
        var loot = new LootModule { _deinitializedOnDestroy = true };
        var sound = new SoundSource { Output = Mixer.Main.Sound };
        // One flat array, because it is used twice: as components of the root, and by the
        // timeline's call that plays each part. Bursts.Column gives several parts, hence the
        // spread.
        Particles[] joy =
        [
            Bursts.Stars("#ffe08a", 34), .. Bursts.Column("#ffe08a"), Bursts.Shafts("#ffd27a", 1.4f), Bursts.Flash("#fff0c8", 3, 0.3f),
            Bursts.Wave("#ffd08a", 5),
        ];
        // The parts sit on the root, which is active from the start. Left to play at once, they
        // would go off before the chest is there; the timeline plays them 0.45 seconds after it
        // appears.
        foreach (var part in joy)
            part.PlaysAtOnce = false;
        // Only the model and its lid are here, so the scale of 1.5 does not touch the particles on
        // the root. It stays inactive until the SwitchEffect at Appears, or it would be seen while
        // the boss is still bursting.
        var chest = new SceneObject { Name = "Chest", Active = false, LocalScale = new Vector3(1.5f), Components = { model, lid } };
        return new SceneObject
        {
            Components =
            {
                loot,
                sound,
                joy,
                new Timeline
                {
                    Effects =
                    {
                        new SwitchEffect { At = Appears, Target = chest },
                        new MoveEffect { At = Appears, Target = chest, From = new Vector3(0, 2, 0), To = Vector3.Zero, Length = 0.25f },
                        new CallEffect { At = Appears + 0.25f, Call = () => sound.PlayOnce(Sounds.ChestOpen) },
                        new AnimatorEffect { At = Appears + 0.35f, Animator = lid, State = "open" },
                        new CallEffect { At = Appears + 0.45f, Call = loot.DropLoot },
                        new CallEffect { At = Appears + 0.45f, Call = () => Array.ForEach(joy, part => part.Play()) },
                    },
                },
            },
            Children = { chest },
        };
    });

    /// <summary>Where a pocketer slips away.</summary>
    public static readonly Template Portal = new("Portal", () => new SceneObject
    {
        Components =
        {
            new GroundMark { Shape = EffectShape.Zone, Color = "#7a3cffd0", Radius = 1.1f, Add = 0.4f },
            new Particles
            {
                Duration = 1.8f, Rate = 50, Color = "#b98aff", EndColor = "#5a1cff00", Direction = Vector3.UnitY, Speed = (1, 3), Radius = 1, Pull = default,
            },
            Cry(Sounds.Portal),
        },
    });

    /// <summary>The smoke in which a pocketer appears and vanishes.</summary>
    public static readonly Template Puff = new("Puff", () => new SceneObject
    {
        Components =
        {
            new Particles
            {
                // Both colours have the same tint and differ only in their last two digits, the
                // opacity, so the smoke fades without changing its hue.
                Burst = 14, Shape = EffectShape.Puff, Color = "#e8dcf4c0", EndColor = "#e8dcf400",
                Add = 0, Speed = (0.6f, 2), Size = (0.25f, 0.5f), EndSize = 1.6f,
                Pull = default,
            },
        },
    });

    /// <summary>
    /// Hook and line share one object, and the hook holds the very Polyline that is shown, so
    /// whatever it does to its line is seen.
    /// </summary>
    public static readonly Template<GraplingHook> Hook = new("Hook", () =>
    {
        var line = new Polyline { Flat = false, Width = 0.08f, Color = "#d8c49a", Add = 0 };
        return new SceneObject { Components = { new GraplingHook { _line = line }, line } };
    });

    /// <summary>Sparks that a hero leaves behind while he hurries on from a cleared room.</summary>
    public static SceneObject Haste() => new()
    {
        Name = "Haste",
        Active = false,
        Position = new Vector3(0, 0.2f, 0),
        Components =
        {
            new Particles
            {
                // It loops, so it ends only when its owner switches it off. At 26 a second, with
                // lives of 0.5 to 0.9 seconds, some 13 to 23 sparks are seen at once.
                Loop = true, Rate = 26, Radius = 0.35f, Direction = Vector3.UnitY, Speed = (0.3f, 0.9f), Life = (0.5f, 0.9f), Size = (0.12f, 0.2f),
                Shape = EffectShape.Star, Color = "#ffe9a8", EndColor = "#ffb04a00", Pull = default, Spin = 120,
            },
        },
    };

    /// <summary>Dust behind a creature that runs because it has come too far away.</summary>
    public static SceneObject Hurry() => new()
    {
        Name = "Hurry",
        Active = false,
        Position = new Vector3(0, 0.15f, -0.2f),
        Components =
        {
            new Particles
            {
                // At 16 a second and lives of 0.4 to 0.6 seconds there are some 6 to 10 puffs at
                // once, below the 12 of Most. Raise Rate or Life and that limit begins to count.
                Loop = true, Rate = 16, Most = 12, Radius = 0.2f, Direction = Vector3.UnitY, Speed = (0.3f, 0.8f), Life = (0.4f, 0.6f), Size = (0.25f, 0.4f),
                EndSize = 2, Shape = EffectShape.Puff, Color = "#e2d4c8b0", EndColor = "#e2d4c800", Add = 0, Pull = default, Spin = 90,
            },
        },
    };

    /// <summary>Lies around a hero whom nothing hurts for a moment.</summary>
    public static SceneObject Breath() => new()
    {
        Name = "Breath",
        Active = false,
        Components =
        {
            new GroundMark { Shape = EffectShape.Glow, Color = "#ffe08a50", Radius = 1.4f, Add = 1 },
            new GroundMark { Shape = EffectShape.Ring, Color = "#fff0b0f0", Radius = 1, Add = 0.6f, Order = 3 },
        },
    };

    /// <summary>A light falls on him, and as he rises a wave throws back whoever stands around.</summary>
    public static SceneObject Revival(out Timeline timeline)
    {
        // Switched on by the first entry of the timeline, before wave and burst, so that the light
        // is there for RisingTime while he still lies on the floor.
        var light = new SceneObject
        {
            Name = "Light",
            Active = false,
            Components =
            {
                new Particles
                {
                    Duration = 1.2f, Rate = 60, Color = "#fff0b0", EndColor = "#ffc84a00",
                    Direction = Vector3.UnitY, Speed = (2, 5), Radius = 0.6f, Pull = default,
                },
                new GroundMark { Shape = EffectShape.Glow, Color = "#ffe08ac0", Radius = 1.6f, Add = 1 },
            },
        };
        var wave = new SceneObject { Name = "Wave", Active = false, Components = { Bursts.Wave("#ffe08a", 5) } };
        var burst = new SceneObject
        {
            Name = "Burst",
            Active = false,
            Components =
            {
                Bursts.Column("#ffe08a"), Bursts.Shafts("#ffe08a", 0.7f), Bursts.Stars("#ffe08a", 26), Bursts.Flash("#fff0c8", 3.6f, 0.3f), Bursts.DustRing(),
            },
        };
        // Handed out so that the caller can run it in step with the hero. Wave and burst come at
        // 0.6 seconds and have 1.4 seconds until everything is switched off at 2. The children
        // thus end inactive, as they began, and a later run can switch them on anew. A longer
        // RisingTime shortens the burst unless the 2 grows as well.
        timeline = new Timeline
        {
            Effects =
            {
                new SwitchEffect { Target = light },
                new SwitchEffect { At = RisingTime, Target = wave },
                new SwitchEffect { At = RisingTime, Target = burst },
                new SwitchEffect { At = 2, Target = light, On = false },
                new SwitchEffect { At = 2, Target = wave, On = false },
                new SwitchEffect { At = 2, Target = burst, On = false },
            },
        };
        // The timeline must not sit on one of the three children, for it switches them off.
        return new SceneObject { Name = "Revival", Components = { timeline }, Children = { light, wave, burst } };
    }

    /// <summary>
    /// The sound starts with the object it sits on, so nobody has to call Play.
    /// </summary>
    private static SoundSource Cry(SoundClip clip) => new() { Output = Mixer.Main.Sound, Clip = clip, PlaysWhenActive = true, InScene = true };
}
