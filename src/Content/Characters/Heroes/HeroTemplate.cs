/*
 * Assembles the hero's whole object tree in code: weapons, senses, input, charging, defences,
 * movement, behaviour tree, looks and the progress of a run. Template makes a new HeroTemplate for
 * each hero: its field initialisers create the parts that several modules share, the constructor
 * links those that need one another, and Build hangs them into named child objects with the help
 * of the methods below it. Modules find their partners through these shared instances, so creating
 * a second copy of a part instead of passing the field would split them. One HeroTemplate serves
 * for one Build.
 */
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Core;
using Quendal.Data;

namespace Quendal.Content;

/// <summary>The hero without his body.</summary>
internal sealed class HeroTemplate
{
    /// <summary>
    /// The factory must not run while the static fields are still being set: Prey and ShotSounds
    /// are declared below and would still be empty. A new HeroTemplate for each build keeps heroes
    /// from sharing parts.
    /// </summary>
    public static readonly Template Template = new("Hero", () => new HeroTemplate().Build());

    /// <summary>The levels of a survivor run; each opens the altar.</summary>
    public const int RunLevels = 30;

    /// <summary>Seconds without attacks when a room begins: enough to see it.</summary>
    private const float StartCombatDelay = 0.8f;

    /// <summary>
    /// What the three weapons may hit. It is wider than the mask of _eyes, which looks for
    /// creatures only, so a weapon can strike things that he never picks as his nearest enemy.
    /// </summary>
    private static readonly Layers Prey = Layers.Of(GameLayers.Creature, 0);

    /// <summary>Of a charged shot, by the sparks that it takes along.</summary>
    private static readonly SoundData[] ShotSounds =
        [.. ((float[])[0.6f, 0.75f, 0.9f, 1]).Select(volume => new SoundData(new AudioClipSettings(Sounds.ChargedShot, volume)))];

