using Quendal.Characters;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;

namespace Quendal.Abilities;

/// <summary>
/// No single blow takes more than a share of an elite, however hard it is. Traps and its friends hurt it a little, and so does its own blast; it falls to the
/// hero alone. At half his health the one who leads a room breaks free: he throws the hero back. A boss is worn down and not shot: what a great blow would take
/// beyond a few hundredths of his health counts for less and less. Wounded he endures more, except on Easy: what he does from then on is the best part of
/// his fight.
/// </summary>
internal sealed class CrownModule : BaseModule, IHitableModuleAddon
{
    /// <summary>Kept under that name once the player has charged a shot at somebody tough: nobody tells him to any more.</summary>
    private const string Learnt = "charges at the tough";

    /// <summary>The share of the full health that others leave for the hero.</summary>
    private const float Last = 0.05f;

    /// <summary>The share of a leader's health at which he breaks free. No plain blow takes him past it, and none at all while his own still sleep.</summary>
    private const float TurningPoint = 0.5f;

    /// <summary>
    /// The share that a leader loses at most within so many seconds, so that he is fought and not shot; and what each blow takes in any case, or it would
    /// seem to have missed.
    /// </summary>
    private const float MostOfLeader = 0.06f, Within = 1.2f, LeastOfLeader = 0.008f;

    /// <summary>
    /// The share that one charged shot may take of him, or a blow without his guard, whatever others have taken before it; in his sleep three times as much.
    /// </summary>
    private const float MostOfGreatBlow = 0.14f;

    /// <summary>What he loses at most to the hero's blade within those seconds: whoever is told to strike stands where he is struck himself.</summary>
    private const float MostByBlade = 0.05f;

    /// <summary>
    /// The same for an elite who leads nobody, to plain shots and to the blade, except on Easy: he lives to do twice what he is known for.
    /// </summary>
    private const float MostOfElite = 0.18f, MostOfEliteByBlade = 0.1f;

    /// <summary>
    /// The same for a wounded boss. Charged shots, stars and the traps of his room keep their full worth: whoever uses them is through sooner.
    /// </summary>
    private const float MostOfBoss = 0.016f, LeastOfBoss = 0.002f;

    /// <summary>
    /// The share of his health that a leader keeps of each half of his fight, and gives up within so many seconds, so many times as fast while he sees stars:
    /// whoever answers what he does is through sooner. One who is there from the beginning is most of the fight, and gives it up more slowly, above
    /// all if he comes alone.
    /// </summary>
    private const float Keeps = 0.36f, Lasts = 20, LastsFromBeginning = 26, LastsAlone = 38, Sooner = 3;

    /// <summary>
    /// The share of a boss that one blow takes in full, and the most that all the rest of it can add. Within so many seconds the bolts of one
    /// shot are one blow.
    /// </summary>
    private const float FullWorth = 0.04f, MostOfRest = 0.04f, OneShot = 0.1f;

    /// <summary>On Easy a blow may take so many times as much.</summary>
    private const float Easier = 2;

    /// <summary>So many times as much does whoever strikes a leader who has thrown away all caution; a great blow counts twice then.</summary>
    private const float Open = 3, OpenToGreat = 2;

    /// <summary>So much of it does whoever strikes one who came alone and has broken free: his own are awake only now.</summary>
    private const float WithoutGuard = 0.75f;

    /// <summary>How near the hero has to be to be thrown back, how far that is in metres, and the seconds that it takes.</summary>
    private const float Reach = 4.5f, Throw = 2.4f, ThrowTime = 0.3f;

    /// <summary>Seconds for which a charged shot is still kept from him once they have fallen: the one that fells his guard does not go on to him.</summary>
    private const float LastService = 0.5f;

    /// <summary>Of a plain blow that loses more than this share he hardly feels anything.</summary>
    private const float Wasted = 0.5f;

    /// <summary>Seconds for which the player has just been told what he is up against.</summary>
    private const float Told = 6;

    /// <summary>The arrows of one volley are blocked as one.</summary>
    private const float VolleyTime = 0.4f;

    [Inject] internal PlayerCharacter? _hero;
    [Inject] internal MapEnemiesModule? _room;

    /// <summary>The share of the full health that one blow takes at most.</summary>
    internal float _mostAtOnce = 1;

    /// <summary>The share that all blows of others take together.</summary>
    internal float _mostByOthers = 1;

