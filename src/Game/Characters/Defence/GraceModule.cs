using Quendal.Abilities;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;

namespace Quendal.Characters;

/// <summary>
/// However many strike, and however long, the hero has the time to see it and to get away: some of his health may go at once, and after that only a little
/// each second until he has had a rest. What strikes together counts as one blow, and after a heavy one nothing hurts him for a moment: one mistake is paid
/// once. From Medium on the size of a creature tells what its blow costs, so that one learns whom to fear.
/// </summary>
internal sealed class GraceModule : BaseModule, IHitableModuleAddon
{
    /// <summary>What strikes within so many seconds strikes together. It is a heavy blow once it has cost that share of the full health.</summary>
    private const float Together = 0.3f, Heavy = 0.12f;

    /// <summary>Seconds in which nothing hurts whom a blow with a share of its own has struck, unless he has taken root: one slip is paid once.</summary>
    private const float Mercy = 1.6f;

    /// <summary>
    /// The same after one that cost more than it is worth, since he is to feel each: a shot that comes back does not strike him twice. And after each blow of
    /// a boss's servants and of his room, since he himself is always about to strike.
    /// </summary>
    private const float Respite = 0.8f;

    /// <summary>What strikes within so many seconds is one volley.</summary>
    private const float Volley = 0.5f;

    /// <summary>Whoever has not stood in embers for so many seconds steps into them anew.</summary>
    private const float Cooling = 1.5f;

    /// <summary>The share that a floor which burns takes in a second at most, however many flames he stands in.</summary>
    private const float MostByFloor = 0.1f;

    /// <summary>The share that an ordinary creature takes at once at most, however great its blow, and however long he has stood there.</summary>
    private const float Utmost = 0.3f;

    /// <summary>
    /// Metres a second with which one leaves most marks in time. Whoever is slower stands in more of them: each takes less of him, and he has longer to walk
    /// out of the next.
    /// </summary>
    private const float Nimble = 5;

    /// <summary>So many times as much may each second take of a hero who has taken root.</summary>
    private const float Unspared = 3;

    /// <summary>
    /// The share that it costs to be outside of the light when the whole floor is struck, by difficulty. The grandest threat is dear in every dungeon, also
    /// to whoever has just been struck, but no dearer than the greatest blow of a boss.
    /// </summary>
    private static readonly float[] ByWholeFloor = [0.2f, 0.26f, 0.31f];

    /// <summary>
    /// A run has a danger of its own for the hero who comes fresh from town. From the third fight on he is used up on Medium and Hard, and this share of the
    /// dungeon's danger is enough. On Easy he first gets to know the place.
    /// </summary>
    private static readonly float[] LaterOn = [1, 0.72f, 0.72f];

    /// <summary>The share of the full health that goes at once at most, by difficulty.</summary>
    internal required float[] _mostAtOnce;

    /// <summary>
    /// The share that all blows of a second take at most, by difficulty, and of half a second once he has taken root: of what his bar can hold now, so that a
    /// cracked one is not emptied by two.
    /// </summary>
    internal float[] _mostTogether = [float.MaxValue];

    /// <summary>From Medium on the most that ordinary creatures take at once, since none of them takes much alone.</summary>
    internal float _mostByCrowd = float.MaxValue;

    /// <summary>The share that a single blow of theirs comes near to: a small one's or a plain shot, a common one, a captain's, and a great one.</summary>
    internal (float Small, float Common, float Captain, float Great) _mostBySize;

    /// <summary>How many times that share it costs at most, whatever the dungeon makes of it, by difficulty, and whoever has taken root.</summary>
    internal float[] _utmost = [float.MaxValue], _utmostOfRooted = [float.MaxValue];

    /// <summary>
    /// The same for a great blow of a boss, whatever the dungeon makes of all others: what his fight is about is learnt from the first one that strikes.
    /// Null if it is like any other.
    /// </summary>
    internal float[]? _mostByBoss;

    /// <summary>The same for what runs over him on its rails.</summary>
    internal float[]? _byRunningOver;

    /// <summary>How many times its share a blow takes that has one of its own, by difficulty. Null if it is like any other.</summary>
    internal float[]? _timesShare;

