using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Dungeon;

namespace Quendal.Content;

/// <summary>
/// They have followed the call of the last lamp, and are its hours now: the wheel of a great clock carries them round below the hall, drunk empty. As it
/// weakens, their flames fly home one by one. When it takes the light of the hall it calls them all back, and loses them once more. So the room itself shows
/// how far the hero is.
/// </summary>
internal sealed class CapturedLamps : Component
{
    /// <summary>Seconds that a flame is on its way, and how high it flies.</summary>
    private const float Flight = 0.7f, Height = 2.5f;

    /// <summary>Where the flames of the last lamp burn, above its feet.</summary>
    private const float Heart = 1.6f;

    /// <summary>The wheel lies so deep that it turns below all that hangs about the hall, and so far back that it seems to lie round its middle.</summary>
    private const float Depth = 4.4f, Behind = 9.4f, Radius = 12.4f;

    private const int Hours = 10;

    private const string Brass = "#a8803c", Iron = "#5c5068";

    private static readonly Color Warm = "#ffc46a";

    /// <summary>Two hang in the gaps of the floor, where a narrow window shows them too.</summary>
    private static readonly Vector3[] InGaps = [new(-4.8f, -1.15f, 6.2f), new(4.8f, -1.15f, 6.2f)];

    private readonly List<Flame> _flames =
        [.. InGaps.Select(at => new Flame(at, 1)), .. Enumerable.Range(0, Hours).Select(hour => new Flame(OnWheel(3 * hour), 1.9f))];

    private CreatureAbilitiesModule? _boss;
    private Trait? _health;
    private Vector3 _heart;

    /// <summary>The health that he had left as he took the light; until then all of it.</summary>
    private float _full = 1;

    private bool _isOver;

    private static Figure Cages => field ??= Figure.Solid("Captured lamps", b => Array.ForEach(InGaps, at => Cage(b, at, 1)));

    private static Figure Wheel => field ??= Figure.Solid("Wheel of a great clock", b =>
    {
        const int Minutes = 48;
        for (var minute = 0; minute < Minutes; minute++)
        {
            var (from, to) = (minute * 360f / Minutes, (minute + 1) * 360f / Minutes);
            Band(Iron, from, to, -0.85f, 0.35f, 0);
            Band(Brass, from, to, 0.35f, 0.75f, 0);

            // its teeth, and the strokes between them
            Band("#8c6830", from, (from + to) / 2, 0.75f, 1.25f, 0);
            if (minute % 2 == 0)
                Band("#e0b468", from + 2, from + 3, minute % 4 == 0 ? -0.7f : -0.2f, 0.25f, 0.03f);
        }

        for (var hour = 0; hour < Hours; hour++)
        {
            b.Group(0, 0, 0, 0, (hour + 0.5f) * 360 / Hours, 0, 1, spoke => spoke.Paint(Iron, 0.6f, 0.1f).At(0, -0.3f, Radius / 2).Box(0.5f, 0.2f, Radius, 0));
            Cage(b, OnWheel(hour), 1.9f);
        }

        void Band(string tone, float from, float to, float inner, float outer, float y) => b.Paint(tone, 0.7f, 0.15f).At()
            .FaceFrom(-Vector3.UnitY * 9, Round(from, inner, y), Round(to, inner, y), Round(to, outer, y), Round(from, outer, y));

        static Vector3 Round(float yaw, float more, float y) => Vector3.Transform(new Vector3(0, y, Radius + more), Turn.ByYaw(yaw));
    });

    private static Figure Glow => field ??= Figure.Solid("Light of a captured lamp", b => Glass(b, "#ff9c38", "#ffd468", glow: 1, 1.04f));

    public static SceneObject Place()
    {
        var lamps = new CapturedLamps();
        return new SceneObject
        {
            Name = "Captured lamps",
            Components = { lamps, new Model(Cages) { CastsShadow = false } },
            Children =
            {
                lamps._flames.Take(InGaps.Length).Select(flame => flame.AtHome),
                lamps._flames.Select(flame => flame.Spark),
                new SceneObject
                {
                    Name = "Wheel",
                    Position = new Vector3(0, -Depth, Behind),
                    Components = { new Model(Wheel) { CastsShadow = false }, new Spin { Speed = new Vector3(0, 4, 0) } },
                    Children = { lamps._flames.Skip(InGaps.Length).Select(flame => flame.AtHome) },
                },
            },
        };
    }

    private static Vector3 OnWheel(int hour) => Vector3.Transform(Vector3.UnitZ * Radius, Turn.ByYaw(hour * 360f / Hours));

