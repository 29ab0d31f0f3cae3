using System.Collections;
using Quendal.Characters;

namespace Quendal.Abilities;

/// <summary>
/// Blows that run over the floor, one row after the other. They come straight on and leave a gap to step through, or they bend their way towards the enemy.
/// </summary>
internal sealed class TremorAbility : CircleAbility
{
    private readonly List<(Vector3 Place, Vector3 Way)> _ends = [];
    private readonly List<(Vector3 Place, float Range)> _last = [], _now = [];
    private float _stride;
    private int _rows;
    private bool _isOpenLeft;

    public int Rows { get; set; }

    /// <summary>Seconds from one row to the next.</summary>
    public float Interval { get; set; }

    /// <summary>Metres from one row to the next. Blows that turn towards the enemy do not go past him.</summary>
    public float Stride { get; set; }

    /// <summary>Degrees by which the way bends towards the enemy at each stride.</summary>
    public float Turning { get; set; }

    /// <summary>How much larger each row's circles are than those of the row before, as a share of <see cref="CircleAbility.Range"/>.</summary>
    public float Growth { get; set; }

    /// <summary>Circles in a row.</summary>
    public int Abreast { get; set; } = 1;

    /// <summary>Degrees between neighbours that go their own ways; 0 for those that stay side by side.</summary>
    public float Spread { get; set; }

    /// <summary>How many neighbours are missing in each row: left of the middle in one, right of it in the next.</summary>
    public int Gap { get; set; }

    /// <summary>A second front comes from behind the enemy, towards the first one. Both are open on the same side.</summary>
    public bool Closes { get; set; }

    /// <summary>Those who go their own ways begin so many metres round the enemy, and not at the caster; 0 for the caster.</summary>
    public float From { get; set; }

    /// <summary>Each row strikes a second time, with the next one.</summary>
    public bool Returns { get; set; }

    /// <summary>Each of its blows falls where he is by then.</summary>
    private bool MeansHimAlone => Abreast == 1 && Turning >= 360 && Caster is EnemyCharacter { Boss: true };

    /// <summary>Of a pack one strikes at a time: whoever steps out of one's way must not stand in another's.</summary>
    public override bool HasToWait => Caster is EnemyCharacter { Boss: false } && _enemyModule?.Enemy is { } enemy
        && _areas?.IsAnnounced<TremorAbility>(enemy.Object.Position, 3 * Range) == true;

    public override void Initialize()
    {
        base.Initialize();
        if (Caster is EnemyCharacter { Boss: true })
            _areas?.Prepare(AreaEffectID, Rows * (Abreast - Gap) * (Closes || Returns ? 2 : 1));
    }

    protected override IEnumerator IE_Cast(Action callback)
    {
        if (_enemyModule?.Enemy is { } target)
            Begin(target.Object.Position);
        _animator?.SetCasting(true);
        for (var row = 0; row < _rows; row++)
        {
            if (MeansHimAlone)
                yield return IE_AwaitEndOfMercy();
            if (_enemyModule?.Enemy is not { } enemy)
                break;
            _isOpenLeft = !_isOpenLeft;
            Return();
            var gap = _isOpenLeft ? Abreast / 2 - Gap : Abreast / 2 + 1;
            for (var i = 0; i < _ends.Count; i++)
            {
                _ends[i] = Next(_ends[i], enemy.Object.Position);
                if ((i % Abreast < gap || i % Abreast >= gap + Gap) && Ground.Nearest(_ends[i].Place, Range / 2, out _))
                    Strike(_ends[i].Place, Range * (1 + row * Growth));
            }

            yield return After.Seconds(row < _rows - 1 || Returns ? Interval / Tempo : TargetDuration + Blow);
        }

        if (Returns)
        {
            Return();
            yield return After.Seconds(TargetDuration + Blow);
        }

        _animator?.SetCasting(false);
        yield return IE_Rest(RestDuration, mistake: DazeModule.ShortSeconds);
        Finish(callback);
    }

    private void Strike(Vector3 place, float range)
    {
        Announce(place, range, TargetDuration);
        _now.Add((place, range));
    }

    private void Return()
    {
        _last.Clear();
        _last.AddRange(_now);
        _now.Clear();
        if (!Returns)
            return;
        foreach (var (place, range) in _last)
            Announce(place, range, TargetDuration);
    }

    /// <summary>What goes straight on comes in such steps that the enemy does not stand between two circles, and of rays one means him.</summary>
    private void Begin(Vector3 enemy)
    {
        var toEnemy = (enemy - Caster.Object.Position) with { Y = 0 };
        var (way, distance) = (Turn.Unit(toEnemy), toEnemy.Length());
        var isBoss = Caster is EnemyCharacter { Boss: true };
        var strides = distance / Stride;
        _stride = Turning == 0 && distance > Stride ? distance / (isBoss ? MathF.Ceiling(strides) : MathF.Round(strides)) : Stride;

        // nobody stands at an edge that a boss's gate does not reach
        var steps = Turning == 0 && isBoss ? (int)MathF.Round(distance / _stride) : 0;
        _rows = Math.Max(Rows, Closes ? (steps + 1) / 2 : steps);
        _movementModule?.Stay();
        _movementModule?.LookDirection(way);
        _ends.Clear();
        _now.Clear();
        var aside = Spread == 0 ? new Vector3(way.Z, 0, -way.X) * (Range * Neighbour) : Vector3.Zero;
        for (var i = 0; i < Abreast; i++)
        {
            var fromMiddle = i - (Abreast - 1) / 2f;
            var his = Vector3.Transform(way, Turn.ByYaw(Spread * fromMiddle));
            _ends.Add(From > 0 ? (enemy - his * From, his) : (Caster.Object.Position + aside * fromMiddle, his));
        }

        // they meet half way
        for (var i = 0; Closes && i < Abreast; i++)
            _ends.Add((_ends[i].Place + way * ((2 * _rows + 1) * _stride), -way));
    }

    private (Vector3 Place, Vector3 Way) Next((Vector3 Place, Vector3 Way) end, Vector3 enemy)
    {
        if (Turning == 0)
            return (end.Place + end.Way * _stride, end.Way);
        var left = (enemy - end.Place) with { Y = 0 };
        var way = Vector3.Transform(Vector3.UnitZ, Turn.Towards(Turn.Along(end.Way), Turn.Along(left), Turning));
        return (end.Place + way * Math.Min(Stride, left.Length()), way);
    }
}
