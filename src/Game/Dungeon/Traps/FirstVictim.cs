using Quendal.Characters;

namespace Quendal.Dungeon;

/// <summary>
/// A trap shows on somebody else what it does. The first creatures of a fight do not go round it yet, and it waits for one of them; then all of them know it.
/// </summary>
internal sealed class FirstVictim : Component
{
    /// <summary>Seconds from its warning until it may begin anew.</summary>
    private const float Deed = 2;

    /// <summary>All in the room. Whoever is to appear asks them for each place.</summary>
    private static readonly List<FirstVictim> Here = [];

    private readonly List<EnemyCharacter> _creatures = [];
    private float _since = float.PositiveInfinity, _restsUntil;
    private bool _isKnown;

    static FirstVictim() => Statics.OnReset(Here.Clear);

    /// <summary>Seconds for which it waits from the moment when somebody is after the hero.</summary>
    public required float Patience { get; init; }

    /// <summary>The hero sets it off meanwhile by stepping on it: he is through before it strikes, and whoever is at his heels is not.</summary>
    public bool MindsHero { get; init; }

    public required Hazard Hazard { get; init; }

    public required ActivateTrapModule Timer { get; init; }

    /// <summary>Seconds from its warning to its blow.</summary>
    public required float Warning { get; init; }

    private bool IsWaiting => !_isKnown && Clock.Time >= _since;

    private bool IsHeroOnIt => MindsHero && World.First<PlayerCharacter>() is { IsAlive: true } hero
        && Vector3.Distance(hero.Object.Position with { Y = 0 }, Object.Position) < Hazard.Radius;

    private bool IsAtIt => Clock.Time < _restsUntil;

    /// <summary>Whether one that is not known yet lies on the straight way from there to the hero.</summary>
    public static bool IsOnWay(Vector3 from, Vector3 hero)
    {
        foreach (var trap in Here)
            if (!trap._isKnown && trap.IsBetween(from, hero))
                return true;
        return false;
    }

    protected override void WhenActive() => Here.Add(this);

    protected override void WhenInactive() => Here.Remove(this);

    protected override void WhenCreated() => Timer.HasToWait = () => (IsWaiting && !IsHeroOnIt) || IsAtIt;

    protected override void EachFrame()
    {
        if (!_isKnown)
            LookOut();
        Hazard.IsLure = IsWaiting || IsAtIt;
    }

    private void LookOut()
    {
        World.FindAll(_creatures);
        foreach (var creature in _creatures)
        {
            if (creature is not { IsAlive: true, Boss: false } || creature.Controller.GetModule<BaseEnemyModule>() is not { Enemy: not null })
                continue;
            _since = Math.Min(_since, Clock.Time);
            var soon = creature.Object.Position + (creature.Controller.GetModule<MovementModule>()?.Velocity ?? default) * Warning;
            if (Vector3.Distance(soon with { Y = 0 }, Object.Position) > Hazard.Radius / 2 || !Timer.CanActivate)
                continue;
            (_isKnown, _restsUntil) = (true, Clock.Time + Deed);
            Timer.OnTrapActivated?.Invoke(); // whenever it has struck last
            return;
        }

        _isKnown = Clock.Time > _since + Patience;
    }

    private bool IsBetween(Vector3 from, Vector3 to)
    {
        const float NearEnds = 1;
        var (way, there) = ((to - from) with { Y = 0 }, (Object.Position - from) with { Y = 0 });
        var gone = Vector3.Dot(there, Turn.Unit(way));
        return gone > NearEnds && gone < way.Length() - NearEnds && (there - Turn.Unit(way) * gone).Length() < Hazard.Radius / 2;
    }
}
