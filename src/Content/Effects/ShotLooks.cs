using Quendal.Characters;

namespace Quendal.Content;

/// <summary>How shots look in flight: a figure, the streak behind it and the light around its tip. Each call makes a new one.</summary>
internal static class ShotLooks
{
    /// <summary>Seconds of trail: long enough to show the bend of a shot's path.</summary>
    private const float CurvedTrail = 0.5f;

    /// <summary>The least that a shot has which a line leads: it is a comet, and its way is no line of one that is still aimed.</summary>
    private const float Tail = 0.35f;

    /// <summary>Bits that a thrown thing sheds in a second.</summary>
    private const float Aloft = 8;

    /// <summary>Whatever strikes the hero in flight has these colours, and nothing else has.</summary>
    private static readonly Color Harm = "#ff1f6e", HarmRim = "#2a0418";

    /// <summary>How thin the line before a shot is beside the one that announced it: now the shot itself is to be seen.</summary>
    private const float Less = 0.7f;

    /// <summary>Of the ways of shots: paler than any floor, and nothing else that warns is.</summary>
    private static readonly Color WayRim = "#fff0ea";

    /// <summary>Metres from the middle of a charged shot in which it strikes, and in which it shines.</summary>
    public const float ChargedWidth = 0.5f;

    /// <summary>The way of a shot has its colour, or it would be lost among the red marks of blows.</summary>
    public static Polyline Paint(Polyline way)
    {
        (way.Color, way.Contour) = (Harm, WayRim);
        return way;
    }

    public static SceneObject LampBolt() => Dressed(Glowing(ShotModels.LampBolt, "#ffc44a", size: 1.4f), hero => hero._bolt);

    /// <summary>Nothing else that flies is as large. Whom its light touches is struck.</summary>
    public static SceneObject ChargedBolt() => Dressed(Comet(null), hero => hero._charged, isAsWideAsItsLight: true);

    /// <summary>The hero's charged shot comes back to him: it looks as it did, but for the red at its tip that all has that strikes him.</summary>
    public static SceneObject SentBack()
    {
        var shot = Comet(World.First<HeroShots>());
        var bead = new Bead { Radius = 0.16f, Color = Harm, Rim = HarmRim };
        shot.Components.Add([bead, new ClosingRing { _bead = bead, _trail = shot.Get<Trail>()! }]);
        return shot;
    }

    /// <summary>It lights the floor on its way.</summary>
    /// <param name="hero">In whose colours it flies; null for a lamp's.</param>
    private static SceneObject Comet(HeroShots? hero) => new()
    {
        Name = ShotModels.ChargedBolt.Name,
        Components =
        {
            new Model(hero?._charged ?? ShotModels.ChargedBolt) { CastsShadow = false },
            new Trail { Time = 0.5f, Width = 0.42f, Color = hero?._light ?? "#ffd060", Add = 0.5f },
            new Halo { Color = hero?._light ?? "#ff8a2c", Size = 2.6f * ChargedWidth, Pulse = 0.1f },
            new GroundMark { Shape = EffectShape.Glow, Color = hero?._light.Fade(0.6f) ?? "#ffa040a0", Radius = 3 * ChargedWidth, Add = 1 },
            new Particles
            {
                Loop = true, Rate = 150, Radius = 0.2f, Speed = (0.1f, 0.4f), Life = (0.25f, 0.45f), Size = (0.2f, 0.4f), EndSize = 0.3f,
                Shape = hero?._bits ?? EffectShape.Flame, Color = hero?._light ?? "#ffb04a", EndColor = hero?._light.Fade(0) ?? "#e8301800", Add = 0.7f,
                Spin = 120, Pull = new Vector3(0, 1, 0), Most = 80,
            },
        },
    };

    public static SceneObject Peal() => Glowing(ShotModels.Peal, "#a9b4ff");

    public static SceneObject ThornArrow() => Dressed(Thrown(ShotModels.Arrow, "#ffdf9a", 0.08f));

    public static SceneObject PeelKnife() => Dressed(Thrown(ShotModels.PeelKnife, "#dbe6f7", 0.06f));

    public static SceneObject Hatchet() => Dressed(Spinning(ShotModels.Hatchet, "#ffd8a0"));

    public static SceneObject Thorn() => Led(Hostile("#9be04a", 0.22f, stretch: 1.4f));

    public static SceneObject SporePod() => Shedding(Lobbed("#8fd14a", 0.2f), "#b6f56a", EffectShape.Puff, Aloft);

