/*
 * Builds the parts behind the hero's power-ups and items: circling orbs, a whirlwind, a shot fan
 * cast along with an attack, a bonus after kills, and the lightning, dark and meteor modules. The
 * static templates wrap factories for bolts, sparks and orbs, and the modules receive these
 * templates rather than finished objects. Each public method returns new parts that belong to no
 * hero yet; HeroTemplate hangs them into his tree. The methods only wire references and set
 * numbers, while the modules act on them, mostly by bonus type.
 */
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Core;
using Quendal.Dungeon;

namespace Quendal.Content;

/// <summary>The modules behind the hero's power-ups and item effects.</summary>
internal static class HeroPowers
{
    /// <summary>
    /// Plain integers, so the compiler cannot notice a swap: HelmetFan goes into CastAbilityData,
    /// and each meteor number must stand beside its own damage type and bonus in Others.
    /// </summary>
    private const int HelmetFan = 31, FireMeteor = 21, FrostMeteor = 22, LightningMeteor = 23;

    /// <summary>
    /// Both bolts share these values. Orbs has its own literal 0.9 for its height, so a change here
    /// does not move the orbs.
    /// </summary>
    private const float ChestHeight = 0.9f, BoltLife = 0.4f;

    private static readonly Color Dark = "#b04cff";

    /// <summary>
    /// Leaves the colour of BoltPath at its default; only the dark twin below sets one.
    /// </summary>
    private static readonly Template<BoltPath> Bolt = new("Bolt", () => Crack(new BoltPath { Rise = ChestHeight, Life = BoltLife }, Sounds.Lightning));

    private static readonly Template<BoltPath> DarkBolt =
        new("Dark bolt", () => Crack(new BoltPath { Rise = ChestHeight, Life = BoltLife, Color = Dark }, Sounds.Dark));

    private static readonly Template<BodySparks> Sparks = new("Body sparks", () => new SceneObject { Components = { new BodySparks() } });

    private static readonly Template<BodySparks> DarkSparks = new("Dark sparks", () => new SceneObject { Components = { new BodySparks { Color = Dark } } });

    /// <summary>
    /// Ties each orb bonus to the template of its element. The one static list is handed to the
    /// OrbsModule of each hero, so it must not be changed in place.
    /// </summary>
    private static readonly List<OrbData> Elements =
    [
        new(BonusType.OrbsFire, Orb(DamageType.Fire, ShotLooks.FireOrb, "#ff9a3c")),
        new(BonusType.OrbsFrost, Orb(DamageType.Freeze, ShotLooks.FrostOrb, "#8fe4ff")),
        new(BonusType.OrbsLightning, Orb(DamageType.Lightning, ShotLooks.LightningOrb, "#ffe96a")),
    ];

    /// <summary>They circle around the hero, whichever way he looks.</summary>
    public static SceneObject Orbs()
    {
        // Built from the inside out, since each parent takes its child in its initialiser: Orbs
        // holds Orbit, which turns, and Orbit holds Pairs, under which the module puts the orbs.
        var pairs = new SceneObject { Name = "Pairs" };
        var rotator = new SceneObject { Name = "Orbit", Children = { pairs } };
        var orbs = new SceneObject
        {
            Name = "Orbs",
            Position = new Vector3(0, 0.9f, 0),
            Components = { new OrbsModule { _orbitRadius = 2, _angularSpeed = 160, _rotator = rotator, _orbsParent = pairs, _orbs = Elements } },
            Children = { rotator },
        };
        // Added afterwards because the component refers to orbs itself, which cannot be named
        // within its own initialiser.
        orbs.Components.Add(new LockToTransform { _target = orbs, _cachedTransform = rotator });
        return orbs;
    }

    /// <summary>For the Drake Visor: a volley also casts a fan of shots whenever that ability is ready.</summary>
    public static CastAbilityOnAttack CastOnAttack() => new()
    {
        _data = [new CastAbilityData(CastType.Ranged, [new Requiremets(BonusType.DragonHelmetAbilityCast, 1)], HelmetFan, 0, 1)],
    };

    /// <summary>The time begins anew with each kill.</summary>
    public static ApplyModsAfterKillModule AfterKills() => new()
    {
        _onKillBonuses = [new("After a kill", BonusType.SpeedBoostAfterEnemyKilled, [new(BonusType.MovementSpeed, 1)], Duration: 3)],
    };