    /// <summary>Blows of one moment count as one: its elements strike one by one.</summary>
    private readonly DamageLimit _limit = new(0.1f), _slowLimit = new(Within), _bladeLimit = new(Within), _greatLimit = new(0.1f);

    private readonly List<EnemyCharacter> _others = [];

    private AttributesModule? _life;
    private CreatureAbilitiesModule? _abilities;
    private float _takenByOthers, _struckSince = float.NegativeInfinity, _struck;
    private float _coveredAt, _guardedUntil, _needsChargeUntil;
    private bool _hasToldTough, _isNews, _asksForCharge, _wasCovered;

    public event Action? OnBrokeFree;

    /// <summary>Others have kept a blow from him, or the player has chosen him although they would.</summary>
    public event Action? OnCovered;

    /// <summary>Plain blows have lost most of their worth, and a great one would not: that helps now, or no longer does.</summary>
    public event Action<bool>? OnAskedForCharge;

    /// <summary>A blow has struck him and taken nothing.</summary>
    public event Action? OnUnhurt;

    /// <summary>What its own blast takes of its health now: the end of whoever is no elite, and never that of an elite.</summary>
    public float LossByItself => IsElite ? Math.Clamp(_life!.Hits.Value - Last * Health, 0, MostAtOnce) : Health;

    /// <summary>The most that one blow takes of its health; all of it unless it is an elite.</summary>
    private float MostAtOnce => IsElite ? _mostAtOnce * Health : Health;

    /// <summary>After armour and shields: only what they leave counts.</summary>
    public int Priority => int.MinValue;

    /// <summary>Plain blows have just been found to do little to him.</summary>
    public bool NeedsCharge => Clock.Time < _needsChargeUntil;

    /// <summary>His guard keeps blows from him, or has done so until now.</summary>
    public bool IsGuarded => Clock.Time < _guardedUntil;

    /// <summary>He is the nearest of the tough, a charged shot would hurt him now, and nobody awake near the hero would send it back or is guarded.</summary>
    private bool IsOpenToCharge
    {
        get
        {
            if (_hero.OrNull() is not { Object.Position: var hero } || _life is not { IsAlive: true } || IsGuarded)
                return false;
            var way = Body.Position - hero;
            if (Controller.GetModule<ShieldModule>()?.Stops(way) == true)
                return false;
            World.FindAll(_others);
            foreach (var one in _others)
            {
                var distance = Vector3.Distance(one.Object.Position, hero);
                if (one.Object == Body || one is not { IsAlive: true, Quality: >= CreatureQuality.Elite } || distance > ChargeAimModule.Near
                    || one.Controller.GetModule<RestModule>() is { IsResting: true })
                    continue;
                if (distance < way.Length() || one.Controller.GetModule<ShotsTurnedBack>() is not null
                    || one.Controller.GetModule<CrownModule>() is { IsGuarded: true })
                    return false;
            }

            return true;
        }
    }

    /// <summary>He is in the second half of his fight.</summary>
    public bool IsFree { get; private set; }

    /// <summary>He may hold up a shield against charged shots.</summary>
    public bool MayBrace => Leads && !IsOnEasy && !IsOpen && _life is { IsAlive: true };

    private SceneObject Body => Controller.Object;

    private bool IsElite => Controller.GetModule<EliteModule>() is { ApplyBonuses: true };

    private float Health => _life?.Hits.MaxValue ?? 0;

    private bool IsOpen => Controller.GetModule<FinaleModule>() is { IsOpen: true };

    private bool IsOnEasy => Controller.GetModule<EliteModule>() is { Difficulty: GameDifficulty.Easy };

    private bool IsWoundedBoss => !IsOnEasy && _abilities is { IsWounded: true } && IsBoss;

    private bool IsBoss => Controller.Object.Get<EnemyCharacter>() is { Boss: true };

    /// <summary>Those who keep every blow from him: his guard, and from his turning point on whoever of his own still sleeps.</summary>
    public IReadOnlyList<EnemyCharacter> Guards => !Leads || _life is not { IsAlive: true } ? []
        : _room?.WaveEnemySpawner?.Guard is { Count: > 0 } guard ? guard : IsFree ? Sleepers : [];

    public bool IsCovered => Guards.Count > 0;