    /// <summary>
    /// _graphics is the common parent of his looks: the appearance modules receive it, and Movement
    /// hangs the way point under it. _top carries the health bar and the condition signs.
    /// </summary>
    private readonly SceneObject _graphics = new() { Name = "Graphics" }, _top = new() { Name = "Top", Position = new Vector3(0, 3, 0) };
    /// <summary>
    /// HeroPaint owns the state of _ring and _light: it colours the ring and hides it at his death,
    /// and it shows the light only while he is spared.
    /// </summary>
    private readonly SceneObject _chest = new() { Name = "Chest", Position = new Vector3(0, 0.7f, 0) }, _ring = Ring(), _light = FightEffects.Breath();
    /// <summary>
    /// Shared by the charge indication of the charged bow, the dodge text and the injury text, so
    /// moving it moves all three.
    /// </summary>
    private readonly SceneObject _overhead = new() { Name = "Overhead", Position = new Vector3(0, 4.3f, 0) };
    /// <summary>
    /// _muzzle is where both bows and ShotIntoTheAir start their shots. _sight carries the one
    /// LineOfSight that the senses, the weapons and the aim all consult, so they agree on what he
    /// can see.
    /// </summary>
    private readonly SceneObject _muzzle = new() { Name = "Muzzle", Position = new Vector3(0, 1, 0.5f) }, _sight = FighterParts.Eyes(reach: 2.2f, isHero: true);
    /// <summary>
    /// _haste is the parent for the effect of the bonus after a cleared room. _farRing and _farWay
    /// belong to OutOfReachMark, as do the arc and the cross below.
    /// </summary>
    private readonly SceneObject _haste = FightEffects.Haste(), _farRing = FighterParts.AimRing("#8c8e9ad0"), _farWay = WayDots.Make();
    private readonly SceneObject _farArc = OutOfReachMark.Arc(), _between = OutOfReachMark.Cross();
    private readonly SceneObject _strikerRing = FighterParts.AimRing("#ff2a3c");
    /// <summary>
    /// The ordinary slash and the wider one of the whirl. The blade swings them, and Restraint
    /// receives both, whereas HeroGains and BladeLook know only the first.
    /// </summary>
    private readonly SceneObject _slash = FighterParts.Slash("#0a5fd8", "#39c4ff"), _whirl = FighterParts.Slash("#0a5fd8", "#9fecff", 1.13f);
    private readonly SceneObject _reach = BladeReach.Arc(), _landing = BladeReach.Landing(), _invitation = BladeReach.Invitation();
    /// <summary>
    /// One holder for the signs of both HeroGains and Restraint.
    /// </summary>
    private readonly SceneObject _signs = new() { Name = "Signs" };
    /// <summary>
    /// The audio source in here is used by FeatLook and BladeLook as well. The Weapon of this voice
    /// and of the bow's is still unset; the constructor fills it in.
    /// </summary>
    private readonly WeaponVoice _bladeVoice = new() { _audioSource = FighterParts.Source(), _sounds = WeaponVoice.Blades };
    private readonly WeaponVoice _bowVoice = new() { _audioSource = FighterParts.Source(), _sounds = WeaponVoice.Bows };
    /// <summary>
    /// Copies ShotSounds into a list of its own; the order of the volumes, from 0.6 to 1, must
    /// stay, since a sound is chosen by the number of sparks.
    /// </summary>
    private readonly SoundController _chargedVoice = new() { _audioSource = FighterParts.Source(), _sounds = [.. ShotSounds] };
    private readonly SoundController _heart = new() { _audioSource = FighterParts.Source(), _sounds = [Bodies.Sound(Sounds.Heartbeat)] };
    private readonly GroundVoice _feet = new() { _audioSource = FighterParts.Source(), _sounds = GroundVoice.Steps };
    private readonly NavMeshCharacterMovement _movement = new() { _rotationSpeed = 900 };
    private readonly HapticFeedback _touch = new() { _feedbackType = HapticPattern.Medium };
    /// <summary>
    /// Set in the constructor, like the other fields without a value here: they need _sight, and a
    /// field initialiser may not read another instance field.
    /// </summary>
    private readonly NearestEnemyModule _eyes;
    private readonly NearestMapObjectModule _things = new() { _mapObjectTags = [Tags.Destructible, Tags.Usable], _applyRangeFromMeleeAttackRange = true };
    private readonly UserModule _hands;
    private readonly PlayerRangedWeaponCombatModule _bow;
    private readonly PlayerChargeRangedWeaponCombatModule _charged;
    private readonly PlayerMeleeWeaponCombatModule _blade;
    /// <summary>
    /// One instance serves the behaviour tree, the charge mark and the "Charge" part. Its three
    /// effects are missing until ChargeMark sets them during Build.
    /// </summary>
    private readonly ChargeAttackModule _charge = new()
    {
        _patience = 1.5f,
        _longest = 1.1f,
        _weight = 0.4f,
        _mayMiss = 0.25f,
        _shove = 1.6f,
        _shoveOfSpark = 0.4f,
    };

    private readonly ChargeAimModule _aim;

    /// <summary>
    /// Links what the field initialisers could not. The line of sight comes first, because nearly
    /// everything after it takes it; the voices get their weapons last, because weapon and voice
    /// refer to each other and one of the two has to exist before the other.
    /// </summary>
    private HeroTemplate()
    {
        var sight = _sight.Get<LineOfSight>();
        _eyes = new NearestEnemyModule { _enemyTags = [Tags.Enemy], _areaTargetsMask = Layers.Of(GameLayers.Creature), _LOS = sight };
        _aim = new ChargeAimModule { _sight = sight! };
        _hands = new UserModule { _lineOfSight = sight };
        _bow = Arm(new PlayerRangedWeaponCombatModule { _soundController = _bowVoice });
        // _sparkStrength has four entries, for none to three sparks, just as ShotSounds has four
        // volumes; change both together.
        _charged = Arm(new PlayerChargeRangedWeaponCombatModule
        {
            _soundController = _chargedVoice,
            _chargeIndication = _overhead,
            _strength = 1.7f,
            _sparkStrength = [0, 1, 2, 3.3f],
            _isSteady = true,
            _pierces = true,
            _left = [0.9f, 0.7f, 0.5f],
            _mostInFull = [1000, 2, 1],
            _mostUnawares = [1000, 1, 1],
            _mostOfCrowd = [1, 0.35f, 0.4f],
        });
        // Has to follow Arm, which sets HitEffectID to 0. Written in the initialiser above, the
        // value would be lost, since the initialiser runs before Arm does.
        _charged.HitEffectID = HitEffects.ChargeHits;
        // Arm takes only ranged weapons, so the blade gets the same delay, targets and line of
        // sight here by hand. A change to these in Arm must be repeated here.
        _blade = new PlayerMeleeWeaponCombatModule
        {
            _startCombatDelay = StartCombatDelay,
            _areaTargetsMask = Prey,
            _lineOfSightModule = sight,
            _askedStrength = 0.35f,
            _mostOfStrong = [1, 0.6f, 0.4f],
            _slash = _slash,
            _whirlwindSlash = _whirl,
            _slashDelay = FighterParts.SlashDelay,
            _trail = WeaponTrail.Make("#7fdcff"),
            _soundController = _bladeVoice,
        };
        (_bowVoice.Weapon, _bladeVoice.Weapon) = (_bow, _blade);
    }

