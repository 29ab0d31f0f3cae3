using System.Collections;
using System.Runtime.InteropServices;
using Quendal.Characters;
using Quendal.Core;

namespace Quendal.Abilities;

/// <summary>
/// Strikes whole lanes through the room, which everybody sees first: side by side or all round, and each wave where the last one left room. Lanes that burn on
/// may turn meanwhile, as the beams of a lighthouse do: whoever walks round with them is safe.
/// </summary>
internal sealed class LanesAbility : StrikingAbility
{
    /// <summary>Seconds in which nobody is struck again.</summary>
    private const float Mercy = 0.8f;

    /// <summary>
    /// Seconds in which nothing hurts whom a boss's light has burnt: it is dear, and he needs them to get out of it. Whoever is still there then is burnt
    /// again.
    /// </summary>
    private const float MercyOfLight = 2;

    /// <summary>So many seconds of their turn belong to the warning: one sees which way they will go.</summary>
    private const float Lead = 0.35f;

    /// <summary>Degrees from one edge of the floor that is shaded before it to the next.</summary>
    private const float Facet = 12;

    /// <summary>Metres beyond the floor at which it still shines.</summary>
    private const float Brim = 0.5f;

    /// <summary>Metres between two lanes that are seen as one.</summary>
    private const float Seam = 0.05f;

    /// <summary>Metres from one thing to the next that is seen to strike on a lane, and the seconds before the blow in which it falls.</summary>
    private const float Stride = 2.2f, Fall = 0.35f;

    /// <summary>How many of those may fall together.</summary>
    private const int Course = 24;

    /// <summary>
    /// Seconds for which a beam that turns back stands first, and the share of its time after which it does: it comes back farther than it went, also to who
    /// has let it pass and stands still.
    /// </summary>
    private const float Pause = 0.6f, Out = 0.3f;

    /// <summary>Seconds for which a lane is still seen that stays where it is and has caught the hero: it strikes nobody any more.</summary>
    private const float Spent = 0.15f;

    /// <summary>Seconds from the end of one creature's lanes to the next one's: nobody shall step out of one into another.</summary>
    private const float FreeFor = 0.6f;

    [Inject] internal AOEFactory? _areas;

    private static double _floorIsFreeAt;

    private readonly List<(Vector3 From, Vector3 To)> _lanes = [];
    private readonly List<(Vector3 From, Vector3 To)> _sweep = [];
    private readonly List<int> _marks = [];
    private Vector3 _ahead;
    private float _turned, _sparedUntil;
    private int _wave, _casts;
    private HomeModule? _home;

    static LanesAbility() => Statics.OnReset(() => _floorIsFreeAt = double.NegativeInfinity);

    /// <summary>The marker of each lane, and what is seen to strike on it; 0 for nothing.</summary>
    public int Look { get; set; }

    public int AreaEffectID { get; set; }
    public int Count { get; set; }

    /// <summary>Degrees between neighbours that begin at the caster; 0 for those that lie side by side through the whole room.</summary>
    public float Spread { get; set; }

    /// <summary>With each further cast there is one lane more, up to so many, and all round they part the circle; 0 for those that stay as they are.</summary>
    public int Most { get; set; }

    /// <summary>Each further wave has so many lanes more, and they part the circle anew: whoever has found the gap has to look for the next one.</summary>
    public int Growth { get; set; }

    /// <summary>Metres between neighbours that lie side by side.</summary>
    public float Apart { get; set; }

    public float Length { get; set; }
    public float Width { get; set; }

    /// <summary>How often lanes are struck, and the seconds from one blow to the next warning.</summary>
    public int Waves { get; set; }

    public float Interval { get; set; }

    /// <summary>
    /// Each wave aims anew, instead of striking where the last one has left room. Whoever lays it through the whole room walks on before.
    /// </summary>
    public bool AimsAgain { get; set; }

    /// <summary>Seconds for which a lane goes on striking, and the degrees by which it turns in each of them.</summary>
    public float Burns { get; set; }

    public float Turning { get; set; }

    /// <summary>On their way they stand for a moment, and come back.</summary>
    public bool TurnsBack { get; set; }

    /// <summary>Nothing is feared more, and it costs the same each time.</summary>
    public bool IsLightOfBoss => Burns > 0 && Turning != 0 && Caster is EnemyCharacter { Boss: true };

    /// <summary>Some creature's lanes are seen, or a trap's.</summary>
    public static bool CoverFloor => FloorIsFreeFor < 0;