    /// <summary>He leads the room, and nobody keeps the hero from him.</summary>
    public bool IsFought => Leads && !IsCovered && _life is { IsAlive: true } && Controller.GetModule<RestModule>() is not { IsResting: true };

    /// <summary>Seconds for which he has been fought in this half; more for those in which he saw stars.</summary>
    public float Fought { get; private set; }

    private bool Leads => Controller.Object.Get<EnemyCharacter>() is { LeadsTheRoom: true };

    private IReadOnlyList<EnemyCharacter> Sleepers => _room?.WaveEnemySpawner?.Sleepers ?? [];

    public override void Initialize()
    {
        base.Initialize();
        (_life, _abilities) = (Controller.GetModule<AttributesModule>(), Controller.GetModule<CreatureAbilitiesModule>());
        Action<Trait, TraitValueChangeEventArgs> follow = (_, _) => TryBreakFree();
        Listen(_life?.Hits, follow, (it, h) => it.OnValueChanged += h, (it, h) => it.OnValueChanged -= h);
    }

    public bool CanGetHit(Hit hit) => IsElite || IsBoss && hit.hitter is not BaseTrapCombatModule;

    public void GetHit(Hit hit, out float injury)
    {
        injury = 0;
        if (!IsElite)
        {
            var whole = (IsGreat(hit) || !IsWoundedBoss ? Soften(hit.damage) : Endure(hit.damage)) * (_abilities?.Weariness ?? 1);
            hit.damage = _life!.Weather(whole);
            hit.Warded += whole - hit.damage;
            return;
        }

        if (IsCovered || hit.hitter is PlayerChargeRangedWeaponCombatModule && Clock.Time < _guardedUntil)
        {
            (hit.damage, hit.dotCount) = (0, 0);
            TellCover();
            return;
        }

        if (IsByOthers(hit) && _life is { } life)
        {
            // what burns on would take the rest
            hit.dotCount = 0;
            hit.damage = Math.Clamp(Math.Min(_mostByOthers * Health - _takenByOthers, life.Hits.Value - Last * Health), 0, hit.damage);
            _takenByOthers += hit.damage;
        }

        // for great blows a leader has a limit of his own, and plain ones of the same moment take nothing from them
        var left = Endure(Leads && IsGreat(hit) ? hit.damage : _limit.Take(hit.damage, MostAtOnce), hit);
        var borne = MayBrace ? Controller.GetModule<BraceModule>()?.Bear(hit) ?? 1 : 1;
        left *= borne;
        if (!_hasToldTough && Controller.GetModule<ShotsTurnedBack>() is null && left < (1 - Wasted) * hit.damage && !IsGreat(hit) && !IsByOthers(hit))
        {
            (_hasToldTough, _needsChargeUntil, _isNews) = (true, Clock.Time + Told, GuaranteedRandom.TimesTaught(Learnt) == 0);
        }
        else if (left > 0 && hit.hitter is PlayerChargeRangedWeaponCombatModule && GuaranteedRandom.TimesTaught(Learnt) == 0)
        {
            GuaranteedRandom.Teach(Learnt);
            _isNews = false;
        }

        // a great blow has done the most that one can, and looks like it
        hit.Warded += IsGreat(hit) && borne == 1 ? 0 : hit.damage - left;
        hit.damage = left;
        if (hit.damage > 0 || !Leads)
            return;
        hit.dotCount = 0;
        OnUnhurt?.Invoke();
    }

    protected override void EachFrame()
    {
        if (IsCovered)
            (_guardedUntil, _wasCovered) = (Clock.Time + LastService, true);
        else if (_wasCovered && Controller.Object.Get<GroundAgent>() is { Enabled: true })
            LoseGuard();
        if (IsFought)
            Fought += Clock.Delta * (Controller.GetModule<DazeModule>() is { Stumbles: true } ? Sooner : 1);
        if (_asksForCharge != (_isNews && NeedsCharge && IsOpenToCharge))
            OnAskedForCharge?.Invoke(_asksForCharge = !_asksForCharge);
    }

    /// <summary>Says who has to fall before him; nothing once they have.</summary>
    public void TellCover()
    {
        if (!IsCovered || Clock.Time - _coveredAt < VolleyTime)
            return;
        _coveredAt = Clock.Time;
        OnCovered?.Invoke();
        OnUnhurt?.Invoke();
    }