    /// <summary>
    /// Call it once per instance: it puts the field objects themselves into the tree, and Movement
    /// adds a child to _graphics on each call. The order of the children matters in one place at
    /// least: Revival hands out the timeline that Life takes, so it has to stand before it.
    /// </summary>
    private SceneObject Build() => new()
    {
        Name = "Hero",
        Tag = Tags.Player,
        Layer = GameLayers.Player,
        Components =
        {
            new PlayerCharacter(),
            new ModulesController(),
            new CharacterCapsule { Radius = 0.4f, Height = 1.8f },
            new GroundAgent { GivesWay = false },
            new BonusesModule(),
            new AttributesModule(),
            new ArmorModule(),
            new HolyShieldModule { _chargeIncreaseMultiplier = 0.3f },
            new HitableModule { _hapticFeedback = _touch },
            new HPBarModule { _hpBarPositionParent = _top, _hpBarTemplate = Hud.HeroBar },
            _touch,
        },
        Children =
        {
            _graphics, _top, _overhead, _chest, _ring, _light, _muzzle, _slash, _whirl, _sight, _haste, _farRing, _farWay, _farArc, _between, _strikerRing,
            _reach, _landing, _invitation,
            FighterParts.Voice(_bladeVoice), FighterParts.Voice(_bowVoice), FighterParts.Voice(_chargedVoice), FighterParts.Voice(_feet),
            FighterParts.Voice(_heart),
            Lamp(),
            Part("Weapons", _bow, _charged, _blade),
            Part("Curses", new CurseModule(), new CurseVignetteModule(), new CurseOmen()),
            Part("Power-ups", new PowerUpModule(), HeroPowers.CastOnAttack(), new LightningStrikeModule()),
            HeroPowers.Orbs(),
            HeroPowers.Whirlwind(),
            FighterParts.Watch("Lightning", 0, new LightningStrikeMapObjectModule { _mapObjectTags = [Tags.Destructible] }),
            Part("Conditions", FighterParts.Conditions(Layers.Of(GameLayers.Creature))),
            FightEffects.Revival(out var revival),
            Part("Life", Life(revival)),
            Part("Movement", Movement()),
            ChargeMark(_charge),
            ChargeLine(),
            Sparks(),
            Roots(),
            Ailments.Make(),
            Part("Charge", new ChargeControllerModule(), _charge, _aim, new FiringLineModule { _notice = [0.7f, 0.7f, 0.4f] },
                new ProvocationModule { _haste = [0, 0.6f, 1] }, new BladeInputModule(), new AttackAreaModule(),
                new AttackBoostModule(), new ShotIntoTheAir { _muzzle = _muzzle, _voice = _bowVoice, _chargedVoice = _chargedVoice }),
            FighterParts.Dash(Tags.Enemy, Tags.Destructible),
            FighterParts.Watch("Detection", 7, _eyes),
            FighterParts.Watch("Reach", 2, _things),
            Part("Preference", new PreferenceModule(), new PointingStickModule { _sight = _aim._sight }),
            Part("Mind", Mind()),
            Part("Appearance", Appearance()),
            Part("Powers", HeroPowers.Others()),
            Part("Run", Run()),
            Part("Lasting bonuses", new PlayerPerksModule(), new BoostersModule(), new AdventureBoostersModule()),
        },
    };

    /// <summary>
    /// The array is handed over whole, in a single Add, and its order is kept. Methods such as Life
    /// or Run return arrays that fit the params parameter directly.
    /// </summary>
    private static SceneObject Part(string name, params Component[] components) => new() { Name = name, Components = { components } };

    /// <summary>Out, unless a room lights it.</summary>
    private static SceneObject Lamp() =>
        new() { Name = "Lamp", Position = new Vector3(0, 2.1f, 0), Components = { new Light { Intensity = 0, Flicker = 0.2f } } };

