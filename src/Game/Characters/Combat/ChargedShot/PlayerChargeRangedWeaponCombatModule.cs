using Quendal.Abilities;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;
using Quendal.UI;

namespace Quendal.Characters;

/// <summary>Fires what the hero has charged, with all that his power-ups add to charged shots.</summary>
internal sealed class PlayerChargeRangedWeaponCombatModule : RangedWeaponCombatModule
{
    private const int LivingFlame = 3, Toll = 20, Everybody = 1000;

    /// <summary>Degrees between two shots of a fan, and metres that are struck around the first one whom a tolling shot meets.</summary>
    public const float FanAngle = 13, TollRange = 2.9f;

    /// <summary>How strong each shot of a fan is, a tolling one where it strikes, and what it does around that, as a share of the strength there.</summary>
    private const float ShareOfFan = 0.46f, ShareOfToll = 0.68f, ShareAround = 0.8f;

    /// <summary>
    /// The share of his full health that it takes at most of whoever stands behind those whom it strikes in full, and once it has done enough to his crowd.
    /// </summary>
    private const float MostOfOthers = 0.5f, Graze = 0.1f;

    /// <summary>So many who stand in the room are a crowd.</summary>
    private const int Crowd = 4;

    /// <summary>Metres by which it throws back whoever bears no more of it, and the seconds of that.</summary>
    private const float Throw = 1.8f, ThrowTime = 0.2f;

    private static readonly float[] Straight = [0], Fan = [0, -FanAngle, FanAngle];

    /// <summary>From so many on that one shot fells, they are counted aloud; if it goes through so many, that is a feat, whether they fall or not.</summary>
    private const int GreatDeed = 3;

    /// <summary>How many plain shots a charged one hits as hard as.</summary>
    internal float _strength = 2;

    /// <summary>What is added for no sparks, for one and so on.</summary>
    internal float[] _sparkStrength = new float[SparksModule.Most + 1];

    /// <summary>Whether it flies on through whomever it hits: through one for each spark, and with all of them through everybody.</summary>
    internal bool _pierces;

    /// <summary>
    /// What is left of its strength behind each one whom it has struck, by difficulty. So it hurts a fresh group, and fells one that he has shot at before.
    /// </summary>
    internal float[] _left = [1];

    /// <summary>
    /// How many it strikes with all of that, by difficulty. Nobody behind them loses more than a share of his full health, but for the one whom the player
    /// means: it opens a gap in a crowd, and the rest has to be fought.
    /// </summary>
    internal int[] _mostInFull = [Everybody];

    /// <summary>The same for sleepers, whomever he means: one surprise is his reward.</summary>
    internal int[] _mostUnawares = [Everybody];

    /// <summary>
    /// The share of the health of a crowd that all it does may take beside the first one whom it strikes, by difficulty: the others are thrown back.
    /// </summary>
    internal float[] _mostOfCrowd = [1];

    /// <summary>
    /// Luck makes no single shot strike harder: each has its share of what critical blows would bring. So whoever charges and aims knows what he will do.
    /// </summary>
    internal bool _isSteady;

    /// <summary>Where the text that announces a charged shot appears.</summary>
    internal SceneObject? _chargeIndication;

    [Inject] internal AdventureService? _adventureService;

    private readonly AOEData _aroundToll;
    private readonly List<IHitable> _struck = [];
    private readonly Dictionary<Character, float> _mayTake = [];
    private readonly List<EnemyCharacter> _crowd = [];
    private GraplingHookModule? _puller;
    private DarkGraspModule? _darkGraspModule;
    private TeleportModule? _teleportModule;
    private ChargeAttackModule? _charge;
    private ChargeAimModule? _aim;
    private Character? _meant;
    private SparksModule? _hearth;
    private float _mayTakeOfCrowd = float.MaxValue;
    private int _lent, _flying, _felled;
    private bool _hasStruck, _isOwn, _isFeat;

    public PlayerChargeRangedWeaponCombatModule() =>
        _aroundToll = new() { EffectID = Toll, Range = TollRange, GetDamageCoeff = () => ShareAround * Left };

    public event Action? OnChargeHit;

    /// <summary>A shot, and all that left with it, has ended and struck no creature.</summary>
    public event Action? OnMissed;

    /// <summary>Once for each shot that the player has charged: it has felled somebody, or gone through several. Passes whom it has met then.</summary>
    public event Action<Character>? OnFeat;

    /// <summary>Those that the latest shot took along: it has struck before the next one can be ready.</summary>
    public int Sparks { get; private set; }

    public ChargedShotKind Kind { get; set; }

    /// <summary>The player has saved all his sparks for that one: nothing spares him.</summary>
    public bool IsSavedFor(Character struck) => struck == _meant && Sparks == SparksModule.Most;

    /// <summary>The ways of the shots that leave together, in degrees from where he aims. The first goes there.</summary>
    public IReadOnlyList<float> Ways => Kind == ChargedShotKind.Fan ? Fan : Straight;

