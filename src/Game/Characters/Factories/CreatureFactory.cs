using System.Collections;
using Quendal.Abilities;
using Quendal.Core;
using Quendal.Data;

namespace Quendal.Characters;

/// <summary>Makes creatures; the same seed makes the same creature.</summary>
internal sealed partial class CreatureFactory(
    Component routineHost, List<Template> templates, SceneObjectList bodies, Template? bossChestEffect, List<Template<EliteDeed>>? eliteDeeds = null,
    List<Template<WaveRole>>? roles = null)
{
    private const int FirstSpecialID = 1000000;

    /// <summary>The most instances of each template that are built in advance; more are built on demand.</summary>
    private const int MostBuiltAhead = 24;

    private const int MostElites = 4;

    /// <summary>The first ability of a class has to find all its members, which would hold up a fight: so one is made while the screen is dark.</summary>
    private readonly AbilityFactory _abilities = new();

    static CreatureFactory() => Statics.OnReset(() => (OnEnemyHPChanged, OnEnemyArmorChanged) = (null, null));

    /// <summary>Passes the change of any creature's health.</summary>
    public static event Action<int>? OnEnemyHPChanged;

    public static event Action<int>? OnEnemyArmorChanged;

    public Template GetTemplate(CreatureData creature) => templates[creature.ID >= FirstSpecialID ? 2 : creature.Flying ? 1 : 0];

    /// <summary>
    /// Builds the creature with its bar and shots, and those of what it breaks into, while the screen is dark: in a fight that would hold up a frame.
    /// </summary>
    /// <param name="eliteSeed">Of one that will come as an elite: what it has learnt is made ready too.</param>
    public void Prepare(CreatureData creature, GameDesignDatabase gdd, int? eliteSeed = null)
    {
        if (GetTemplate(creature).BuildAhead(MostBuiltAhead)?.Get<ModulesController>() is { } modules)
        {
            modules.FindModulesAhead();
            var bar = modules.GetModule<HPBarModule>();
            bar?._hpBarTemplate?.BuildAhead(MostBuiltAhead);
            if (eliteSeed is not null)
            {
                bar?._eliteBarTemplate?.BuildAhead(MostElites);
                bar?._leaderBarTemplate?.BuildAhead(most: 1);
            }
        }
        bodies.Get(creature.BodyID, useMissingObject: true).Asset?.BuildAhead(MostBuiltAhead);
        PrepareShots(creature.Projectile?.ProjectileGraphicsID, Math.Max(1, creature.ProjectileCount));
        var learning = eliteSeed is { } seed ? ChooseDeed(creature, seed) : null;
        learning?.BuildAhead(MostElites);
        var deed = learning?.Sample;
        deed?.Prepare(gdd);
        var learned = gdd.Abilities.GetValueOrDefault(deed?.AbilityID ?? 0);
        foreach (var ability in creature.Abilities.Append(creature.MediumAbility).Append(creature.HardAbility).Append(learned))
        {
            _abilities.Create(ability, level: 0);
            if (ability?.GetLevelData(0) is MultishotData volley && gdd.Projectiles.GetValueOrDefault(volley.ProjectileID) is { } shot)
                PrepareShots(shot.ProjectileGraphicsID, volley.ProjectileCount * volley.ProjectileBurstCount);
            else if (ability?.GetLevelData(0) is LightningNovaData ring)
                PrepareShots(ring.ProjectileGraphicsID, ring.ProjectilesCount);
            else if (ability?.GetLevelData(0) is RefugeData light)
                Workflow.Instance.DIContainer.Get<AOEFactory>()?.Prepare(light.AreaEffectID, RefugeAbility.AllBlows);
        }
        if (creature.Boss)
            bossChestEffect?.BuildAhead(most: 1);
        if (creature.Levels[0].BreakupCreature is { } piece && piece != creature)
            Prepare(piece, gdd);

        static void PrepareShots(int? look, int count)
        {
            if (look is { } id && ProjectileFactory.IsCreated)
                ProjectileFactory.Instance.Prepare(id, count);
        }
    }

    /// <summary>The same for what a bearer of that kind does.</summary>
    public void PrepareRole(CreatureData creature) => RoleOf(creature)?.BuildAhead(MostBuiltAhead);

    public void CreateAsync(
        CreatureData creature, int level, GameDifficulty difficulty, int seed, Vector3 position, Quaternion rotation, Action<EnemyCharacter>? completed,
        CreatureQuality quality = CreatureQuality.Common, bool qualityDrop = false, bool stayOnPosition = false, bool ignoreLootDecorator = false) =>
        routineHost.Run(IE_Create(
            creature, level, difficulty, seed, position, rotation, completed, quality, qualityDrop, stayOnPosition, ignoreLootDecorator));

    /// <summary>Bosses are bosses whatever quality is asked for.</summary>
    public IEnumerator IE_Create(
        CreatureData creature, int level, GameDifficulty difficulty, int seed, Vector3 position, Quaternion rotation, Action<EnemyCharacter>? completed,
        CreatureQuality quality = CreatureQuality.Common, bool qualityDrop = false, bool stayOnPosition = false, bool ignoreLootDecorator = false)
    {
        if (GetTemplate(creature).Create(null, position, rotation).Get<EnemyCharacter>() is not { } character)
        {
            Log.Error("Wrong prefab");
            yield break;
        }

        character.Aggressive = creature.Aggressive;
        character.Quality = creature.Boss ? CreatureQuality.Boss : quality;
        character.ID = creature.ID;
        character.IsSmall = creature.Levels[0].Skulls == 0; // they are too small to leave one
        character.Race = creature.Race;
        character.Faction = creature.Faction;
        character.IsTreasureGoblin = creature.IsTreasureGoblin;
        character.Controller.FindModules();
        if (character.Quality == CreatureQuality.Elite && ChooseDeed(creature, seed) is { } deed)
            character.Controller.Add(deed.Create(character.Object));
        if (character.Quality == CreatureQuality.Bearer && RoleOf(creature) is { } own)
            character.Controller.Add(own.Create(character.Object));
        if (character.Controller.GetModule<EnemyGraphicsModule>() is { } graphics)
        {
            var body = Assets.Create(bodies.Get(creature.BodyID, useMissingObject: true));
            while (!body.IsDone)
                yield return null;
            graphics.SetBody(body.Result);
        }

        // everything random about the creature follows from here, and the dice go on from there
        Dice.Rules.Seed(seed);
        new Outfit(character, creature, level, difficulty, seed)
        {
            QualityDrop = qualityDrop,
            StayOnPosition = stayOnPosition,
            LeavesChest = creature.Boss && !ignoreLootDecorator,
            ChestEffect = bossChestEffect,
        }.PutOn();
        character.IsSomebody = quality is CreatureQuality.Bearer or CreatureQuality.Minion
            || character.Controller.GetModule<CreatureAbilitiesModule>()?.Slots.Exists(static slot => slot.Ability is AskingAbility) == true;
        character.Initialize();
        completed?.Invoke(character);
    }

    private Template<WaveRole>? RoleOf(CreatureData creature) => roles?.Find(role => role.Sample.Role == creature.Role);

    /// <summary>What that creature would do as an elite.</summary>
    public EliteDeed? DeedOf(CreatureData creature, int seed) => ChooseDeed(creature, seed)?.Sample;

    /// <summary>The same elite does the same again when a run is continued.</summary>
    private Template<EliteDeed>? ChooseDeed(CreatureData creature, int seed)
    {
        var suiting = eliteDeeds?.FindAll(deed => deed.Sample.Suits(creature)) ?? [];
        return suiting.Count == 0 ? null : suiting[(int)((uint)seed % suiting.Count)];
    }
}
