namespace Quendal.Content;

/// <summary>How creatures come out of the floor of a land: something opens it, then they rise, and what lay on them flies.</summary>
/// <param name="Opening">What lies round the place meanwhile.</param>
/// <param name="Sound">Heard as somebody comes.</param>
/// <param name="Light">What shines out of the place.</param>
/// <param name="Debris">The colour of what flies.</param>
/// <param name="Shape">What rises from the place, in the next colour.</param>
internal sealed record Arrival(Func<Figure> Opening, SoundEffect Sound, Color Light, Color Debris, EffectShape Shape, Color Air)
{
    /// <summary>Roots part, and leaves whirl up.</summary>
    public static Arrival Roots { get; } = new(() => PropModels.PartedRoots, Sounds.RootsPart, "#c8f0a0", "#6c4a34", EffectShape.Chip, "#b4d88c");

    /// <summary>The rock breaks open, and dust rises.</summary>
    public static Arrival Rubble { get; } = new(() => PropModels.BrokenFloor, Sounds.RubbleBreaks, "#b890f0", "#6a6480", EffectShape.Puff, "#e0d4c8e0");

    /// <summary>Slabs tilt, and a cold fire burns between them.</summary>
    public static Arrival Flames { get; } = new(() => PropModels.TiltedSlabs, Sounds.ColdFire, "#70b0ff", "#b8c8e8", EffectShape.Flame, "#c8e8ff");

    /// <summary>It lies where somebody is about to come. A bright ring round it is seen on every floor.</summary>
    public SceneObject Sign()
    {
        const float seconds = 0.5f;
        var opening = new SceneObject { Name = "Opening", Components = { new Model(Opening()) { CastsShadow = false } } };
        return new SceneObject
        {
            Name = "Warning",
            Active = false,
            Components =
            {
                new GroundMark { Shape = EffectShape.Blob, Color = "#0c0810f4", Radius = 0.95f },
                new GroundMark { Shape = EffectShape.Glow, Color = Light, Radius = 0.85f, Add = 0.6f, Order = 1 },
                new GroundMark { Shape = EffectShape.Ring, Color = "#f4f0ff", Radius = 0.95f, OverBodies = true, Prominence = 0 },
                Rising(),
                new Timeline
                {
                    AtOnce = true,
                    Effects =
                    {
                        new ScaleEffect { Target = opening, From = new Vector3(0.6f, 0, 0.6f), Length = seconds, Curve = Curve.Back },
                        new ShakeEffect { Target = opening, By = new Vector3(0.08f, 0, 0.08f), Length = 2 * seconds },
                    },
                },
            },
            Children = { opening },
        };
    }

    private Particles Rising()
    {
        var isFire = Shape == EffectShape.Flame;
        return new Particles
        {
            Loop = true,
            Burst = 3,
            Rate = 12,
            Most = 14,
            Radius = 0.35f,
            Direction = Vector3.UnitY,
            Speed = (1.2f, 2.4f),
            Life = (0.5f, 0.8f),
            Size = (0.2f, 0.34f),
            EndSize = Shape == EffectShape.Puff ? 1.4f : 0.5f,
            Shape = Shape,
            Color = Air,
            EndColor = isFire ? Light.Fade(0) : Air.Fade(0),
            Add = isFire ? 0.5f : 0,
            Tilt = isFire ? 15 : 180,
            Spin = isFire ? 0 : 200,
            Pull = default,
        };
    }
}