    /// <summary>The shots of a fan are weak ones, and lose less.</summary>
    private float Left => MathF.Pow(_left.On(Difficulty), Kind == ChargedShotKind.Fan ? 0.5f : 1);

    /// <summary>Set by a curse: shots fly in random directions.</summary>
    public bool Blinded { get; set; }

    public override void Initialize()
    {
        base.Initialize();
        _puller = Controller.GetModule<GraplingHookModule>();
        _darkGraspModule = Controller.GetModule<DarkGraspModule>();
        _teleportModule = Controller.GetModule<TeleportModule>();
        _aim = Controller.GetModule<ChargeAimModule>();
        (_charge, _hearth) = (Controller.GetModule<ChargeAttackModule>(), Controller.GetModule<SparksModule>());
    }

    public override void ComputeDamage(IDamageSource damageSource, out float damage, out bool isCritical, DamageType damageType, bool ignoreCritical = false)
    {
        base.ComputeDamage(damageSource, out damage, out isCritical, damageType, ignoreCritical || _isSteady);
        damage *= StrengthWith(Sparks) * (_isSteady && !ignoreCritical ? 1 + Math.Clamp(CriticalChance, 0, 1) * (CriticalStrength - 1) : 1);
    }

    /// <summary>The next shot takes the hero's sparks along, and brings them back if it strikes no creature.</summary>
    public void TakeSparks() => (Sparks, _isOwn) = (_lent = _hearth?.Take() ?? 0, true);

    /// <summary>The next shot is as strong as with so many sparks, and takes none of his.</summary>
    public void GiveSparks(int count) => (Sparks, _lent, _isOwn) = (count, 0, false);

    /// <summary>How hard a shot will usually strike that takes so many sparks along.</summary>
    public float Foresee(int sparks) => UsualStrength * StrengthWith(sparks);

    /// <summary>How many such a shot strikes at most.</summary>
    public int MostHits(int sparks) => Pierced((int)Bonus(BonusType.ProjectileTargets) + 1, sparks);

    public override void ShotTo(Vector3 position) => ChargeTo(position);

    /// <summary>Fires one charged shot in the direction the hero faces; the position is ignored.</summary>
    public void ChargeTo(Vector3 position) => Shot(Muzzle.Position, Muzzle.Rotation, 1, 0, 0);

    public void Shot(Vector3 from, Quaternion rotation, int hitsToDestroy, int bounces, int ricochets)
    {
        if (!CanCreateProjectile)
            return;
        if (Blinded)
            rotation = Turn.ByYaw(Dice.Rules.Float(0, 360));
        InvokeOnAttackEvent();
        if (_chargeIndication is { } place) // in larger letters with all sparks
            RunScreens.Get<InjuriesController>()?.Show(place, Sparks == SparksModule.Most ? 1 : 0, DamageType.Physical, InjuryType.Charge);
        foreach (var yaw in Ways)
            Release(from, Turn.ByYaw(yaw) * rotation, Pierced(hitsToDestroy, Sparks), bounces, Kind == ChargedShotKind.Toll ? 0 : ricochets);
    }

    private void Release(Vector3 from, Quaternion rotation, int hitsToDestroy, int bounces, int ricochets)
    {
        var growth = _lineOfSightModule?.EndOfGrowth(Vector3.Transform(Vector3.UnitZ, rotation)) ?? 0;
        Loose(from, rotation, hitsToDestroy, bounces, ricochets, HandleChargeHit, projectile =>
        {
            if (_flying == 0)
            {
                (_felled, _isFeat, _meant) = (0, false, _isOwn ? _aim?.Target : null);
                _struck.Clear();
                _mayTake.Clear();
                _mayTakeOfCrowd = LimitForCrowd();
            }

            _hasStruck &= _flying++ > 0;
            (projectile.FliesThroughThings, projectile.FliesThroughGrowth) = (true, growth);
            projectile.OnDestroyed += Land;
            if (_puller is { } hook && Chance.Roll(Bonus(BonusType.GraplingHookCharge)))
                hook.RegisterProjectile(projectile);
        });
    }

    private void Land(Vector3 place)
    {
        if (--_flying > 0)
            return;
        _hearth?.Return(_lent, place with { Y = 0 });
        _lent = 0;
        if (!_hasStruck)
            OnMissed?.Invoke();
    }

    private float StrengthWith(int sparks) => (_strength * (_charge?.Share ?? 1) + _sparkStrength[sparks]) * ShareOfEachShot * Kind switch
    {
        ChargedShotKind.Fan => ShareOfFan,
        ChargedShotKind.Toll => ShareOfToll,
        _ => 1,
    };

    /// <summary>A tolling shot bursts at the first one whom it meets, whatever else would carry it on.</summary>
    private int Pierced(int hits, int sparks) =>
        Kind == ChargedShotKind.Toll ? 1 : !_pierces ? hits : sparks == SparksModule.Most ? Everybody : hits + sparks;