    /// <summary>What is left for him of a blow, or of what burns on after one. All of it for whoever is neither an elite nor a boss.</summary>
    public float Endure(float damage, Hit? blow = null)
    {
        if (IsCovered)
            return 0;
        if (IsWoundedBoss)
            return Limit(_slowLimit, damage, MostOfBoss, LeastOfBoss);
        var isGreat = IsGreat(blow);
        var isByBlade = blow is { hitter: PlayerMeleeWeaponCombatModule { IsAsked: true } };
        if (!Leads)
            return !IsElite || IsOnEasy || IsOpen || isGreat || blow is not null && IsByOthers(blow) ? damage
                : isByBlade ? Limit(_bladeLimit, damage, MostOfEliteByBlade, LeastOfLeader)
                : Limit(_slowLimit, damage, MostOfElite, LeastOfLeader);
        var ease = (IsOpen ? Open : IsOnEasy ? Easier : 1) * (IsFree && _room?.WaveEnemySpawner is { Shape: FightShape.Muster } ? WithoutGuard : 1);
        damage = isGreat ? _greatLimit.Take(damage, MostOfGreatBlow * (blow!.IsUnawares ? RestModule.Harm : Math.Min(ease, OpenToGreat)) * Health)
            : isByBlade ? Limit(_bladeLimit, damage, MostByBlade * ease, LeastOfLeader)
            : Limit(_slowLimit, damage, MostOfLeader * ease, LeastOfLeader);
        return Keep(damage, blow);
    }

    /// <summary>He gives up neither half of his health before he has done there what he is known for, and most of it only by and by.</summary>
    private float Keep(float damage, Hit? blow)
    {
        var mark = IsFree ? 0 : TurningPoint;
        var lasts = _room?.WaveEnemySpawner is not { HasCaptain: true, Shape: var shape } ? Lasts
            : shape == FightShape.Muster ? LastsAlone : LastsFromBeginning;
        var isShown = IsOnEasy || Fought >= lasts || Controller.GetModule<EliteDeed>() is not { IsShown: false };
        if (!IsOnEasy && !IsOpen && blow is not ({ IsTimely: true } or { IsUnawares: true }))
            damage = _life!.Weather(damage, mark + Keeps * Math.Max(0, 1 - Fought / lasts));
        return isShown && (IsFree || IsGreat(blow) && Sleepers.Count == 0) ? damage
            : Math.Min(damage, Math.Max(0, _life!.Hits.Value - (mark + (isShown ? 0 : Last)) * Health));
    }

    /// <summary>That was the work, and now comes the player's moment.</summary>
    private void LoseGuard()
    {
        _wasCovered = false;
        Controller.GetModule<DazeModule>()?.Stun(DazeModule.LongSeconds, isForced: true);
    }

    private float Soften(float damage)
    {
        if (Clock.Time - _struckSince > OneShot)
            (_struckSince, _struck) = (Clock.Time, 0);
        var before = Felt(_struck);
        _struck += damage / Health;
        return (Felt(_struck) - before) * Health;

        static float Felt(float share) =>
            share <= FullWorth ? share : FullWorth + MostOfRest * (share - FullWorth) / (share - FullWorth + MostOfRest);
    }

    private float Limit(DamageLimit limit, float damage, float most, float least) =>
        Math.Max(limit.Take(damage, most * Health), Math.Min(damage, least * Health));

    private static bool IsGreat(Hit? blow) => blow is { IsTimely: true } or { IsUnawares: true } or { hitter: PlayerChargeRangedWeaponCombatModule };

    private void TryBreakFree()
    {
        const float margin = 0.001f;
        if (IsFree || _life is not { IsAlive: true, Hits.Progress: < TurningPoint + margin } || !Leads)
            return;
        (IsFree, Fought) = (true, 0);
        Controller.GetModule<CreatureAbilitiesModule>()?.StopCasting();
        Controller.GetModule<DazeModule>()?.Stand(CreatureAbilitiesModule.RousingTime);
        if (_hero.OrNull() is { } hero && (hero.Object.Position - Controller.Object.Position) with { Y = 0 } is var way && way.Length() < Reach)
            hero.Knockback(way, Throw, ThrowTime);
        OnBrokeFree?.Invoke();
    }

    private bool IsByOthers(Hit hit) =>
        hit.hitter is BaseTrapCombatModule || (hit.hitter as IOwnable)?.Owner is { } owner and not PlayerCharacter && owner.Object != Controller.Object;
}
