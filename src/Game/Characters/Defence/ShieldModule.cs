using Quendal.Abilities;
using Quendal.Core;
using Quendal.Meta;

namespace Quendal.Characters;

/// <summary>
/// A shield before a creature stops shots from the front, for ever or until it breaks. Its component belongs on a child object: blows look for the first
/// <see cref="IHitable"/> on the creature's own object, and that must be the character.
/// </summary>
internal sealed class ShieldModule : BaseModule, IBlocker, IHitable
{
    /// <summary>Seconds within which all that bounces off it is one volley.</summary>
    private const float VolleyTime = 0.25f;

    [Inject] internal HintService? _hints;

    private HitableModule? _hitableModule;
    private AttributesModule? _attributes;
    private ShieldBarModule? _bar;
    private SceneObject? _shieldGraphics;
    private float _resistedAt;

    /// <summary>Passes the blow and how much of it the shield took.</summary>
    public event Action<Hit, float>? OnHit;

    /// <summary>
    /// A shot, or a volley of them, bounced off a shield that takes no harm, or a charged one has ended in any, also if that broke it. Passes the first one.
    /// </summary>
    public event Action<IBlockable>? OnResisted;

    /// <summary>Its bearer sets it down, and takes it up again.</summary>
    public event Action<bool>? OnLowered;

    /// <summary>Passes the hit points left and their share of the maximum.</summary>
    public event Action<float, float>? OnHPChanged;

    public bool UseBlock { get; set; }
    public bool IsDestructible { get; set; }

    /// <summary>Only a charged shot does it harm.</summary>
    public bool YieldsToCharge { get; set; }

    public float MaxHP { get; set; }
    public float HP { get; private set; }

    /// <summary>Nothing breaks it: it has no hit points.</summary>
    public bool IsUnbreakable => UseBlock && !IsDestructible;

    /// <summary>Plain shots bounce off.</summary>
    public bool IsHeavy => UseBlock && (!IsDestructible || YieldsToCharge);

    /// <summary>On the floor it stops nothing.</summary>
    public bool IsLowered
    {
        get;
        set
        {
            if (value == field)
                return;
            field = value;
            OnLowered?.Invoke(value);
        }
    }

    public float Share => MaxHP > 0 ? HP / MaxHP : 0;

    public SceneObject HitableTransform => _hitableModule?.HitableTransform ?? Object;

    public float HitableRadius => _hitableModule?.HitableRadius ?? 0;

    private ShieldBarModule? Bar => _bar ??= Controller.GetModule<ShieldBarModule>();

    public override void Initialize()
    {
        base.Initialize();
        _hitableModule = Controller.GetModule<HitableModule>();
        _attributes = Controller.GetModule<AttributesModule>();
        _shieldGraphics = Controller.GetModule<EnemyGraphicsModule>()?.Shiled;
        HP = MaxHP;
        Listen(ApplyReinforcementShield, h => ReinforcementEnemiesCurse.OnActivated += h, h => ReinforcementEnemiesCurse.OnActivated -= h);
        if (ReinforcementEnemiesCurse.IsActive)
            ApplyReinforcementShield();
    }

    public override void Play()
    {
        base.Play();
        OnHPChanged?.Invoke(HP, Share);
    }

    /// <summary>Only shots from the front can be blocked.</summary>
    public bool CanBlock(IBlockable? blockable) => blockable is BaseProjectile projectile && Stops(projectile.CachedTransform.Forward);

    /// <summary>Whether it stops what flies that way.</summary>
    public bool Stops(Vector3 way) => UseBlock && !IsLowered && (!IsDestructible || HP > 0) && Vector3.Dot(way, Controller.Object.Forward) < 0;

    public void HandleBlock(IBlockable blockable)
    {
        var isCharged = blockable is BaseProjectile { Hitter: PlayerChargeRangedWeaponCombatModule };
        if (!(IsHeavy || isCharged) || Clock.Time - _resistedAt < VolleyTime)
            return;
        _resistedAt = Clock.Time;
        OnResisted?.Invoke(blockable);
        if (IsUnbreakable)
            _hints?.Show(HintType.Shields, about: Controller.Object.Get<Character>());
    }

    public bool CanBeHit(IHitter? hitter) => HP > 0 && (!YieldsToCharge || hitter is PlayerChargeRangedWeaponCombatModule);

    public bool GetHit(Hit hit, out float injury)
    {
        injury = IsDestructible ? hit.damage : 0;
        if (!IsDestructible)
            return false;
        HP -= injury;
        OnHit?.Invoke(hit, injury);
        OnHPChanged?.Invoke(HP, Share);
        if (HP <= 0)
            _shieldGraphics?.Active = false;
        return true;
    }

    public void MarkTargeted(IHitter? hitter, bool isTargeted) { }

    /// <summary>Its bearer throws it away, if he holds one before him.</summary>
    public void Drop()
    {
        if (!UseBlock)
            return;
        (UseBlock, IsLowered) = (false, false);
        _shieldGraphics?.Active = false;
        Bar?.Deactivate();
    }

    /// <summary>Removes the bar; may be called before the module is initialised.</summary>
    public void Deactivate() => Bar?.Deactivate();

    /// <summary>A stronger shield of his own is kept.</summary>
    private void ApplyReinforcementShield()
    {
        var strength = (_attributes?.Hits.MaxValue ?? 0) * ReinforcementEnemiesCurse.HPMultiplier;
        if (Controller.Object.Get<Character>() is EnemyCharacter { Boss: true } || UseBlock && (IsHeavy || HP >= strength))
            return;
        (UseBlock, IsDestructible) = (true, true);
        HP = MaxHP = strength;
        Bar?.Activate();
    }
}