    /// <summary>
    /// The least that a great blow of a boss takes from whoever has taken root and was told so: no armour is thick enough to stand in his signs. Null if it
    /// may take less.
    /// </summary>
    internal float[]? _leastOfRooted;

    /// <summary>The same for what creatures announce: no ordinary fight is won by standing in it either.</summary>
    internal float[]? _leastOfRootedByOthers;

    /// <summary>
    /// The part of that share which he feels whatever he wears, by difficulty: he minds the marks on the floor, and learns whom to fear. What strikes together
    /// owes it once, and each shot of a volley its part.
    /// </summary>
    internal float[] _leastBySize = [0];

    /// <summary>The same for traps.</summary>
    internal float[] _leastOfTrap = [0], _leastOfGreatTrap = [0];

    /// <summary>The same for the first step into embers. Whoever stays there is burnt on as his armour lets it.</summary>
    internal float[] _leastOfEmbers = [0];

    /// <summary>The share that all traps together take within half a second at most.</summary>
    internal float _mostByTraps = float.MaxValue;

    /// <summary>The share that each second gives back of it.</summary>
    internal required float _perSecond;

    /// <summary>Seconds without harm after a heavy blow; after one that is twice as heavy, twice as many, unless he has taken root.</summary>
    internal float _breath;

    /// <summary>What the dungeon makes of all this on its difficulty, and in this room.</summary>
    internal float _danger = 1;

    [Inject] internal AdventureService? _adventureService;
    [Inject] internal MapDataModule? _mapDataModule;
    [Inject] internal MapEnemiesModule? _mapEnemiesModule;

    private AttributesModule? _attributes;
    private RootsModule? _roots;
    private float _taken, _lastBlow, _moment, _felt, _momentEnds, _momentCost, _byAll, _burstEnds, _byTraps, _volleyEnds, _burntAt = float.NegativeInfinity;
    private float _scorchedAt = float.NegativeInfinity;
    private bool _isRaised;

    /// <summary>Metres a second that he walks by nature.</summary>
    public float Pace { get; set; } = Nimble;

    /// <summary>How much of the full health has just gone. Forgotten as it is given back.</summary>
    public float JustLost => Math.Max(0, _taken - (Clock.Time - _lastBlow) * _perSecond * Bite * (IsRooted ? Unspared : 1));

    /// <summary>Before armour and shields: they take their part of what he would feel, and nothing charges him for that again.</summary>
    public int Priority => int.MaxValue;

    public override void Initialize()
    {
        base.Initialize();
        _attributes = Controller.GetModule<AttributesModule>();
        _roots = Controller.GetModule<RootsModule>();
        Listen(Controller.GetModule<HitableModule>(), Breathe, (it, h) => it.OnHit += h, (it, h) => it.OnHit -= h);
    }

    public override void RoundStarted()
    {
        base.RoundStarted();
        if (_mapDataModule is not { CurrentDifficultyData: { } row } map)
            return;
        _danger = Difficulty <= (int)GameDifficulty.Hard && !map.IsChallengeDungeon
            ? float.Lerp(row.FirstDanger, row.Danger * OnDifficulty(LaterOn), Math.Min(map.FightsBefore / 2f, 1))
            : row.Danger;
    }

    private int Difficulty => _adventureService?.Data?.Difficulty ?? 0;

    private bool IsLimitedBySize => Difficulty >= (int)GameDifficulty.Medium;

    /// <summary>What is left of a blow for whoever is slow. Below Hard he needs no such help: most fall to his heavy blows before they strike.</summary>
    private float Firmness => Difficulty < (int)GameDifficulty.Hard ? 1 : Math.Min(1, Pace / Nimble);

    /// <summary>A long night grows harder towards its end.</summary>
    private float Bite => _mapEnemiesModule?.WaveEnemySpawner?.Bite ?? 1;

    public bool CanGetHit(Hit hit) => _attributes is not null;

