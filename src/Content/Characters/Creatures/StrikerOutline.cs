using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Characters.Tasks;
using Quendal.Core;

namespace Quendal.Content;

/// <summary>
/// Whoever strikes the hero next has an amber outline from the moment he runs in, also where others hide him, and flashes as his blow lands. After a heavy one
/// he keeps his outline for a moment: it is he who is named beside the hero.
/// </summary>
internal sealed class StrikerOutline : BaseModule
{
    /// <summary>It is not the hero's red: beside each other the two stay two.</summary>
    private static readonly Color Amber = "#ffa21c";

    /// <summary>So many seconds before his blow he begins to flash, and for so long.</summary>
    private const float Landing = 0.06f, StrikeTime = 0.22f;

    private CreaturePaint? _paint;
    private EnemyCharacter? _creature;
    private Tether? _tether;
    private bool _strikesNext, _strikes;

    private bool IsAlive => _creature is { IsAlive: true };

    public override void Initialize()
    {
        base.Initialize();
        (_paint, _creature) = (Controller.GetModule<CreaturePaint>(), Controller.Object.Get<EnemyCharacter>());
        _tether ??= new Tether(Controller.Object);
        Listen(Controller.GetModule<AttributesModule>(), Accuse, (it, h) => it.OnDeath += h, (it, h) => it.OnDeath -= h);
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
        if (isNext == _strikesNext)
            return;
        _strikesNext = isNext;
        _paint?.Alarm(isNext ? Amber : Color.Clear);
    }
}
