/*
 * Builds the scene object of a creature, with its senses, weapons, behaviour trees, look and
 * sounds wired to one another. Each entry of the list wraps a call of Make, whose two flags choose
 * what sets a flyer or a thief apart. Make first creates the parts that several modules need, then
 * the mind that turns them into behaviour trees, and last the object that holds them all. A part
 * is tied in by reference and also has to be placed among the components or children, so one that
 * is added needs both steps.
 */
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Core;
using Quendal.Data;

namespace Quendal.Content;

/// <summary>The three kinds of creatures, without their bodies.</summary>
internal static class CreatureTemplates
{
    /// <summary>Walkers, flyers and pocketers (treasure goblins), in the order that the factory expects.</summary>
    public static readonly List<Template> All = [new("Walker", () => Make()), new("Flyer", () => Make(flies: true)), new("Pocketer", () => Make(steals: true))];

    /// <summary>The loot pack of a skinner who wastes nothing. How often he gets it is up to his skill alone.</summary>
    private const int ExtraHides = 133;

    /// <summary>Seconds in which whoever has just appeared may come near, but not strike yet.</summary>
    private const float StartCombatDelay = 1.2f;

    /// <summary>
    /// Static fields are filled from top to bottom, so All is made before this one. That works
    /// because its entries hold Make inside lambdas, and the mask is read only when one of them
    /// runs.
    /// </summary>
    private static readonly Layers Prey = Layers.Of(GameLayers.Player);