    public void GetHit(Hit hit, out float injury)
    {
        injury = 0;
        if (Clock.Time >= _burstEnds)
            (_byAll, _burstEnds) = (0, Clock.Time + (IsRooted ? Volley : 1));
        Weigh(hit);
        if (hit.hitter is BaseTrapCombatModule trap)
            WeighTrap(trap, hit);
        hit.damage = Math.Min(hit.damage, Math.Max(0, OnDifficulty(_mostTogether) * _attributes!.Hits.MaxValue - _byAll));
        _byAll += hit.damage;
        _felt += hit.damage / _attributes.Unbroken;
    }

    private void Weigh(Hit hit)
    {
        var (health, own) = (_attributes!.Unbroken, OwnShare(hit));
        var bySize = own is null ? hit.Through * ShareBySize(hit) : null;
        (_taken, _lastBlow, _isRaised) = (JustLost, Clock.Time, false);
        var isFirst = Clock.Time >= _momentEnds;
        if (isFirst)
            (_moment, _felt, _momentCost, _momentEnds) = (0, 0, 0, Clock.Time + Together);
        if (hit.IsOfFloor)
            hit.damage = Math.Min(hit.damage, LeftToFloor() * health / Math.Max(1, _danger));
        hit.damage = own is not null ? OnDifficulty(own) * health : Soften(hit.damage, MostBy(hit, bySize) * health);
        hit.damage *= Firmness;
        var share = hit.damage / health;
        _taken += share;
        _moment += share;
        if (own is not null && !HasShare(hit))
            return;
        if (own is null && (_mostByBoss is null || !IsFeared(hit)))
            hit.damage *= _danger;
        var weight = _roots?.Weigh(hit) ?? 1;
        hit.damage *= weight;
        var byOthers = (hit.hitter as IOwnable)?.Owner is EnemyCharacter ? _leastOfRootedByOthers : null;
        if (weight > 1 && (!HasShare(hit) && (own is not null || IsFeared(hit)) ? _leastOfRooted : byOthers) is { } least)
            hit.damage = Math.Max(hit.damage, OnDifficulty(least) * health);
        if (bySize is { } size)
            FitToSize(hit, size, isFirst, isRooted: weight > 1);
    }

    /// <summary>Whatever he wears, a nip costs him less than a blow, and a great one more.</summary>
    private void FitToSize(Hit hit, float size, bool isFirst, bool isRooted)
    {
        var health = _attributes!.Unbroken;
        var least = isFirst && IsAnnounced(hit) ? OnDifficulty(_leastBySize) * size * health : 0;
        if (hit.hitter is RangedWeaponCombatModule { ProjectileCount: > 1 and var shots })
            least /= shots;
        _isRaised = least > hit.damage;
        hit.damage = float.Hypot(hit.damage, least); // so that better armour still makes it less
        if (!IsLimitedBySize)
            return;
        var most = Math.Min(OnDifficulty(isRooted ? _utmostOfRooted : _utmost) * size, Utmost);
        hit.damage = Math.Min(hit.damage, Math.Max(0, most * health - _momentCost));
        _momentCost += hit.damage;
    }

    private void WeighTrap(BaseTrapCombatModule trap, Hit hit)
    {
        if (Clock.Time >= _volleyEnds)
            (_byTraps, _volleyEnds) = (0, Clock.Time + Volley);
        var health = _attributes!.Unbroken;
        var least = hit.Through * health * (trap._smoulders ? LeastOfEmbers()
            : trap.IsFelt && OwnShare(hit) is null ? OnDifficulty(trap.IsGreat ? _leastOfGreatTrap : _leastOfTrap) : 0);
        _isRaised = least > hit.damage;
        hit.damage = Math.Min(Math.Max(hit.damage, least), (_mostByTraps - _byTraps) * health);
        _byTraps += hit.damage / health;
    }

    private float LeastOfEmbers()
    {
        var isFirstStep = Clock.Time - _scorchedAt > Cooling;
        _scorchedAt = Clock.Time;
        return isFirstStep ? OnDifficulty(_leastOfEmbers) : 0;
    }

    /// <summary>A boss has his own answers to that.</summary>
    private bool IsRooted => _roots is { HasTakenRoot: true } && _mapDataModule is { CurrentRoomIsLast: false };