    public static SceneObject FuseBomb() => Shedding(Lobbed("#ff9a3c", 0.2f, ShotModels.Cinder), "#ffd84a", EffectShape.Star, Aloft);

    public static SceneObject GlintRay() => Led(Hostile("#ffe23f", 0.21f, stretch: 2, trail: 0.18f));

    public static SceneObject WeavingDust()
    {
        var shot = Led(Hostile("#b8dcff", 0.27f, trail: CurvedTrail, blades: 2));
        shot.Get<Polyline>()!.IsCurve = true;
        return shot;
    }

    public static SceneObject Tray() => Returning(Hostile("#e8f0ff", 0.34f, trail: CurvedTrail, blades: 4));

    /// <summary>Larger than a tray, and of gold: it is the one that stays where it has turned.</summary>
    public static SceneObject Plate() => Returning(Hostile("#ffd98a", 0.42f, trail: CurvedTrail, blades: 6));

    /// <summary>A gust that is blown out and drawn in again: broad, without blades, and full of ice.</summary>
    public static SceneObject ColdBreath() =>
        Returning(Shedding(Hostile("#7fe4ff", 0.36f, stretch: 0.5f, trail: CurvedTrail), "#c8f6ff", EffectShape.Crystal, rate: 40));

    /// <summary>A line leads before it until it gets there.</summary>
    private static SceneObject Led(SceneObject shot)
    {
        var line = Paint(new Polyline { On = false, Width = AimLines.Width * Less, EndsAtWalls = true });
        shot.Components.Add([line, new WayAhead { _line = line }]);
        var trail = shot.Get<Trail>()!;
        trail.Time = Math.Max(trail.Time, Tail);
        return shot;
    }

    /// <summary>It flies at the height of heads, and twice past the hero: a ring on the floor right below it tells where it strikes.</summary>
    private static SceneObject Returning(SceneObject shot)
    {
        var line = Paint(new Polyline { Width = AimLines.Width });
        shot.Components.Add([new GroundMark { Shape = EffectShape.Ring, Color = Harm, Radius = 0.45f }, line, new WayBack { _line = line }]);
        return shot;
    }

    public static SceneObject Counterweight()
    {
        var shot = Carrying(PropModels.Weight, "#f5b93c", size: 0.55f, below: 0.3f);
        shot.Get<Bead>()!.IsCovered = true;
        return Returning(shot);
    }

    public static SceneObject Pick() => Led(Carrying(ShotModels.Pick, "#c4cfe4", size: 2, below: -0.2f, turns: 700));

    public static SceneObject Cinder() => Shedding(Lobbed("#ff7a1e", 0.28f), "#ff9a3c", EffectShape.Flame, Aloft);

    public static SceneObject Tart() => Shedding(Lobbed("#c46aff", 0.25f, ShotModels.Tart), "#d07aff", EffectShape.Flame, Aloft);

    public static SceneObject Rubble() => Shedding(Lobbed("#cbb9a6", 0.25f), "#a89888", EffectShape.Puff, Aloft);

    public static SceneObject RingSpark() => Led(Hostile("#c89aff"));

    public static SceneObject Shard() => Led(Hostile("#c89aff", 0.27f, blades: 1));

    public static SceneObject FireMeteor() => Burning(ShotModels.Cinder, "#ff7a1e", 1.3f);

    public static SceneObject FrostMeteor() => Burning(ShotModels.FrostMeteor, "#86e0ff", 1.3f);

    public static SceneObject LightningMeteor() => Burning(ShotModels.LightningMeteor, "#ffe23f", 1.3f);

    public static SceneObject FireOrb() => Orb("#ff7a1e");

    public static SceneObject FrostOrb() => Orb("#5cc8ff");

    public static SceneObject LightningOrb() => Orb("#ffd23f");

    public static SceneObject Dart() => Hostile("#dbe6f7", 0.21f, stretch: 1.6f);

    /// <summary>All hostile shots have one colour; the element shows in the trail.</summary>
    /// <param name="blades">Around the strong single shots, another number for each kind: so one learns which of them hurts.</param>
    private static SceneObject Hostile(Color element, float radius = 0.25f, float stretch = 1, float trail = 0.2f, int blades = 0)
    {
        var bead = new Bead { Radius = radius, Stretch = stretch, Blades = blades, Color = Harm, Rim = HarmRim };
        var streak = new Trail { Time = trail, Width = radius * 1.1f, Color = element, Add = 0.35f };
        return new SceneObject { Components = { streak, bead, new ClosingRing { _bead = bead, _trail = streak } } };
    }

