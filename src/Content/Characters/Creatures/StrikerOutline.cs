using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Characters.Tasks;
using Quendal.Core;

namespace Quendal.Content;

/// <summary>
/// Whoever strikes the hero next has an amber outline from the moment he runs in, also where others hide him, and flashes as his blow lands. After a heavy one
/// he keeps his outline for a moment: it is he who is named beside the hero. In the last second before his blow light lies on him, and all others are darker.
/// Whoever would send a tap back has only his thorns: amber invites a blow.
/// </summary>
internal sealed class StrikerOutline : BaseModule
{
    /// <summary>It is not the hero's red: beside each other the two stay two.</summary>
    private static readonly Color Amber = "#ffa21c";

    /// <summary>So many seconds before his blow he begins to flash, and for so long.</summary>
    private const float Landing = 0.06f, StrikeTime = 0.22f;

    /// <summary>How fast the others grow darker, a second, and light again: blows follow each other, and a crowd must not blink.</summary>
    private const float Darken = 8, Lighten = 1.6f;

    /// <summary>On whoever is about to strike.</summary>
    private static readonly Color Light = "#ffb45a40";

    private CreaturePaint? _paint;
    private EnemyCharacter? _creature;
    private Tether? _tether;
    private float _calm;
    private RebuffModule? _thorns;
    private Color _band;
    private bool _strikes, _isDue;

    private bool IsAlive => _creature is { IsAlive: true };

    public StrikerOutline() => Hear(Accuse, (AttributesModule it, Action h) => it.OnDeath += h, (it, h) => it.OnDeath -= h);

    public override void Initialize()
    {
        base.Initialize();
        (_paint, _creature) = (Controller.GetModule<CreaturePaint>(), Controller.Object.Get<EnemyCharacter>());
        _thorns = Controller.GetModule<RebuffModule>();
        _tether ??= new Tether(Controller.Object);
    }

    protected override void EachFrame() => Accuse();

    private void Accuse()
    {
        var blow = IsAlive && !_creature!.Boss ? Warnings.ForemostOf(_creature) : null;
        _tether?.Show(blow, Amber);
        var isBlamed = IsAlive && Warnings.IsBlamed(_creature!);
        var strikes = isBlamed || blow is { MeansHero: true, Remaining: < Landing };
        if (strikes && !_strikes)
            _paint?.Flash(CreaturePaint.Heat, StrikeTime);
        _strikes = strikes;
        var isNext = isBlamed || blow is not null || (Warnings.StruckAt is null && IsAlive && KeepOff.RunsIn(_creature!));
        StandOut(blow is not null && Warnings.IsDue(blow), isNext);
        var band = isNext && _thorns is not { Warns: true } ? Amber : Color.Clear;
        if (band == _band)
            return;
        _band = band;
        _paint?.Alarm(band);
    }

    private void StandOut(bool isDue, bool isNext)
    {
        if (isDue != _isDue)
            _paint?.Light((_isDue = isDue) ? Light : Color.Clear);
        var aim = Warnings.AreTense && !isNext && IsAlive && !_creature!.Boss ? 1 : 0;
        if (aim == _calm)
            return;
        _calm = isNext ? 0 : Math.Clamp(aim, _calm - Lighten * Clock.Delta, _calm + Darken * Clock.Delta);
        _paint?.Calm(_calm);
    }
}
