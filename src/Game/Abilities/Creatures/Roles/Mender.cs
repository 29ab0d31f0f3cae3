using Quendal.Characters;

namespace Quendal.Abilities;

/// <summary>
/// A thread of light from him heals the one who is hurt most, right across the room. It ends for a while as somebody strikes him, and tears when the hero runs
/// through it: that costs him his wits.
/// </summary>
internal sealed class Mender : WaveRole
{
    /// <summary>Metres to which the thread reaches, and how near to it the hero's middle has to come.</summary>
    private const float Reach = 18, Width = 0.6f;

    /// <summary>Seconds until it has arrived, and the share of all health that it gives back in each one after that, bit by bit.</summary>
    private const float Growing = 0.8f, Healing = 0.07f, Interval = 0.25f;

    /// <summary>Seconds for which he lets it be after a blow, and after it was torn.</summary>
    private const float AfterBlow = 1.5f, AfterTear = 4;

    /// <summary>Whoever has lost less than this share needs no help yet.</summary>
    private const float Whole = 0.97f;

    private float _restsUntil, _healsAt;

    /// <summary>The hero has run through the thread.</summary>
    public event Action? OnTorn;

    public override CreatureRole Role => CreatureRole.Mender;

    /// <summary>Whom he heals; null for nobody.</summary>
    public Character? Patient { get; private set; }

    /// <summary>How far the thread has come on its way to him, from 0 to 1.</summary>
    public float Grown { get; private set; }

    public override void Initialize()
    {
        base.Initialize();
        Listen(Controller.GetModule<HitableModule>(), (Hit _) => Rest(AfterBlow), (it, h) => it.OnHit += h, (it, h) => it.OnHit -= h);
    }

    protected override void EachFrame()
    {
        base.EachFrame();
        if (!IsUp || Clock.Time < _restsUntil)
        {
            Patient = null;
            return;
        }

        if (!NeedsHelp(Patient))
        {
            (Patient, Grown) = (FindPatient(), 0);
            _healsAt = Clock.Time + Growing;
        }

        if (Patient is not { } patient)
            return;
        Grown = Math.Min(1, Grown + Clock.Delta / Growing);
        if (IsCrossed(patient))
            Tear();
        else if (Clock.Time >= _healsAt)
            Heal(patient);
    }

    private static AttributesModule? LifeOf(Character one) => one.Controller.GetModule<AttributesModule>();

    /// <summary>Menders do not heal each other, or their fights would have no end.</summary>
    private bool NeedsHelp(Character? one) =>
        one.OrNull() is { } hurt && CanBeHelped(hurt) && hurt.Controller.GetModule<Mender>() is null && LifeOf(hurt) is { Hits.Progress: < Whole }
        && Vector3.Distance(hurt.Object.Position, Body.Position) < Reach;

    private Character? FindPatient() => Everybody.Here.Where(NeedsHelp).MinBy(static one => LifeOf(one)!.Hits.Progress);

    private void Heal(Character patient)
    {
        _healsAt = Clock.Time + Interval;
        var health = LifeOf(patient)!.Hits;
        health.Value = Math.Min(health.MaxValue, health.Value + health.MaxValue * Healing * Interval);
    }

    /// <summary>Between the two bodies, and not merely beside one of them.</summary>
    private bool IsCrossed(Character patient)
    {
        if (_hero.OrNull() is not { IsAlive: true } hero)
            return false;
        var (way, to) = ((patient.Object.Position - Body.Position) with { Y = 0 }, (hero.Object.Position - Body.Position) with { Y = 0 });
        var along = Vector3.Dot(to, Turn.Unit(way));
        return along > Width && along < Math.Min(Grown, 1) * way.Length() - Width && (to - Turn.Unit(way) * along).Length() < Width;
    }

    private void Tear()
    {
        OnTorn?.Invoke();
        Rest(AfterTear);
        Stumble();
    }

    private void Rest(float seconds) => _restsUntil = Math.Max(_restsUntil, Clock.Time + seconds);
}
