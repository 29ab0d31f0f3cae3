using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Core;
using Quendal.Data;

namespace Quendal.Content;

/// <summary>
/// Shows what the hero has gained: his shots and blows take turns with the colours of his elements and grow with his strength, and he wears the pictures of
/// his best power-ups.
/// </summary>
internal sealed class HeroGains : BaseModule
{
    private const float SignHeight = 0.6f;

    /// <summary>The largest that a charged shot becomes: it strikes as far as it shines.</summary>
    private const float Largest = 1.6f;

    /// <summary>Shots that are made before he throws the first.</summary>
    private const int ShotsAhead = 8, ChargedAhead = 4;

    /// <summary>Nothing here comes near the red of hostile shots.</summary>
    private static readonly (BonusType PowerUp, Color Colour)[] Elements =
    [
        (BonusType.LivingFlame, "#ff8c1a"),
        (BonusType.FrostBurn, "#1e9cff"),
        (BonusType.LightningStrike, "#ffe23f"),
        (BonusType.VenomFangs, "#86e02a"),
        (BonusType.HolyCondemn, "#fff6cf"),
        (BonusType.DarkGrasp, "#6a4cff"),
    ];

    /// <summary>Of a blow that the player has asked for, which is more than those that the hero strikes by himself.</summary>
    private static readonly Color AskedEdge = "#ffe08a", AskedSlash = "#ff9a2c";

    /// <summary>Before his feet, as the camera sees him.</summary>
    private static readonly Vector3[] Places = [new(0, 0.15f, -0.9f), new(-0.64f, 0.15f, -0.66f), new(0.64f, 0.15f, -0.66f)];

    [Inject] internal GameDesignDatabase _data = null!;

    internal required SceneObject _graphicsParent;
    internal required Slash _slash;

    /// <summary>Takes up the pictures.</summary>
    internal required SceneObject _signs;

    private BonusesModule? _bonuses;
    private PowerUpModule? _powerUps;
    private PlayerRangedWeaponCombatModule? _bow;
    private PlayerChargeRangedWeaponCombatModule? _charged;
    private PlayerMeleeWeaponCombatModule? _sword;
    private HeroShots? _shots;
    private Model? _blade;
    private Color _plainEdge, _plainSlash;
    private int _element;

    public override void Initialize()
    {
        base.Initialize();
        (_bonuses, _powerUps) = (Controller.GetModule<BonusesModule>(), Controller.GetModule<PowerUpModule>());
        (_plainEdge, _plainSlash) = (_slash.Edge, _slash.Color);
        if (PlayerGraphicsModule.TryGetChildObject(_graphicsParent, Tags.HandRight, out var hand))
            _blade = hand.FirstBelow<Model>(inactiveToo: true);
        _shots = _graphicsParent.FirstBelow<HeroShots>(inactiveToo: true);
        _shots?.Prepare();
        _bow = Controller.GetModule<PlayerRangedWeaponCombatModule>();
        Listen(_bow, Weigh, (it, h) => it.OnShot += h, (it, h) => it.OnShot -= h);
        _charged = Controller.GetModule<PlayerChargeRangedWeaponCombatModule>();
        Listen(_charged, WeighCharged, (it, h) => it.OnShot += h, (it, h) => it.OnShot -= h);
        _sword = Controller.GetModule<PlayerMeleeWeaponCombatModule>();
        Listen(_sword, ColourBlow, (it, h) => it.OnAttack += h, (it, h) => it.OnAttack -= h);
        Listen(_powerUps, WearSigns, (it, h) => it.OnPowerupAdded += h, (it, h) => it.OnPowerupAdded -= h);
        Listen(Controller.GetModule<AttributesModule>(), HideSigns, (it, h) => it.OnDeath += h, (it, h) => it.OnDeath -= h);
        Listen(Controller.GetModule<ReviveModule>(), ShowSigns, (it, h) => it.OnRevived += h, (it, h) => it.OnRevived -= h);
    }

    public override void InitializeDependencies()
    {
        base.InitializeDependencies();
        Controller.GetModule<PlayerGraphicsModule>()?.FollowedGraphicsParent?.Children.Add(_signs);
    }

    public override void Play()
    {
        base.Play();
        if (!ProjectileFactory.IsCreated)
            return;
        ProjectileFactory.Instance.Prepare(_bow?.ProjectileGraphicsID ?? 0, ShotsAhead);
        ProjectileFactory.Instance.Prepare(_charged?.ProjectileGraphicsID ?? 0, ChargedAhead);
    }

    public void Dress(SceneObject shot, float weight, float most = float.PositiveInfinity, bool isStray = false) => shot.Get<ShotDress>()?.Wear(
        _shots,
        NextElement(),
        size: Math.Min(weight * (1 + 0.8f * Math.Clamp(Bonus(BonusType.DamagePercent, BonusScope.Adventure), 0, 1)), most),
        pierced: (int)Bonus(BonusType.ProjectileTargets),
        isStray);

    /// <summary>Who shoots seldom shoots hard: such shots are large and end with a burst, those of a quick hero are small.</summary>
    private void Weigh(BaseProjectile shot)
    {
        const float common = 0.6f, heavy = 1.3f;
        var weight = Math.Clamp(_bow!.ComputeBaseAttackTime() / common, 0.7f, 1.8f);
        shot.HitEffectID = weight > heavy ? HitEffects.HeavyHit : _shots?._hits ?? HitEffects.BoltHits;
        Dress(shot.Object, weight, isStray: shot.IsStray);
    }

    /// <summary>It is the larger the more sparks it takes along.</summary>
    private void WeighCharged(BaseProjectile shot) => Dress(shot.Object, 0.75f + 0.2f * _charged!.Sparks, Largest);

    private void ColourBlow()
    {
        var element = NextElement();
        var isAsked = _sword is { IsAsked: true };
        (_slash.Edge, _slash.Color) = (element ?? (isAsked ? AskedEdge : _plainEdge), element ?? (isAsked ? AskedSlash : _plainSlash));
        _blade?.Coat = element?.Fade(0.6f) ?? Color.Clear;
    }

    /// <summary>The colour of the element after the last one shown; null when he has none.</summary>
    private Color? NextElement()
    {
        for (var i = 0; i < Elements.Length; i++)
        {
            _element = (_element + 1) % Elements.Length;
            if (Bonus(Elements[_element].PowerUp) > 0)
                return Elements[_element].Colour;
        }

        return null;
    }

    /// <summary>The highest first, and of those the rarest.</summary>
    private void WearSigns(PowerUpID added)
    {
        var best = _powerUps!.ActiveIDs.OrderByDescending(id => id.Level).ThenByDescending(id => _data.AltarPowerUps[id.ID].Rarity).Take(Places.Length);
        foreach (var (i, powerUp) in best.Index())
        {
            if (i == _signs.Children.Count)
                _signs.Children.Add(new SceneObject { LocalPosition = Places[i], Components = { new WorldSprite { Height = SignHeight } } });
            _signs.Children[i].Get<WorldSprite>()!.Sprite = SheetIcons.PowerUp(_data.AltarPowerUps[powerUp.ID].IconAssetID);
        }
    }

    private void HideSigns() => _signs.Active = false;

    private void ShowSigns() => _signs.Active = true;

    private float Bonus(BonusType kind, BonusScope scope = BonusScope.All) => _bonuses?.GetBonusValue(kind, scope) ?? 0;
}