    /// <summary>What hurts is the same as in all shots: a red light, here in a thing.</summary>
    /// <param name="turns">Degrees a second.</param>
    private static SceneObject Carrying(Figure thing, Color element, float size, float below, float turns = 300)
    {
        var shot = Hostile(element, 0.19f, trail: CurvedTrail);
        shot.Children.Add(new SceneObject
        {
            Position = new Vector3(0, -below, 0),
            LocalScale = new Vector3(size),
            Components = { new Model(thing) { Material = new Material { Outline = element } }, new Spin { Speed = new Vector3(0, turns, 0) } },
        });
        return shot;
    }

    /// <summary>
    /// Comes down from above and passes over whoever stands on its way, so it has nothing of what strikes in flight: a small dark ball with a glint of its
    /// element, or what its land throws, and a shadow far below that tells how high it is. What counts is the mark on the floor.
    /// </summary>
    private static SceneObject Lobbed(Color element, float radius, Figure? thing = null) => new()
    {
        Components =
        {
            new Trail { Time = 0.2f, Width = radius * 0.6f, Color = element.Fade(0.35f), Add = 0.35f },
            thing is null ? new Bead { IsAloft = true, Radius = radius, Color = HarmRim, Rim = element.Fade(0.6f), Core = element.Fade(0.8f) }
                : new Model(thing) { CastsShadow = false, Material = new Material { Outline = HarmRim } },
            new GroundMark { Shape = EffectShape.Blob, Color = "#0a041090", Radius = radius * 1.6f },
        },
    };

    /// <summary>A shot of the hero's.</summary>
    private static SceneObject Dressed(SceneObject shot, Func<HeroShots, Figure>? own = null, bool isAsWideAsItsLight = false)
    {
        if (shot.Get<Halo>() is null)
            shot.Components.Add(new Halo { Size = 0 });
        shot.Components.Add(new ShotDress { _own = own, _isAsWideAsItsLight = isAsWideAsItsLight });
        return shot;
    }

    private static SceneObject Thrown(Figure figure, Color streak, float width) => new()
    {
        Name = figure.Name,
        Components = { new Model(figure) { CastsShadow = false }, new Trail { Time = 0.16f, Width = width, Color = streak } },
    };

    private static SceneObject Glowing(Figure figure, Color colour, float size = 1)
    {
        var shot = Thrown(figure, colour, 0.11f * size);
        shot.Components.Add(new Halo { Color = colour, Size = 0.42f * size });
        return shot;
    }

    /// <summary>Turns about its own middle while it flies.</summary>
    private static SceneObject Spinning(Figure figure, Color streak) => new()
    {
        Name = figure.Name,
        Components = { new Trail { Time = 0.14f, Width = 0.14f, Color = streak.Fade(0.6f) } },
        Children = { new SceneObject { Components = { new Model(figure) { CastsShadow = false }, new Spin { Speed = new Vector3(0, 1100, 0) } } } },
    };

    /// <summary>A ball of light that draws a part of its circle round the hero: sparks that it sheds would be nobody's.</summary>
    private static SceneObject Orb(Color colour) => new()
    {
        Components =
        {
            new Trail { Time = 0.45f, Width = 0.2f, Color = colour.Fade(0.7f) },
            new Halo { Color = colour, Size = 0.62f, Pulse = 0.08f },
            new Halo { Color = "#fff8e8", Size = 0.24f },
        },
    };

    private static SceneObject Burning(Figure figure, Color colour, float size = 1)
    {
        var shot = Glowing(figure, colour, 2 * size);
        shot.LocalScale = new Vector3(size);
        return Shedding(shot, colour, EffectShape.Flame, rate: 42);
    }

    private static SceneObject Shedding(SceneObject shot, Color colour, EffectShape bits, float rate = 20)
    {
        shot.Components.Add(new Particles
        {
            Loop = true,
            Rate = rate,
            Radius = 0.16f,
            Speed = (0.1f, 0.6f),
            Life = (0.25f, 0.5f),
            Size = (0.12f, 0.24f),
            Shape = bits,
            Color = colour,
            EndColor = colour.Fade(0),
            Add = 0.8f,
            Spin = 120,
            Pull = new Vector3(0, 1, 0),
            Most = 32,
        });
        return shot;
    }
}
