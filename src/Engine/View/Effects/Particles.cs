using System.Numerics;

namespace Quendal.Engine;

/// <summary>A source of small things that fly and fade: sparks, puffs, rising light. Settings hold for all particles born after them.</summary>
public sealed class Particles : SceneEffect
{
    private RentedArray<Particle> _living = new();
    private int _count;
    private float _age, _owed;
    private bool _emits;

    /// <summary>Seconds for which it emits particles.</summary>
    public float Duration { get; set; } = 0.1f;

    public bool Loop { get; set; }

    /// <summary>Begins whenever its object is shown.</summary>
    public bool PlaysAtOnce { get; set; } = true;

    /// <summary>How many are emitted at once at the start; the next property is how many follow each second.</summary>
    public int Burst { get; set; }

    public float Rate { get; set; }

    public int Most { get; set; } = 64;

    /// <summary>Whether particles move with the object; otherwise each stays where it was born.</summary>
    public bool Local { get; set; }

    public EffectShape Shape { get; set; } = EffectShape.Glow;

    public Color Color { get; set; } = "#ffd27a";

    public Color EndColor { get; set; } = "#ff8a2e00";

    /// <summary>0 to 1: how much of them is seen.</summary>
    public float Strength { get; set; } = 1;

    /// <summary>0 covers, 1 adds light.</summary>
    public float Add { get; set; } = 1;

    public (float Min, float Max) Life { get; set; } = (0.3f, 0.5f);

    public (float Min, float Max) Speed { get; set; } = (1, 3);

    public (float Min, float Max) Size { get; set; } = (0.05f, 0.1f);

    /// <summary>Size at the end of life, as a share.</summary>
    public float EndSize { get; set; } = 0.3f;

    /// <summary>The main direction, in the object's axes; zero flies apart in all directions.</summary>
    public Vector3 Direction { get; set; }

    /// <summary>How far they stray from the main direction, 0 to 1.</summary>
    public float Spread { get; set; } = 0.3f;

    /// <summary>They fly apart along the floor, neither up nor down.</summary>
    public bool Level { get; set; }

    /// <summary>Born within this distance.</summary>
    public float Radius { get; set; }

    public Vector3 Pull { get; set; } = new(0, -4, 0);

    /// <summary>Share of its speed that a particle loses in a second.</summary>
    public float Drag { get; set; } = 1;

    /// <summary>Degrees to either side by which they are turned when born: flames stand upright.</summary>
    public float Tilt { get; set; } = 180;

    /// <summary>Degrees a second, to either side.</summary>
    public float Spin { get; set; }

    /// <summary>Draws each particle as a streak over this many seconds of its path.</summary>
    public float Streak { get; set; }

    /// <summary>Metres over which a streak fades towards its head too, as light does that stands on the floor.</summary>
    public float SoftHead { get; set; }

    /// <summary>Drawn on the floor below them: a wave that runs outwards.</summary>
    public bool Flat { get; set; }

    public bool IsPlaying => _emits || _count > 0;

    /// <summary>Those alive now, to read and to write.</summary>
    public Span<Particle> Living => _living.Items.AsSpan(0, _count);

    public void Play()
    {
        _count = Math.Min(_count, Most);
        (_age, _owed, _emits) = (0, Burst, true);
        Emit();
    }

    /// <summary>Stops emitting; living particles live on.</summary>
    public void Stop() => _emits = false;

    internal override void Joined()
    {
        base.Joined();
        _count = 0;
        _emits = false;
        if (PlaysAtOnce)
            Play();
    }

    internal override void Left()
    {
        base.Left();
        _count = 0;
        _living.Return();
    }

    internal override EffectPass Pass => Flat ? EffectPass.Ground : EffectPass.Air;

    internal override void Move()
    {
        var seconds = Clock.Delta;
        var slower = MathF.Exp(-Drag * seconds);
        for (var i = 0; i < _count; i++)
        {
            ref var particle = ref _living.Items[i];
            particle.Age += seconds;
            if (particle.Age >= particle.Life)
            {
                _living.Items[i--] = _living.Items[--_count];
                continue;
            }
            particle.Velocity = particle.Velocity * slower + Pull * seconds;
            particle.Position += particle.Velocity * seconds;
            particle.Turn += particle.Spin * seconds;
        }
        if (!_emits)
            return;
        _age += seconds;
        _owed += Rate * seconds;
        Emit();
        if (!Loop && _age >= Duration)
            _emits = false;
    }

    internal override void Draw(EffectBatch batch)
    {
        var (at, turn, scale) = Local ? Object.DrawnPose : (Vector3.Zero, Quaternion.Identity, Vector3.One);
        var (first, last) = (Color.Fade(Strength), EndColor.Fade(Strength));
        for (var i = 0; i < _count; i++)
        {
            ref readonly var particle = ref _living.Items[i];
            var share = particle.Age / particle.Life;
            var size = particle.Size * (1 + (EndSize - 1) * share);
            var colour = Mix.Between(first, last, share);
            var place = Local ? at + Vector3.Transform(particle.Position * scale, turn) : particle.Position;
            if (Streak > 0)
                DrawStreak(batch, place - particle.Velocity * Streak, place, size, colour);
            else if (Flat)
                batch.Ground(Shape, place with { Y = 0.05f }, size, size, colour, Add, particle.Turn);
            else
                batch.Face(Shape, batch.AboveFloor(place, size), size, colour, Add, particle.Turn);
        }
    }

    private void DrawStreak(EffectBatch batch, Vector3 tail, Vector3 head, float size, Color colour)
    {
        var brightest = head + Turn.Unit(tail - head) * SoftHead;
        batch.Streak(tail, brightest, size, colour, Add);
        if (SoftHead > 0)
            batch.Streak(head, brightest, size, colour, Add);
    }

    private void Emit()
    {
        var (at, turn) = Local ? (Vector3.Zero, Quaternion.Identity) : (Object.Position, Object.Rotation);
        for (; _owed >= 1; _owed--)
        {
            if (_count >= Most)
                continue;
            // the array grows on demand: most sources never reach their maximum
            _living.Reserve(Math.Min(Most, _count + (int)_owed));
            var dice = Dice.Looks;
            var apart = dice.InSphere() * new Vector3(1, Level ? 0 : 1, 1);
            var way = Turn.Unit(Direction == Vector3.Zero ? apart : Turn.Unit(Direction) + apart * Spread);
            _living.Items[_count++] = new Particle
            {
                Position = at + dice.InSphere() * Radius,
                Velocity = Vector3.Transform(way, turn) * dice.Float(Speed.Min, Speed.Max),
                Life = Math.Max(0.01f, dice.Float(Life.Min, Life.Max)),
                Size = dice.Float(Size.Min, Size.Max),
                Turn = dice.Float(-Tilt, Tilt),
                Spin = dice.Float(-Spin, Spin),
            };
        }
    }
}