    /// <summary>
    /// Each call makes its own set of parts, so two creatures do not share a voice, a muzzle or a
    /// tree. The flag flies reaches the ground agent and leaves out footsteps; steals swaps the
    /// trees and adds the treasure module with its clock. With both false it is a walker.
    /// </summary>
    private static SceneObject Make(bool flies = false, bool steals = false)
    {
        // in the middle of the body: from its front all shots of a ring would start inside whoever stands close
        var (graphics, muzzle) = (new SceneObject { Name = "Graphics" }, new SceneObject { Name = "Muzzle", Position = new Vector3(0, 0.8f, 0) });
        // The top is the anchor for what hangs overhead, such as bars, condition signs and the
        // shield of FloorLightLook. The murk starts inactive and is handed to the melee module as
        // well as to the children.
        var (top, murk, sight) = (new SceneObject { Name = "Top", Position = new Vector3(0, 2, 0) }, Murk(), FighterParts.Eyes());
        var (slash, aim) = (FighterParts.Slash("#b8321c", "#ff9a5a"), FighterParts.AimRing("#fff6e850"));
        // This voice is shared by the blows, the paints, the rest signs and other looks, and is
        // itself a component of the creature. Throws and steps have sources of their own, which
        // hang in child objects.
        var (chest, shadow, voice) = (new SceneObject { Name = "Chest" }, FighterParts.Shadow(), FighterParts.Source());
        // Under the graphics the shadow goes along when the body is shifted or squashed. It is
        // therefore not listed among the creature's own children below, and CreaturePaint can
        // still switch it off by its own reference.
        graphics.Children.Add(shadow);
        // The angle is in degrees and starts at 0, an empty ring. The mark is made for each
        // creature but placed only for a thief, where the treasure module and the child named
        // Clock get the same one.
        var clock = new GroundMark { Shape = EffectShape.Ring, Color = "#ffd34d", Radius = 1.3f, Angle = 0 };
        var thrown = new SoundController { _audioSource = FighterParts.Source(), _sounds = [Bodies.Sound(Sounds.Spit)] };
        var blows = new BlowVoice { _audioSource = voice, Graphics = graphics };
        var feet = new GroundVoice { _audioSource = FighterParts.Source(), _sounds = GroundVoice.CreatureSteps };
        var movement = new NavMeshCharacterMovement { _rotationSpeed = 540, _computeAccelerationBasedOnSpeed = true };
        // It is hung in the Detection child further down, not on the creature itself, so the mind
        // needs this reference to reach it.
        var eyes = new NearestEnemyModule { _enemyTags = [Tags.Player], _areaTargetsMask = Prey };
        // Made before the object because the trees, the component list and the WeaponTrail
        // component all refer to it. The trail is created here and read back from melee._trail
        // below, so that both work on the same one.
        var melee = new MeleeWeaponCombatModule
        {
            _startCombatDelay = StartCombatDelay,
            _areaTargetsMask = Prey,
            _lineOfSightModule = sight.Get<LineOfSight>(),
            _soundController = blows,
            _slash = slash,
            _slashDelay = FighterParts.SlashDelay,
            _trail = WeaponTrail.Make("#ff9a5a"),
            _corruptedCreatureEffect = murk,
        };
        // It looks through the same LineOfSight as the melee module and waits the same delay after
        // appearing. Its own kind is among the ignored layers for shots and bombs alike.
        var ranged = new RangedWeaponCombatModule
        {
            _startCombatDelay = StartCombatDelay,
            _areaTargetsMask = Prey,
            _lineOfSightModule = sight.Get<LineOfSight>(),
            _muzzle = muzzle,
            _soundController = thrown,
            _weaponGraphicsHideDuration = 1.2f,
            _ignoredLayers = [GameLayers.Creature],
            // lobbed over everything, a bomb comes down on its mark and not on the pillar beside the thrower
            _ignoredLayersForBomb = [GameLayers.Creature, GameLayers.Player, GameLayers.Wall, GameLayers.Obstacle, GameLayers.Mirror, GameLayers.Low],
            _aimingLineMask = GameLayers.Walls,
        };
        // These go both into the mind and into the component list. Creating one anew in either
        // place would leave the trees steering a module that is not on the creature.
        var (patrol, flee, abilities, daze) = (new PatrolModule(), new EnemyFleeModule(), new CreatureAbilitiesModule(), new DazeModule());
        var (flank, formation, dust) = (new FlankModule(), new FormationModule(), FightEffects.Hurry());
        var hurry = new HurryModule { _dust = dust };
        // The same array is given to the mind and to the components, so an occupation added here
        // reaches both.
        Occupation[] occupations = [new QuarrelModule(), new RunawayModule(), new BehindGuardModule(), new PostModule()];
        // The mind is no component. It only gathers the modules from which Roam, Hunt and Guard
        // make their trees, and so has to be filled before those are called.
        var mind = new CreatureMind
        {
            Eyes = eyes,
            Movement = movement,
            Patrol = patrol,
            Flee = flee,
            Abilities = abilities,
            Daze = daze,
            Flank = flank,
            Formation = formation,
            Hurry = hurry,
            Occupations = occupations,
        };
        // Both branches give four trees, so a position that is valid for a fighter is valid for a
        // thief too. A thief has Roam at all four, and no weapon is passed to his trees, though
        // both combat modules are on him as on the others. For a fighter the positions differ: 0
        // hunts with melee alone, 1 hunts with both weapons, 2 guards with both, 3 guards with
        // melee alone.
        BehaviourTree[] trees = steals
            ? [mind.Roam(), mind.Roam(), mind.Roam(), mind.Roam()]
            : [mind.Hunt(melee), mind.Hunt(ranged, melee), mind.Guard(ranged, melee), mind.Guard(melee)];
        // The list takes single components as well as whole sequences, which is how occupations,
        // trees and the results of Only get in. Both rank modules are on each creature, whatever
        // its quality. Some looks count on their neighbours: FloorLightLook uses FloorLightModule,
        // TurningPointModule and CreaturePaint without a null check, so taking one of these out
        // breaks it. CreaturePaint reads the body from EnemyGraphicsModule in its Initialize, so
        // mind their order when moving entries.
        return new SceneObject
        {
            Name = "Creature",
            Tag = Tags.Enemy,
            Layer = GameLayers.Creature,
            Components =
            {
                new EnemyCharacter(),
                new ModulesController(),
                new CharacterCapsule { Radius = 0.4f, Height = 1.6f },
                new GroundAgent { Flies = flies },
                new BonusesModule(),
                new AttributesModule(),
                new ArmorModule(),
                new HitableModule { _isTargetedIndicator = aim },
                new DeathModule(),
                FighterParts.Conditions(Layers.Of(GameLayers.Creature)),
                movement,
                new CharacterControllerModule(),
                new KnockbackModule(),
                new PlungeModule(),
                new PullModule(),
                melee,
                ranged,
                new AttackAreaModule(),
                abilities,
                daze,
                new BossStarsModule(),
                new GuardModule(),
                new RebuffModule(),
                new HoldModule(),
                new BellyModule(),
                patrol,
                flee,
                flank,
                formation,
                new HomeModule(),
                hurry,
                new ComebackModule(),
                occupations,
                new EnemyBehaviourTreeModule { _behaviourTrees = trees, _delayMin = 0.3f, _delayMax = 0.9f, _bossDelay = BossEntrance.FirstMove },
                new DarkGraspModule(),
                new LootModule(),
                new SkinableModule { BaseSkinningChance = 0.25f, BaseSkinningExtraPackChance = 1, SkinningExtraProductPackID = ExtraHides },
                new BreakupCreatureModule(),
                CreatureRanks.Minion(),
                CreatureRanks.Elite(),
                new CoverLines(),
                new CrownModule { _mostAtOnce = 0.4f, _mostByOthers = 0.4f },
                new BraceModule(),
                new FinaleModule(),
                new TurningPointModule(),
                new FloorLightModule(),
                new WastedShotsModule(),
                new PatienceModule(),
                new EnemyGraphicsModule { _graphicsParent = graphics, _top = top, _chest = chest, _aim = aim, _shadow = shadow },
                new CharacterAnimator { _rangedAttackParameter = "RangedAttack", _castingParameter = "Casting" },
                new ReactionModule { _graphicsParent = graphics },
                new ThrowGlint { _top = top },
                new RestModule(),
                new FirstTurnModule(),
                new NewcomerModule(),
                new RestSigns { _top = top, _graphics = graphics, _voice = voice },
                new RebuffSign(),
                new WeaponTrail { _graphicsParent = graphics, _trail = melee._trail, _holder = Tags.Weapon },
                new CreaturePaint { _graphicsParent = graphics, _shadow = shadow, _voice = voice },
                new BossPaint { _graphics = graphics, _shadow = shadow, _voice = voice },
                new BossWords(),
                new FloorLightLook { _top = top, _voice = voice },
                new PartedLightLook(),
                new BlowAnswers { _voice = voice },
                new BellyLook { _graphicsParent = graphics, _voice = voice },
                new StrikerOutline(),
                voice,
                blows,
                new RecoilModule { _graphicsParent = graphics },
                new HPBarModule
                {
                    _hpBarPositionParent = top, _hpBarTemplate = Hud.CreatureBar, _eliteBarTemplate = Hud.EliteBar, _leaderBarTemplate = Hud.LeaderBar,
                },
                new ConditionSigns(top, rise: 0.6f, size: 0.32f),
                new InjuryModule { _injuryTransform = chest, _injuryCorruptionTransform = chest },
                Only(steals, () => new TreasureGoblinModule
                {
                    _treatureGoblinPortal = FightEffects.Portal, _treatureGoblinSpawnEffect = FightEffects.Puff, _clock = clock,
                    _gemsDropIntervalLimit = 4, // gems are what bosses pay
                }),
                Only(!flies, () => new FootstepsModule { _soundController = feet }),
                trees,
            },
            Children =
            {
                graphics,
                muzzle,
                top,
                chest,
                slash,
                aim,
                murk,
                dust,
                sight,
                (SceneObject[])(steals ? [new SceneObject { Name = "Clock", Components = { clock } }] : []),
                FighterParts.Voice(thrown),
                FighterParts.Voice(feet),
                FighterParts.Watch("Detection", 12, eyes, hears: Prey),
                FighterParts.Dash(Tags.Player),
                FighterParts.Watch("Trample", 0, new DestroyDestructiblesModule { _mapObjectTags = [Tags.Destructible] }, on: false),
                new SceneObject
                {
                    Name = "Shield",
                    Components =
                    {
                        new ShieldModule(),
                        new HeavyShieldModule(),
                        new ShieldBarModule { _hpBarPositionParent = top, _hpBarTemplate = Hud.ShieldBar },
                    },
                },
            },
        };
    }

    /// <summary>
    /// Gives a sequence of one or of none, so that a component can be left out in the middle of the
    /// list. The component comes as a function and is not even constructed when unwanted: for a
    /// flyer, Only(!flies, ...) is empty and no FootstepsModule is made.
    /// </summary>
    private static IEnumerable<Component> Only(bool wanted, Func<Component> make) => wanted ? [make()] : [];

    /// <summary>The murk that rises from creatures whose blows corrupt.</summary>
    private static SceneObject Murk() => new()
    {
        Name = "Murk",
        Active = false,
        Position = new Vector3(0, 0.4f, 0),
        Components = { Bursts.Murk(0.4f) },
    };
}
