using Quendal.Abilities;

namespace Quendal.Characters;

/// <summary>A leader who leaves the hero to others, and comes only for a single blow or shot now and then.</summary>
internal abstract class AloofLeader : Occupation
{
    /// <summary>
    /// Seconds until he does so first, from one time to the next, and for which he tries: nobody who leads only looks on, and none is a danger who is there to
    /// be caught, or to be reached behind others.
    /// </summary>
    private const float FirstBlow = 2.5f, Interval = 7, Longing = 3;

    private CreatureAbilitiesModule? _abilities;
    private float _strikesAt, _strikesUntil;

    public override bool LetsHimStrike => Clock.Time < _strikesUntil || _abilities is { IsBusy: true };

    /// <summary>Where he may go.</summary>
    protected List<Vector3> Places { get; private set; } = [];

    protected MovementModule? Feet { get; private set; }

    public override void Initialize()
    {
        base.Initialize();
        (Feet, _abilities) = (Controller.GetModule<MovementModule>(), Controller.GetModule<CreatureAbilitiesModule>());
    }

    /// <param name="places">Where he may go.</param>
    public virtual void Begin(List<Vector3> places) => (Places, _strikesAt) = (places, Clock.Time + FirstBlow);

    /// <summary>He comes now.</summary>
    public void Strike() => (_strikesAt, _strikesUntil) = (Clock.Time + Interval, Clock.Time + Longing);

    /// <summary>He turns round for a single blow, and goes on as soon as it has begun.</summary>
    protected override void EachFrame()
    {
        if (Clock.Time < _strikesUntil && _abilities is { IsBusy: true })
            _strikesUntil = 0;
    }

    protected void StrikeIfDue()
    {
        if (Clock.Time >= _strikesAt)
            Strike();
    }
}
