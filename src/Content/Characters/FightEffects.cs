using Quendal.Abilities;
using Quendal.Characters;

namespace Quendal.Content;

/// <summary>What appears around fighters at great moments.</summary>
internal static class FightEffects
{
    /// <summary>Drops from a beaten boss, and opens before the room's doors do.</summary>
    public static readonly Template BossChest = new("Boss's chest", () =>
    {
        var model = new Model(PropModels.EpicChest);
        var lid = new Animator { Body = model.Rig, States = [new("idle"), new("open")] };
        var loot = new LootModule { _deinitializedOnDestroy = true };
        var sound = new SoundSource { Output = Mixer.Main.Sound };
        var chest = new SceneObject { Name = "Chest", Components = { model, lid } };
        return new SceneObject
        {
            Components =
            {
                loot,
                sound,
                new Timeline
                {
                    Effects =
                    {
                        new MoveEffect { Target = chest, From = new Vector3(0, 3, 0), To = Vector3.Zero, Length = 0.35f },
                        new CallEffect { At = 0.35f, Call = () => sound.PlayOnce(Sounds.ChestOpen) },
                        new AnimatorEffect { At = 0.45f, Animator = lid, State = "open" },
                        new CallEffect { At = 0.55f, Call = loot.DropLoot },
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

    /// <summary>It comes out of a puff, and goes in one.</summary>
    public static readonly Template Puff = new("Puff", () => new SceneObject
    {
        Components =
        {
            new Particles
            {
                Burst = 14, Shape = EffectShape.Puff, Color = "#e8dcf4c0", EndColor = "#e8dcf400", Add = 0, Speed = (0.6f, 2), Size = (0.25f, 0.5f), EndSize = 1.6f,
                Pull = default,
            },
        },
    });

    public static readonly Template<GraplingHook> Hook = new("Hook", () =>
    {
        var line = new Polyline { Flat = false, Width = 0.08f, Color = "#d8c49a", Add = 0 };
        return new SceneObject { Components = { new GraplingHook { _line = line }, line } };
    });

    /// <summary>Light that lifts the hero up again.</summary>
    public static SceneObject Revival(out Timeline timeline)
    {
        var light = new SceneObject
        {
            Name = "Light",
            Active = false,
            Components =
            {
                new Particles
                {
                    Duration = 1.2f, Rate = 60, Color = "#fff0b0", EndColor = "#ffc84a00", Direction = Vector3.UnitY, Speed = (2, 5), Radius = 0.6f, Pull = default,
                },
                new GroundMark { Shape = EffectShape.Glow, Color = "#ffe08ac0", Radius = 1.6f, Add = 1 },
            },
        };
        timeline = new Timeline { Effects = { new SwitchEffect { Target = light }, new SwitchEffect { At = 2, Target = light, On = false } } };
        return new SceneObject { Name = "Revival", Components = { timeline }, Children = { light } };
    }

    private static SoundSource Cry(SoundClip clip) => new() { Output = Mixer.Main.Sound, Clip = clip, PlaysWhenActive = true, InScene = true };
}
