/*
 * Builds a fight in a scene of its own, with fighters straight from the factories instead of a
 * run. Open puts the object with the workflow first, adds the objects of the given function and
 * steps the game until the workflow is done. Data, MakeHero and MakeCreature take what they need
 * from the container of that workflow, so they come after Open. Meet goes the whole way for one
 * hero and one creature.
 */
using System.Collections;
using Playing;
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Content;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;
using Quendal.Meta;

namespace Tour;

/// <summary>A stop with living fighters in it, as the factories make them.</summary>
internal abstract class FightStop : Stop
{
    private const int Sword = 1001002, Mace = 1001003, Staff = 1001005, Knives = 1001007;

    protected MapEventsModule Map { get; } = new();

    protected static GameDesignDatabase Data => Services.Get<GameDesignDatabase>()!;

    private static DIContainer Services => Workflow.Instance.DIContainer;

    protected static void Open(Guide guide, Func<IEnumerable<SceneObject>> place)
    {
        guide.Open(() => [Start(), .. place()]);
        // Until gives up after 10 s with an error in the log and does not throw, so the next line
        // runs even if the workflow is not done.
        guide.Until(() => Workflow.Instance.State == WorkflowState.Done);
        Ground.Rebuild();
    }

    protected static IEnumerable<SceneObject> Place()
    {
        // Runs only when the sequence is read, which is while the scene is being built, not when
        // Place is called.
        Lighting.Current = Lighting.Dungeon;
        yield return new SceneObject { Name = "Camera", Components = { new Camera { Near = 3, Far = 70 } } };
        yield return DressedRoom.Build(7);
        yield return new SceneObject { Components = { new Surface { Size = new Vector2(10, 16) } } };
        yield return Hud.Build();
        yield return RunEffects.Shots;
    }

    protected static PlayerCharacter MakeHero(int id, Vector3 position, float yaw = 180)
    {
        var hero = Data.Heroes[id];
        // Hero 1 gets sword and staff, hero 2 sword and knives, hero 3 mace and staff.
        var worn = new Dictionary<EquipLayer, EquipItem>
        {
            [EquipLayer.MeleeWeapon] = new(Data.EquipItems[id == 3 ? Mace : Sword], 0, ItemRarity.Common),
            [EquipLayer.RangedWeapon] = new(Data.EquipItems[id == 2 ? Knives : Staff], 0, ItemRarity.Common),
        };
        // The factory hands the character over by callback, which must have come before
        // CreateAsync returns; otherwise the caller gets null.
        PlayerCharacter made = null!;
        Services.Get<HeroFactory>()!.CreateAsync(hero, hero.Skins[0], 10, worn, position, Turn.ByYaw(yaw), character => made = character);
        return made;
    }

    protected static EnemyCharacter MakeCreature(int id, Vector3 position)
    {
        EnemyCharacter made = null!;
        Services.Get<CreatureFactory>()!.CreateAsync(Data.Creatures[id], 10, GameDifficulty.Easy, id, position, Turn.ByYaw(180), character => made = character);
        return made;
    }

    /// <summary>One against one, seen from closer than in a run.</summary>
    protected void Meet(Guide guide, int hero, int creature)
    {
        Open(guide, Place);
        MakeHero(hero, new Vector3(0, 0, -2.7f));
        MakeCreature(creature, new Vector3(0.5f, 0, 2));
        Room.Aim(true);
        var camera = Camera.Main!;
        camera.FieldOfView = 20;
        // Moves the camera from where it stands now, so it has to follow the aiming.
        camera.Object.Position -= Vector3.UnitZ;
        Map.InvokeRoomPrepared();
    }

    private static SceneObject Start() => SceneParts.Start(new Workflow
    {
        _automaticStart = true,
        _modelsComponents =
        [
            new PrepareWindowManager(),
            new PrepareLocalization(),
            new PrepareGameDesignDatabase(),
            new Layer(),
            new PrepareProductService(),
            new PrepareItemService { _bonusStorage = BonusTable.Bonuses },
            new PrepareMapObjectFactory { _collectibleMapObjects = Pickups.All },
            new PreparePowerUps(),
            .. RunEffects.Steps,
            .. FighterFactories.Steps,
        ],
        _controllersComponents = [new PrepareAllControllers()],
        _viewsComponents = [new PrepareAllViews()],
        _showViewsComponents = [new ShowAllViews()],
    });

    private sealed class Layer : BaseWorkflowComponent
    {
        public override IEnumerator IE_Execute()
        {
            // Done within the first step, without a frame of waiting; the yield below only makes
            // the method an iterator.
            Workflow.DIContainer.Set(new AdventureService(null, new RandomizeService([])));
            yield break;
        }
    }
}