    /// <summary>A power-up leaves flames wherever the shot strikes.</summary>
    public override void CreateAOEData(BaseProjectile projectile)
    {
        var range = Bonus(BonusType.LivingFlame);
        projectile.AOEOnHitData = range <= 0 ? null : new AOEData
        {
            EffectID = LivingFlame,
            Range = range,
            GetDamageCoeff = () => projectile.DamageCoeff * 0.2f,
            GetDamageType = () => DamageType.Fire,
        };
    }

    /// <summary>
    /// Those before him take nothing from what the one feels whom it is meant for. Whoever stands around the one that a tolling shot has met loses the blow
    /// that he has begun, too.
    /// </summary>
    public override void HandleHit(IHitable target, Hit hit)
    {
        if (target != _meant)
            hit.damage *= MathF.Pow(Left, Math.Max(0, _struck.IndexOf(target)));
        base.HandleHit(target, hit);
        if (Kind == ChargedShotKind.Toll && hit.damageSource is null && target is Character near)
            near.Controller.GetModule<DazeModule>()?.Interrupt(near.Object.Position - hit.point);
    }

    /// <summary>What somebody bears of a blow that nothing lessens any more. Its flames, its elements and all shots of a fan count together.</summary>
    public float Limit(Character struck, Trait health, float damage, bool isUnawares)
    {
        if (!_mayTake.TryGetValue(struck, out var most))
        {
            most = _mayTake.Count < (isUnawares ? _mostUnawares : _mostInFull).On(Difficulty) ? float.MaxValue : MostOfOthers * health.MaxValue;
            if (struck == _meant && !isUnawares)
                most = float.MaxValue;
            else if (_mayTake.Count > 0)
                most = Math.Min(most, Math.Max(_mayTakeOfCrowd, Graze * health.MaxValue));
        }

        damage = Math.Min(damage, most);
        _mayTake[struck] = most - damage;
        _mayTakeOfCrowd -= Math.Min(damage, health.Value);
        return damage;
    }

    /// <summary>
    /// The player is told what has moved him, and comes to no place where something is going to strike. Right behind a boss he would stand in him, and nobody
    /// would see him.
    /// </summary>
    private void AppearBehind(Character struck)
    {
        if (Owner is not PlayerCharacter hero
            || (struck is EnemyCharacter { Boss: true } ? Berth.BehindBack(struck, hero) : TeleportModule.ComputeBehindPosition(struck)) is not { } place
            || Warnings.Cover(place, hero.HitableRadius) || _teleportModule?.TeleportTo(place, struck.Object.Yaw) != true)
            return;
        if (_chargeIndication is { } head)
            RunScreens.Get<InjuriesController>()?.ShowWord(head, "combat/behind");
    }

    private float LimitForCrowd()
    {
        World.FindAll(_crowd);
        var (count, health) = (0, 0f);
        foreach (var one in _crowd)
            if (one is { IsAlive: true, IsTreasureGoblin: false })
                (count, health) = (count + 1, health + (one.Controller.GetModule<AttributesModule>()?.Hits.MaxValue ?? 0));
        _crowd.Clear();
        return count < Crowd ? float.MaxValue : health * _mostOfCrowd.On(Difficulty);
    }

    private int? Difficulty => _adventureService?.Data?.Difficulty;

    public void HandleChargeHit(BaseProjectile projectile, IHitable target)
    {
        OnChargeHit?.Invoke();
        if (Kind == ChargedShotKind.Toll)
            projectile.AOEOnDestroyData = _aroundToll;
        if (target is not MapObject)
        {
            (_lent, _hasStruck) = (0, true);
            if (!_struck.Contains(target))
                _struck.Add(target);
        }

        HandleHit(projectile, target);
        if (target is not Character struck)
            return;
        if (!struck.IsAlive && ++_felled >= GreatDeed && _chargeIndication is { } place)
            RunScreens.Get<InjuriesController>()?.ShowDeed(place, _felled);
        if (_isOwn && !_isFeat && (!struck.IsAlive || _struck.Count >= GreatDeed))
        {
            _isFeat = true;
            OnFeat?.Invoke(struck);
        }

        if (struck is EnemyCharacter { IsAlive: true, Quality: < CreatureQuality.Elite } && _mayTake.TryGetValue(struck, out var rest) && rest <= 0)
            struck.Knockback(projectile.WayOfPush(struck.Object.Position), Throw, ThrowTime);
        struck.Controller.GetModule<DazeModule>()?.Interrupt(projectile.WayOfPush(struck.Object.Position));
        if (projectile.IsFirstHit)
        {
            if (Chance.Roll(Bonus(BonusType.DarkGrasp)))
                _darkGraspModule?.TryCastGraspTo(struck);
            if (Chance.Roll(Bonus(BonusType.DisplacementCharge)))
                AppearBehind(struck);
        }

        if (Chance.Roll(Bonus(BonusType.FrostBurn)) && struck.Controller.GetModule<FrostBurnModule>() is { } frost && frost.CanApplyFrostBurn())
            frost.ApplyFrostBurn();
    }
}