    private static void Cage(MeshBuilder mesh, Vector3 at, float size) => mesh.Group(at.X, at.Y, at.Z, 0, 0, 0, size, lamp =>
    {
        lamp.Paint(Brass, 0.7f).At().Lathe(6, (0.42f, 0), (0.36f, 0.12f));
        Glass(lamp, "#3c2864", "#543c84", glow: 0.35f, 1);
        lamp.Paint(Brass, 0.7f, 0.3f).At(0, 0.98f).Lathe(6, (0.26f, 0), (0.08f, 0.14f), (0.08f, 0.24f));
    });

    /// <summary>Its panes slant, so that one sees them from above.</summary>
    private static void Glass(MeshBuilder mesh, string low, string high, float glow, float size) => mesh
        .Paint(low, 0.6f, glow).At(0, 0.1f).Lathe(6, (0.34f * size, 0), (0.52f * size, 0.42f))
        .Paint(high, 0.6f, glow).Lathe(6, (0.52f * size, 0.42f), (0.24f * size, 0.88f * size));

    protected override void WhenCreated()
    {
        Character.OnCharacterDeath += HandleDeath;
        MapEventsModule.OnRoomCleared += End;
    }

    protected override void WhenDestroyed()
    {
        Character.OnCharacterDeath -= HandleDeath;
        MapEventsModule.OnRoomCleared -= End;
    }

    protected override void EachFrame()
    {
        if (_boss is null && World.First<EnemyCharacter>() is { Boss: true } boss)
            (_boss, _health) = (boss.Controller.GetModule<CreatureAbilitiesModule>(), boss.Controller.GetModule<AttributesModule>()?.Hits);
        if (_boss is { Controller.Object: var body } && body.Exists())
            _heart = body.Position + Vector3.UnitY * Heart;
        var burning = CountBurning();
        for (var i = 0; i < _flames.Count; i++)
            _flames[i].Fly(_heart, isGoingHome: i < burning);
    }

    /// <summary>Also those whose flames are still on their way.</summary>
    private int CountBurning()
    {
        if (_isOver)
            return _flames.Count;
        if (_boss is null || _health is null)
            return 0;
        var left = _health.Progress;
        if (_boss.HasTakenLight && _full == 1)
            _full = left;
        return (int)(_flames.Count * Math.Clamp(1 - left / _full, 0, 1));
    }

    private void HandleDeath(Character dead)
    {
        if (dead is EnemyCharacter { Boss: true })
            End();
    }

    private void End() => _isOver = true;

    /// <summary>The light of one of them, which is either at home, on its way, or with the last lamp.</summary>
    private sealed class Flame(Vector3 home, float size)
    {
        /// <summary>From 0, with the last lamp, to 1, at home.</summary>
        private float _way;

        public SceneObject AtHome { get; } = new()
        {
            Name = "Flame",
            Active = false,
            Position = home,
            LocalScale = new Vector3(size),
            Components =
            {
                new Model(Glow) { CastsShadow = false },
                new SoundSource { Output = Mixer.Main.Sound, Clip = Sounds.Fire, PlaysWhenActive = true, Volume = 0.5f },
            },
            Children =
            {
                // so high and so small that the wheel cuts nothing off
                new SceneObject { Position = new Vector3(0, 1.1f, -0.5f), Components = { new Halo { Color = Warm.Fade(0.6f), Size = 1.9f, Pulse = 0.05f } } },
            },
        };

        public SceneObject Spark { get; } = new()
        {
            Name = "Flame on its way",
            Active = false,
            Components =
            {
                new Halo { Color = Warm, Size = 1.1f },
                new Particles
                {
                    Loop = true, Rate = 40, Radius = 0.1f, Color = Warm, EndColor = Warm.Fade(0), Speed = (0.1f, 0.5f), Life = (0.3f, 0.6f),
                    Size = (0.1f, 0.2f), Pull = default,
                },
            },
        };

        public void Fly(Vector3 heart, bool isGoingHome)
        {
            if (_way == (isGoingHome ? 1 : 0))
                return;
            _way = Math.Clamp(_way + (isGoingHome ? 1 : -1) * Clock.Delta / Flight, 0, 1);
            AtHome.Active = _way == 1;
            Spark.Active = _way is > 0 and < 1;
            Spark.Position = Vector3.Lerp(heart, AtHome.Position, Curve.Smooth.At(_way)) + Vector3.UnitY * Height * MathF.Sin(_way * MathF.PI);
        }
    }
}