    /// <summary>Two blades of light chase each other around him, through the dust.</summary>
    public static SceneObject Whirlwind()
    {
        // Loops and starts with its object, so switching the effect on and off is enough to start
        // the sound; nobody has to play it.
        var voice = FighterParts.Source();
        (voice.Clip, voice.Loop, voice.PlaysWhenActive) = (Sounds.Whirlwind, true, true);
        var dust = new Particles
        {
            Loop = true,
            Rate = 36,
            Radius = 1.6f,
            Speed = (0.5f, 1.6f),
            Direction = Vector3.UnitY,
            Spread = 0.7f,
            Life = (0.3f, 0.6f),
            Size = (0.12f, 0.3f),
            EndSize = 1.8f,
            Shape = EffectShape.Puff,
            Color = "#d8e8ff90",
            EndColor = "#d8e8ff00",
            Add = 0.1f,
            Spin = 200,
            Pull = default,
        };
        // Only the outer object spins. The second blade is its child, turned by 180 degrees, so it
        // is carried along and stays opposite the first.
        var blades = new SceneObject
        {
            Position = new Vector3(0, 0.35f, 0),
            Components = { new Spin { Speed = new Vector3(0, 1080, 0) }, Blade() },
            Children = { new SceneObject { Rotation = Turn.ByYaw(180), Components = { Blade() } } },
        };
        // Starts inactive, which keeps the sound, the dust and the blades off until the module
        // switches the effect on.
        var effect = new SceneObject { Name = "Whirl", Active = false, Components = { voice, dust }, Children = { blades } };
        var module = new WhirldwindModule
        {
            _effect = effect,
            _bonusMods =
            [
                new("Whirlwind", BonusType.RangedDamageReductionInWhirlwind, [new(BonusType.RangedDamageReduction, 0.3f)], Duration: 0),

                // he walks less slowly than one who charges: his blade must get to them; and it is worth the wait for each whirl
                new("Whirling", BonusType.None, [new(BonusType.MovementSpeed, 0.2f), new(BonusType.DamagePercent, 0.3f)], Duration: 0),
            ],
        };
        // The module sits on the outer object, not on the effect, so it stays active while the
        // effect is off.
        return new SceneObject { Name = "Whirlwind", Components = { module }, Children = { effect } };

        // with so long a duration the sweep stands still; the object turns instead
        static Slash Blade() => new() { Color = "#0a5fd8", Edge = "#39c4ff", Radius = 1, Angle = 420, Duration = 1e6f };
    }

    public static Component[] Others()
    {
        // Made before the list because the same instance is needed twice: as a component, and as
        // the reference that ElementalAttackValidator holds.
        var lightning = new LightningModule();
        return
        [
            new LightningEffectsModule { _chainligtningEffect = Bolt, _bodyLighningEffect = Sparks },
            lightning,
            new ElementalAttackValidator { _ligtning = lightning },
            new DarkGraspLightningEffectsModule { _chainligtningEffect = DarkBolt, _bodyLighningEffect = DarkSparks },
            new DarkGraspModule(),
            new MeteorsModule
            {
                _firstWaveDelay = 2,
                _damageMultiplier = 0.8f,
                _meteorsData =
                [
                    new(DamageType.Freeze, BonusType.MeteorFrost, FrostMeteor),
                    new(DamageType.Lightning, BonusType.MeteorLightning, LightningMeteor),
                    new(DamageType.Fire, BonusType.MeteorFire, FireMeteor),
                ],
            },
            Easing(),
        ];
    }

    /// <summary>
    /// Adaptive difficulty: a player who is hit often takes up to a third less damage, and creatures are as much weaker; it ends at account level 40.
    /// </summary>
    private static AddaptiveDifficultyModule Easing() => new()
    {
        _rationIncrementPerHits = new((0, -0.06f), (4, 0), (14, 0.2f)),
        _damageReductionByRatio = new((0, 0), (1, 0.3f)),
        _enemyHealthPercentByRatio = new((0, 0), (1, -0.3f)),
        _effectAttenuationByAccountLevel = new((5, 0), (40, 1)),
    };

    /// <summary>
    /// Joins the path of a bolt and its sound in one object. The voice plays when the object
    /// becomes active, so whoever shows the bolt need not think of the sound.
    /// </summary>
    private static SceneObject Crack(BoltPath bolt, SoundEffect sound)
    {
        var voice = FighterParts.Source();
        (voice.Clip, voice.PlaysWhenActive) = (sound, true);
        return new SceneObject { Components = { bolt, voice } };
    }

    /// <summary>
    /// The template's name comes from the damage type, so DamageType.Freeze gives "Freeze orb", not
    /// "Frost orb". The look is passed as a function, so each orb built gets a body of its own.
    /// </summary>
    private static Template<ElementalOrb> Orb(DamageType element, Func<SceneObject> look, Color light) => new($"{element} orb", () =>
    {
        // These three are made anew for each orb and captured by Strike below, so an orb that hits
        // sounds and sparkles by itself, without touching the others.
        var (orb, sparks, voice) = (look(), Bursts.Spark(light), FighterParts.Source());
        orb.Layer = GameLayers.Unseen;
        // The sparks would otherwise burst as soon as the orb appears; they wait for Strike.
        foreach (var part in sparks)
            part.PlaysAtOnce = false;
        orb.Components.Add([new SphereCollider { IsTrigger = true, Radius = 0.45f }, voice, .. sparks]);
        // The orb hits creatures only, through the trigger collider added above, and calls Strike
        // by way of Struck.
        orb.Components.Add(new ElementalOrb
        {
            _damageMultiplier = 0.3f,
            _type = element,
            _targetLayerMask = Layers.Of(GameLayers.Creature),
            Struck = Strike,
        });
        return orb;

        void Strike()
        {
            voice.PlayOnce(Sounds.Orb);
            foreach (var part in sparks)
                part.Play();
        }
    });
}