    /// <summary>
    /// Static so that a field initialiser may call it. HeroPaint reads the GroundMark from this
    /// very object, takes its colour as the calm one and mixes red into it, so the mark must stay
    /// here and not move to a child.
    /// </summary>
    private static SceneObject Ring() => new()
    {
        Name = "Ring",
        Components = { new GroundMark { Shape = EffectShape.Ring, Color = "#2fe0ccf0", Radius = 0.68f, Add = 0.2f, Order = 3, Filling = "#8ffff038" } },
        Children = { FighterParts.Shadow() },
    };

    /// <summary>
    /// Gives both bows their common settings and returns the same weapon, so it can wrap an
    /// initialiser. It runs after that initialiser and overwrites whatever it set for these fields;
    /// anything special to one weapon has to be set afterwards.
    /// </summary>
    private T Arm<T>(T weapon) where T : RangedWeaponCombatModule
    {
        weapon._startCombatDelay = StartCombatDelay;
        weapon._areaTargetsMask = Prey;
        weapon._lineOfSightModule = _sight.Get<LineOfSight>();
        weapon._muzzle = _muzzle;
        // One value is assigned to both fields, so shots and bombs ignore the same layers.
        weapon._ignoredLayers = weapon._ignoredLayersForBomb = [GameLayers.Player, GameLayers.Low];
        weapon.HitEffectID = 0;
        return weapon;
    }

    /// <summary>
    /// The timeline must be the one that Revival made together with the effect in the tree, or he
    /// would rise without it being seen; the delay comes from FightEffects, too, so that both keep
    /// the same time. Both curves near the end of the list reach 0 at 1 and are highest at 0, where
    /// rage gives 0.8 and the damage reduction 0.4.
    /// </summary>
    private Component[] Life(Timeline revival) =>
    [
        new DeathModule(),
        new ReviveModule { _skullPrice = 150, _reviveEffect = revival, _reviveDelayAfterStartEffect = FightEffects.RisingTime },
        new SecondLifeModule(),
        new CracksModule(),
        new RallyModule { _effect = HitEffects.Recovers },
        new HealModule(),
        new LifestealModule(),
        new DodgingModule { _dodgeTransform = _overhead },
        new SidestepModule(),
        new ParryModule { _effect = HitEffects.Caught },
        new ReflectDamageModule(),
        new InjuryReductionModule(),
        new GraceModule
        {
            _mostAtOnce = [0.165f, 0.22f, 0.26f],
            _mostTogether = [0.33f, 0.42f, 0.5f],
            _mostByBoss = [0.26f, 0.3f, 0.31f],
            _byRunningOver = [0.2f],
            _timesShare = [0.85f, 1, 1.25f],
            _leastOfRooted = [0, 0.3f, 0.34f],
            _leastOfRootedByOthers = [0, 0.1f, 0.13f],
            _leastOfTrap = [0.05f, 0.1f, 0.12f],
            _leastOfGreatTrap = [0.05f, 0.16f, 0.2f],
            _leastOfEmbers = [0, 0.05f, 0.06f],
            _mostByTraps = 0.25f,
            _mostByCrowd = 0.34f,
            _mostBySize = (0.11f, 0.175f, 0.22f, 0.29f),
            _leastBySize = [0.25f, 0.33f, 0.45f],
            _utmost = [1, 1.1f, 1],
            _utmostOfRooted = [1, 1.55f, 1.6f],
            _perSecond = 0.13f,
            _breath = 0.5f,
        },
        new ThinGuardModule { _through = [0, 0.4f, 0.5f] },
        new RootsModule { _harder = 1.5f, _long = 4, _hardestBite = 0.18f },
        new DamageReductionBasedOnHealthMissingModule { _damagePercentBonusValue = new((0, 0.4f), (1, 0)) },
        new BerserkerRageModule { _damagePercentBonusValue = new((0, 0.8f), (1, 0)) },
        new DifficultyModule(),
    ];

