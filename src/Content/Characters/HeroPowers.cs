/*
 * Puts together the components behind the hero's power-ups: orbs that circle him, a fan cast along
 * with his volleys, and the modules for lightning, dark grasp, meteors, whirlwind and easing. Each
 * call makes new components, while the templates Bolt, Sparks and Elements are shared. The data
 * pairs a BonusType with what that bonus sets off.
 */
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Core;
using Quendal.Dungeon;

namespace Quendal.Content;

/// <summary>What the hero's power-ups and things can do, once he has them.</summary>
internal static class HeroPowers
{
    private const int HelmetFan = 31, FireMeteor = 21, FrostMeteor = 22, LightningMeteor = 23;

    /// <summary>
    /// Used by both the lightning and the dark grasp effects, so a change here shows in both.
    /// </summary>
    private static readonly Template<BoltPath> Bolt = new("Bolt", () => new SceneObject { Components = { new BoltPath() } });

    private static readonly Template<BodySparks> Sparks = new("Body sparks", () => new SceneObject { Components = { new BodySparks() } });

    /// <summary>
    /// Bonus and damage type are named separately in each row and have to agree, or a bonus would
    /// bring orbs of another element.
    /// </summary>
    private static readonly List<OrbData> Elements =
    [
        new(BonusType.OrbsFire, Orb(DamageType.Fire, "#ff9a3c")),
        new(BonusType.OrbsFrost, Orb(DamageType.Freeze, "#8fe4ff")),
        new(BonusType.OrbsLightning, Orb(DamageType.Lightning, "#ffe96a")),
    ];

    /// <summary>They circle around the hero, whichever way he looks.</summary>
    public static SceneObject Orbs()
    {
        // Three objects, one in the other: Orbs at the height of 0.9, in it Orbit, which is the
        // rotator, and in that Pairs, the parent given for the orbs. What turns the rotator
        // therefore carries all orbs along.
        var pairs = new SceneObject { Name = "Pairs" };
        var rotator = new SceneObject { Name = "Orbit", Children = { pairs } };
        var orbs = new SceneObject
        {
            Name = "Orbs",
            Position = new Vector3(0, 0.9f, 0),
            Components = { new OrbsModule { _orbitRadius = 2, _angularSpeed = 160, _rotator = rotator, _orbsParent = pairs, _orbs = Elements } },
            Children = { rotator },
        };
        // Added afterwards because it needs orbs itself, which cannot be named inside its own
        // initializer.
        orbs.Components.Add(new LockToTransform { _target = orbs, _cachedTransform = rotator });
        return orbs;
    }

    /// <summary>The Drake Visor's: every volley brings a fan along, as often as the fan is ready.</summary>
    public static CastAbilityOnAttack CastOnAttack() => new()
    {
        _data = [new CastAbilityData(CastType.Ranged, [new Requiremets(BonusType.DragonHelmetAbilityCast, 1)], HelmetFan, 0, 1)],
    };

    public static Component[] Others()
    {
        // Made first because it is needed twice: as a component of the hero, and as the module
        // that ElementalAttackValidator refers to. Two separate instances would not share their
        // state.
        var lightning = new LightningModule();
        return
        [
            new LightningEffectsModule { _chainligtningEffect = Bolt, _bodyLighningEffect = Sparks },
            lightning,
            new ElementalAttackValidator { _ligtning = lightning },
            new DarkGraspLightningEffectsModule { _chainligtningEffect = Bolt, _bodyLighningEffect = Sparks },
            new DarkGraspModule(),
            new MeteorsModule
            {
                _firstWaveDelay = 2,
                _meteorsData =
                [
                    new(DamageType.Freeze, BonusType.MeteorFrost, FrostMeteor),
                    new(DamageType.Lightning, BonusType.MeteorLightning, LightningMeteor),
                    new(DamageType.Fire, BonusType.MeteorFire, FireMeteor),
                ],
            },
            new WhirldwindModule(),
            Easing(),
        ];
    }

    /// <summary>Who is hit often gets up to a third of the blows off, and as much weaker creatures; from the account's level 40 on nobody does.</summary>
    private static AddaptiveDifficultyModule Easing() => new()
    {
        _rationIncrementPerHits = new((0, -0.06f), (4, 0), (14, 0.2f)),
        _damageReductionByRatio = new((0, 0), (1, 0.3f)),
        _enemyHealthPercentByRatio = new((0, 0), (1, -0.3f)),
        _effectAttenuationByAccountLevel = new((5, 0), (40, 1)),
    };

    /// <summary>
    /// The orb's collider is only a trigger, so it blocks nobody, and its mask names the layer of
    /// creatures alone. One colour serves sparks and trail; the sparks end in the same colour faded
    /// to nothing. The element also makes the template's name, as in "Fire orb".
    /// </summary>
    private static Template<ElementalOrb> Orb(DamageType element, Color light) => new($"{element} orb", () => new SceneObject
    {
        Layer = GameLayers.Unseen,
        Components =
        {
            new SphereCollider { IsTrigger = true, Radius = 0.45f },
            new ElementalOrb { _type = element, _targetLayerMask = Layers.Of(GameLayers.Creature) },
            new Particles { Loop = true, Rate = 40, Color = light, EndColor = light.Fade(0), Speed = (0.1f, 0.5f), Size = (0.1f, 0.22f), Pull = Vector3.UnitY },
            new Trail { Time = 0.2f, Width = 0.2f, Color = light },
        },
    });
}
