using Quendal.Characters;
using Quendal.Core;

namespace Quendal.Content;

/// <summary>What heroes and creatures are both made of.</summary>
internal static class FighterParts
{
    /// <summary>Seconds until the slash is shown, while the arm is still drawn back.</summary>
    public const float SlashDelay = 0.12f;

    public const int FireIcon = 0;

    private const int PoisonIcon = 1, DarkIcon = 2, SlowdownIcon = 3;

    public static SoundSource Source() => new() { Output = Mixer.Main.Sound, InScene = true };

    /// <summary>The object that a fighter's weapon or feet are heard from.</summary>
    public static SceneObject Voice(SoundController voice) => new() { Name = "Voice", Components = { voice._audioSource, voice } };

    /// <summary>At the height of a chest, so that low walls hide nobody who stands behind them.</summary>
    /// <param name="reach">Within so many metres he strikes round corners.</param>
    /// <param name="isHero">He shoots over whatever is lower than he is; creatures come round it.</param>
    public static SceneObject Eyes(float reach = 0, bool isHero = false) => new()
    {
        Name = "Eyes",
        Position = new Vector3(0, 1.3f, 0),
        Components = { new LineOfSight { _obstaclesMask = isHero ? GameLayers.HighWalls : GameLayers.Walls, _reach = reach, _shootsOverRailings = isHero } },
    };

    /// <summary>A trigger sphere with the module that listens to it, on a layer that nobody aims at.</summary>
    public static SceneObject Watch(string name, float radius, BaseModule listener, bool on = true, Layers? hears = null) => new()
    {
        Name = name,
        Layer = GameLayers.Unseen,
        Components = { new SphereCollider { IsTrigger = true, Radius = radius, Enabled = on, Hears = hears ?? Layers.All }, listener },
    };

    /// <summary>The dash, with its dust; it hits characters with one of the <paramref name="prey"/> tags.</summary>
    public static SceneObject Dash(params List<string> prey)
    {
        var dust = new Particles
        {
            PlaysAtOnce = false,
            Loop = true,
            Rate = 45,
            Radius = 0.35f,
            Shape = EffectShape.Puff,
            Color = "#d8c8d4c0",
            EndColor = "#d8c8d400",
            Add = 0,
            Speed = (0.2f, 0.9f),
            Life = (0.35f, 0.7f),
            Size = (0.16f, 0.32f),
            EndSize = 2,
            Spin = 60,
            Pull = new Vector3(0, 0.7f, 0),
            Drag = 3,
        };
        var dash = Watch("Dash", 1, new ChargeModule { _validTargetTags = prey, _dust = dust }, on: false);
        dash.Components.Add(dust);
        return dash;
    }

    /// <summary>The arc of a melee blow; the weapon scales it to its range.</summary>
    public static SceneObject Slash(Color color, Color edge, float radius = 1) => new()
    {
        Name = "Slash",
        Active = false,
        Position = new Vector3(0, 0.9f, 0),
        Components = { new Slash { Color = color, Edge = edge, Radius = radius, Angle = 150 } },
    };

    /// <summary>A dark patch below a body of common size, seen also where figures cast no shadows.</summary>
    public static SceneObject Shadow() => new()
    {
        Name = "Shadow",
        Components = { new GroundMark { Shape = EffectShape.Blob, Color = "#0c061880", Radius = 0.5f } },
    };

    /// <summary>Lies around the feet of whoever is aimed at.</summary>
    public static SceneObject AimRing(Color color) => new()
    {
        Name = "Aim",
        Active = false,
        Components = { StepsBack.With(new GroundMark { Shape = EffectShape.Ring, Color = color, Radius = 0.62f, Add = 0.3f }) },
    };

    /// <summary>The modules for the conditions that elemental damage causes.</summary>
    public static BaseModule[] Conditions(Layers others) =>
    [
        new ConditionModule(),
        new SlowdownModule { _conditionIconID = SlowdownIcon },
        new FireDOTModule { _conditionIconID = FireIcon },
        new PoisonDOTModule { _conditionIconID = PoisonIcon },
        new DarkDOTModule { _conditionIconID = DarkIcon, _explosionRange = 1.5f, _explosionTargetsMask = others, _hitEffectID = HitEffects.Dark },
        new FrostBurnModule(),
    ];
}