    /// <summary>Seconds since the last of them have ended; negative before that.</summary>
    public static double FloorIsFreeFor => Clock.TotalTime - _floorIsFreeAt;

    public override bool HasToWait => Caster is EnemyCharacter { Boss: false } && CoverFloor;

    private int Lanes => Math.Max(Count, Math.Min(Count + _casts, Most)) + _wave * Growth;

    private float Between => Most > 0 || Growth > 0 ? 360f / Lanes : Spread;

    public override void Initialize()
    {
        base.Initialize();
        _home = AtHome ? Caster.Controller.GetModule<HomeModule>() : null;
        if (AreaEffectID > 0 && Caster is EnemyCharacter { Boss: true })
            _areas?.Prepare(AreaEffectID, Course);
    }

    public override bool CanCast() => _enemyModule?.Enemy is { } enemy && Reaches(enemy);

    public override void Cast(Action callback)
    {
        if (Caster is EnemyCharacter { Boss: false })
            TakeFloor(TargetDuration + Burns + FreeFor);
        base.Cast(callback);
    }

    /// <summary>For so many seconds nobody's lanes begin.</summary>
    public static void TakeFloor(float seconds) => _floorIsFreeAt = Clock.TotalTime + seconds;

    public override void StopCasting()
    {
        base.StopCasting();
        foreach (var mark in _marks)
            _attackAreaModule?.HideLine(mark);
        _marks.Clear();
    }

    protected override IEnumerator IE_Cast(Action callback)
    {
        _home?.GoHome();
        while (_home is { IsReturning: true })
            yield return null;
        _animator?.SetCasting(true);
        var waves = Waves + More;
        for (_wave = 0; _wave < waves; _wave++)
        {
            yield return IE_AwaitEndOfMercy();
            if (_enemyModule?.Enemy is not { } enemy || _wave > 0 && IfStays && !RootsModule.Waits(enemy))
                break;
            if (_wave == 0 || AimsAgain)
                _ahead = Turn.Unit((Foresee(enemy, TargetDuration) - Caster.Object.Position) with { Y = 0 });
            _turned = 0;
            _lanes.Clear();
            _movementModule?.Stay();
            _movementModule?.LookDirection(_ahead);
            var (start, falls) = (Clock.Time, false);
            yield return IE_Announce(TargetDuration, () =>
            {
                var left = start + TargetDuration - Clock.Time;
                _turned = -Lead * Turning * left / TargetDuration;
                Show();
                if (left <= Fall && !falls)
                    ShowBlow(left);
                falls = left <= Fall;
            });
            yield return IE_Burn();
            foreach (var mark in _marks)
                _attackAreaModule?.HideLine(mark);
            _marks.Clear();
            if (_wave < waves - 1 && AimsAgain && Spread == 0)
                yield return IE_GoRound(Interval);
            else if (_wave < waves - 1)
                yield return After.Seconds(Interval);
        }

        _casts++;
        _animator?.SetCasting(false);
        yield return IE_Rest(RestDuration, mistake: DazeModule.ShortSeconds);
        Finish(callback);
    }

    private IEnumerator IE_Burn()
    {
        var (start, end) = (Clock.Time, Clock.Time + Math.Max(Burns, Blow));
        while (Clock.Time < end)
        {
            var passed = Clock.Time - start;
            _turned = TurnedAfter(passed);
            if (Turning != 0)
                _movementModule?.LookDirection(Vector3.Transform(_ahead, Turn.ByYaw(_turned)));
            Show(passed);
            if (Strike() && Turning == 0)
                end = Math.Min(end, Clock.Time + Spent);
            yield return null;
        }
    }

    private float TurnedAfter(float seconds) =>
        Turning * (TurnsBack ? Math.Min(seconds, Out * Burns) - Math.Max(seconds - Out * Burns - Pause, 0) : seconds);

    private void Show(float passed = 0)
    {
        // tables stay where they are
        if (Spread > 0 || _lanes.Count == 0)
            Lay();
        for (var i = 0; i < _lanes.Count; i++)
        {
            ReadOnlySpan<Vector3> way = [_lanes[i].From, _lanes[i].To];
            if (i < _marks.Count)
                _attackAreaModule?.UpdateLine(_marks[i], way, Width);
            else
                _attackAreaModule?.ShowLine(way, Width, TargetDuration, _marks.Add, IsGreat, Look, DamageMultiplier);
            if (Turning != 0 && i < _marks.Count)
                ShowSweep(i, passed);
        }
    }