    /// <summary>Half of a second's share at once, and the rest as time goes by.</summary>
    private float LeftToFloor()
    {
        var left = Math.Min(MostByFloor / 2, (Clock.Time - _burntAt) * MostByFloor);
        _burntAt = Clock.Time;
        return left;
    }

    /// <summary>The share of his health that a creature's blow would cost him after a rest.</summary>
    /// <param name="share">The same without all this.</param>
    public float Foresee(float share, EnemyCharacter striker, bool isGreat)
    {
        if (!IsLimitedBySize)
            return Soften(share, OnDifficulty(_mostAtOnce) * Bite) * Firmness * _danger;
        var most = BySize(striker, isGreat, shoots: striker.Controller.GetModule<RangedWeaponCombatModule>() is not null);
        return Math.Min(float.Hypot(Soften(share, most) * Firmness * _danger, OnDifficulty(_leastBySize) * most), OnDifficulty(_utmost) * most);
    }

    private void Breathe(Hit hit)
    {
        if (HasShare(hit) && !hit.IsTimely)
            Spare(Mercy);
        else if (_isRaised || IsBesideBoss(hit))
            Spare(Respite);
        else if (Math.Max(_moment, _felt) / Heavy is >= 1 and var weight)
            Spare(weight >= 2 && !IsRooted ? 2 * _breath : _breath);

        void Spare(float seconds) => _attributes!.Spare(seconds + Math.Max(0, Nimble - Pace));
    }

    private bool IsBesideBoss(Hit hit) => _mapDataModule is { CurrentRoom.Boss: true }
        && hit is { IsOfFloor: false, IsTimely: false, hitter: not (ClingingAbility or IOwnable { Owner: EnemyCharacter { Boss: true } }) };

    private bool HasShare(Hit hit) => _timesShare is not null && hit.hitter is StrikingAbility { Share: > 0 };

    private static bool IsFeared(Hit hit) => hit.hitter is IGreatHitter { IsGreat: true } and IOwnable { Owner: EnemyCharacter { Boss: true } };

    /// <summary>He might have been elsewhere. What clings to him or burns on the floor has its own rules.</summary>
    private static bool IsAnnounced(Hit hit) => hit is { IsOfFloor: false, damage: > 0, hitter: not ClingingAbility };

    /// <summary>What the grandest blows take, by difficulty; null for all others.</summary>
    private float[]? OwnShare(Hit hit) => hit.hitter switch
    {
        RefugeAbility { Tables: 0 } => ByWholeFloor,
        BaseTrapCombatModule { _runsOver: true } => _byRunningOver,
        StrikingAbility { Share: > 0 and var share } => ByShare(share),
        BaseTrapCombatModule { _share: > 0 and var share } => ByShare(share),
        _ => null,
    };

    private float[]? ByShare(float share) => _timesShare?.Select(times => times * share).ToArray();

    private float OnDifficulty(float[] shares) => shares.On(Difficulty);

    private float MostBy(Hit hit, float? bySize) => IsLimitedBySize && bySize is { } size
        ? Math.Min(_mostByCrowd - _taken, size - _moment)
        : OnDifficulty(IsFeared(hit) && _mostByBoss is { } byBoss ? byBoss : _mostAtOnce) * Bite - _taken;

    /// <summary>Of ordinary creatures; null for all others.</summary>
    private float? ShareBySize(Hit hit) => (hit.hitter as IOwnable)?.Owner is EnemyCharacter { Boss: false } creature
        ? BySize(creature, hit.hitter is IGreatHitter { IsGreat: true }, hit.hitter is RangedWeaponCombatModule) : null;

    private float BySize(EnemyCharacter creature, bool isGreat, bool shoots) =>
        isGreat ? _mostBySize.Great
        : creature.Quality >= CreatureQuality.Elite ? _mostBySize.Captain
        : creature.IsSmall || shoots ? _mostBySize.Small : _mostBySize.Common;

    /// <summary>What goes beyond half of the limit counts less and less: near it, too, a hard blow costs more than a light one.</summary>
    private static float Soften(float damage, float limit)
    {
        var half = Math.Max(0, limit / 2);
        return damage <= half || half == 0 ? Math.Min(damage, half) : half + (damage - half) / (1 + (damage - half) / half);
    }
}