    private Component[] Movement()
    {
        // Needed twice, as a component and as an input of DirectionMovementInputModule; two
        // separate sticks would leave that module listening to one that is not part of the hero.
        var stick = new JoystickHorizontalVerticalDirectionInput();
        var point = new SceneObject
        {
            Name = "Way",
            Active = false,
            Components = { new GroundMark { Shape = EffectShape.Ring, Color = "#fff6d880", Radius = 0.22f, Add = 0.3f } },
        };
        // A side effect on a field: the point joins _graphics although that already hangs in the
        // tree by now. It starts inactive, and JoystickPointModule receives it.
        _graphics.Children.Add(point);
        return
        [
            _movement,
            new StrideModule(),
            new BoldnessModule(),
            new CharacterControllerModule(),
            new KnockbackModule(),
            new PullModule(),
            new TeleportModule(),
            new GraplingHookModule { _hookTemplate = FightEffects.Hook },
            stick,
            new DirectionMovementInputModule { _inputBehaviours = [stick] },
            new PointAndClickMovementModule(),
            new JoystickPointModule { _point = point },
            new VirtualButtonChargeModule(),
            new JoystickButtonChargeModule(),
            new ShotButtonChargeModule(),
            new BladeButtonChargeModule(),
            new MouseChargeModule(),
        ];
    }

    /// <summary>Fills around his feet, and sparkles once it is full.</summary>
    private static SceneObject ChargeMark(ChargeAttackModule charge)
    {
        // ChargeRing gets these two by reference, and they are also components of the mark, so
        // they live on the same object.
        var (ring, hum) = (new GroundArc { Radius = 1, Width = 0.32f }, FighterParts.Source());
        // Three separate emitters, for a full charge, for corruption and for blood. The next line
        // gives them to the charge module, which sits in another part of the tree, so the module
        // passed in must be the one that the hero really uses.
        var (full, murk, blood) = (Sparkles("#ffd27a"), Sparkles("#b04cff"), Sparkles("#ff3b4e"));
        (charge._fullEffect, charge._corruptionEffect, charge._bloodEffect) = (full, murk, blood);
        return new SceneObject { Name = "Charge mark", Components = { ring, hum, full, murk, blood, new ChargeRing { _ring = ring, _hum = hum } } };
    }

    private static SceneObject Sparks()
    {
        // Kept in a variable because SparkLights plays through it while it is also a component of
        // its own.
        var voice = FighterParts.Source();
        return Part("Sparks", voice, new SparksModule { _cooling = [0.9f, 1.1f, 1.4f] }, new SparkLights { _voice = voice });
    }

    private static SceneObject Roots()
    {
        var (roots, voice) = (new Tendrils(), FighterParts.Source());
        // Neither mark has a colour or a radius here; RootsLook receives both and is the one that
        // knows them.
        var (spot, ring) = (new GroundMark { Shape = EffectShape.Disc, Add = 0.2f }, new GroundMark { Shape = EffectShape.Ring, Add = 0.3f });
        return Part("Roots", spot, ring, roots, voice, new RootsLook { _roots = roots, _voice = voice, _spot = spot, _ring = ring });
    }

    private static SceneObject ChargeLine()
    {
        // The lines are components of the one object, while ChargeLine, added last, holds a
        // reference to each of them. A new line must be entered in both places, or it is either
        // not part of the hero or not known to ChargeLine.
        var (line, filling, bar) = (new Polyline { Width = 0.2f }, new Polyline(), new Polyline { Width = 0.3f });
        // Inactive at first, so no cross shows before ChargeLine wants one.
        var cross = new SceneObject { Name = "Cross", Active = false, Components = { new WorldSprite { Sprite = Icons.Close, Height = 0.7f } } };
        // The list itself goes to both the components and ChargeLine; a third line added here
        // reaches both.
        List<Polyline> asides = [new() { Width = 0.15f }, new() { Width = 0.15f }];
        // Sits in a child object of its own, so it can have another place than the lines.
        var around = new GroundMark { Shape = EffectShape.Ring, Add = 0.2f };
        // Two calls, because the shaft and the head need separate points though they look alike.
        var (back, head) = (WayBack(), WayBack());
        return new SceneObject
        {
            Name = "Charge line",
            Components =
            {
                line, filling, bar, back, head, asides,
                new ChargeLine
                {
                    _line = line, _filling = filling, _bar = bar, _back = back, _head = head, _cross = cross, _asides = asides, _around = around,
                },
            },
            Children =
            {
                cross, new SceneObject { Name = "Around", Components = { around } },
            },
        };
    }

    private static Polyline WayBack() => new() { Width = 0.22f, IsCurve = true, Color = "#ff3a2a", Contour = "#2a0408c0" };