    /// <summary>
    /// All the floor that it will still strike, up to its outer edge: nobody is struck who stands beside it. Before it turns back it is seen how far it goes.
    /// </summary>
    private void ShowSweep(int number, float passed)
    {
        _sweep.Clear();
        var end = TurnsBack && passed < Out * Burns ? Out * Burns : Burns;
        var (from, to) = (_turned, TurnedAfter(end));
        var facets = (int)MathF.Ceiling(MathF.Abs(to - from) / Facet);
        for (var i = 0; i <= facets; i++)
        {
            var (near, far) = Beam(number, float.Lerp(from, to, (float)i / Math.Max(facets, 1)));
            var way = Turn.Unit(far - near);
            var edge = new Vector3(way.Z, 0, -way.X) * (Width / 2 * MathF.Sign(to - from));
            _sweep.Add((near + edge, far + edge));
        }

        _attackAreaModule?.LeadLine(_marks[number], CollectionsMarshal.AsSpan(_sweep), end - passed);
    }

    private void Lay()
    {
        _lanes.Clear();
        for (var i = 0; i < Lanes; i++)
            if ((Spread > 0 ? Beam(i, _turned) : Table(i)) is { } lane)
                _lanes.Add(lane);
    }

    /// <summary>From the caster to the next wall, or to where the floor ends: behind a pillar one is safe.</summary>
    private (Vector3 From, Vector3 To) Beam(int number, float turned)
    {
        var from = Caster.Object.Position with { Y = 0 };
        var yaw = Between * Number(number) + turned;
        var way = Vector3.Transform(_ahead, Turn.ByYaw(yaw));
        var length = Physics.Ray(from + Vector3.UnitY, way, Length, GameLayers.Walls, out var wall) ? wall.Distance : Length;
        while (length > 0 && Ground.RoomAt(from + way * length) is < -Brim and var room)
            length = Math.Max(0, length + room + Brim / 2);
        return (from, from + way * length);
    }

    /// <summary>From where the floor begins to where it ends; null beside it.</summary>
    private (Vector3 From, Vector3 To)? Table(int number)
    {
        const float step = 0.5f;
        var aside = new Vector3(_ahead.Z, 0, -_ahead.X) * (Apart * Number(number));
        var middle = Caster.Object.Position with { Y = 0 } + aside;
        var (first, last) = (Length, -Length);
        for (var far = -Length; far <= Length; far += step)
            if (Ground.Nearest(middle + _ahead * far, step, out _))
                (first, last) = (Math.Min(first, far), Math.Max(last, far));
        return first < last ? (middle + _ahead * first, middle + _ahead * last) : null;
    }

    /// <summary>Counted from the middle one; every second wave fills the gaps of the one before, unless it aims anew or grows.</summary>
    private float Number(int number) => number - (Lanes - 1) / 2f + (AimsAgain || Growth > 0 ? 0 : 0.5f * (_wave % 2));

    /// <returns>Whether it has struck somebody.</returns>
    private bool Strike()
    {
        if (Clock.Time < _sparedUntil || _enemyModule?.Enemy is not { } enemy || !CanHit(enemy))
            return false;
        var touched = 0;
        foreach (var (from, to) in _lanes)
        {
            // nobody is safe on the seam of two that lie side by side
            var depth = Rim.DepthIn(enemy.Object.Position, from, to, Width);
            if (depth < Rim.Width && (depth < -Seam || ++touched < 2))
                continue;
            (_sparedUntil, DamageDirection) = (Clock.Time + Mercy, Turn.Unit(to - from));
            ComputeDamage(this, out var damage, out var isCritical, DamageType);
            HandleHit(enemy, new Hit(this, enemy.HitableTransform.Position, -DamageDirection, damage, DamageType, isCritical));
            if (IsLightOfBoss)
                enemy.Controller.GetModule<AttributesModule>()?.Spare(MercyOfLight);
            return true;
        }

        return false;
    }

    /// <param name="left">Seconds until then.</param>
    private void ShowBlow(float left)
    {
        if (AreaEffectID == 0)
            return;
        foreach (var (from, to) in _lanes)
        {
            var way = Turn.Unit(to - from);
            for (var far = Stride / 2; far < Vector3.Distance(from, to); far += Stride)
                if (Ground.Nearest(from + way * far, Width / 4, out var place))
                    _areas?.Show(AreaEffectID, Width / 2, place, left);
        }
    }
}