    /// <summary>
    /// Silent until somebody plays it, then it goes on until it is stopped, because it loops. The
    /// end colour is the same colour faded to nothing, so the sparkles die away without changing
    /// their hue.
    /// </summary>
    private static Particles Sparkles(Color color) => new()
    {
        PlaysAtOnce = false,
        Loop = true,
        Rate = 30,
        Radius = 0.8f,
        Direction = Vector3.UnitY,
        Speed = (0.6f, 1.8f),
        Pull = default,
        Color = color,
        EndColor = color.Fade(0),
    };

    /// <summary>
    /// The tree works on the very modules that the rest of the hero uses, so all of these must be
    /// set before Tree is called. The tree is returned twice over, as Current of its module and as
    /// a component, and _hands joins the hero only here.
    /// </summary>
    private Component[] Mind()
    {
        var tree = new HeroMind
        {
            Eyes = _eyes,
            Things = _things,
            Movement = _movement,
            Hands = _hands,
            Blade = _blade,
            Bow = _bow,
            Charge = _charge,
            Aim = _aim,
        }.Tree();
        return [_hands, new PlayerBehaviourTreeModule { Current = tree }, tree];
    }

    /// <summary>
    /// Most of these only receive parts made earlier. The trail comes from _blade, where the
    /// constructor put it, and the sounds of FeatLook and BladeLook go through the source of the
    /// blade's voice instead of a new one.
    /// </summary>
    private Component[] Appearance() =>
    [
        new PlayerGraphicsModule { _graphicsParent = _graphics },
        new CharacterAnimator { _rangedAttackParameter = "RangedAttack", _castingParameter = "Casting" },
        new ReactionModule { _graphicsParent = _graphics, _flash = "#fff3dc24", _flashTime = 0.07f },
        new RecoilModule { _graphicsParent = _graphics, _distance = 0.1f },
        new FootstepsModule { _soundController = _feet, _stepsInterval = 0.24f },
        new ConditionSigns(_top, rise: -0.6f, size: 0.5f),
        new InjuryModule { _injuryTransform = _overhead },
        new HeroPaint { _graphicsParent = _graphics, _ring = _ring, _light = _light },
        new PowerUpJoy(),
        new FeatLook { _voice = _bladeVoice._audioSource },
        new HeroGains { _graphicsParent = _graphics, _slash = _slash.Get<Slash>()!, _signs = _signs },
        new Restraint { _slashes = [_slash.Get<Slash>()!, _whirl.Get<Slash>()!], _signs = _signs },
        new OutOfReachMark
        {
            _ring = _farRing,
            _arc = _farArc,
            _cross = _between,
            _dots = _farWay.Get<WayDots>()!,
            _eyes = _eyes,
            _sight = _sight.Get<LineOfSight>()!,
        },
        new FallInSight(),
        new StrikerMark { _ring = _strikerRing },
        new BladeReach { _arc = _reach, _landing = _landing, _invitation = _invitation },
        new BladeLook { _slash = _slash.Get<Slash>()!, _voice = _bladeVoice._audioSource },
        new WeaponTrail { _graphicsParent = _graphics, _trail = _blade._trail!, _holder = Tags.HandRight },
        new BloodVignetteModule { _lowHealthShare = 0.3f, _heart = _heart },
    ];

    /// <summary>
    /// The level table has RunLevels entries, with n from 0 to 29 and 80n + 30n² experience each: 0
    /// for the first, 110 for the second, 280 for the third and 27550 for the last. A larger
    /// RunLevels lengthens the table by the same formula.
    /// </summary>
    private Component[] Run() =>
    [
        new EquipModule(),
        new HeroesBonusesModule(),
        new ClearRoomBonusModule { _bonusMods = [new(BonusType.MovementSpeed, 0.2f)], _effectParent = _haste },
        HeroPowers.AfterKills(),
        new DungeonInventory(),
        new BonusesBasedOnProductCountModule(),
        new CollectItemsModule { _translationSpeed = 14 },
        new PlayerLevelUpModule { Levels = [.. Enumerable.Range(0, RunLevels).Select(n => new LevelUpData { RequiredExperiences = 80 * n + 30 * n * n })] },
        new SurvivorModule(),
        new TrainerModule(),
        new PlayerAbilitiesModule(),
        new RetortModule(),
    ];
}
