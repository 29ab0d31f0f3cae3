using Game.Tests.Characters;
using Playing;
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Content;
using Quendal.Data;
using Quendal.Dungeon;
using static Playing.Creatures;

namespace Game.Tests.Run;

/// <summary>The real game, in any room of any dungeon.</summary>
public abstract class RealOuting : RealGame
{
    /// <summary>The dungeons that have a boss and belong to the campaign.</summary>
    public static TheoryData<int> Campaign => [1, 2, 3, 4, 5, 6];

    /// <summary>Without the first, which teaches in rooms of its own.</summary>
    public static TheoryData<int> AfterTheFirst => [2, 3, 4, 5, 6];

    private protected static PlayerCharacter Hero => Get<PlayerCharacter>();

    private protected static List<EnemyCharacter> Living => World.All<EnemyCharacter>().FindAll(creature => creature.IsAlive);

    private protected void Begin(Outing outing)
    {
        Past.Beginner.Save(Host);
        Past.StartGame();
        Host.Until(() => Outing.CanBegin);
        GoOn(outing);
    }

    /// <summary>The first room of a run whose creatures come like that.</summary>
    private protected WaveEnemySpawner BeginFight(int dungeon, FightShape shape, GameDifficulty difficulty = GameDifficulty.Medium, int hero = 1)
    {
        Begin(new Outing(dungeon, difficulty, hero, Room: 1));
        for (var room = 1; room < 30 && !IsThere(); room++)
        {
            var outing = new Outing(dungeon, difficulty, hero, Room: 1 + (room + room / 8) % 8); // each of them in other runs
            GoOn(outing);

            // how captains begin takes turns
            for (var turn = 1; turn < 3 && IsCaptains(shape) && IsCaptains(Get<MapEnemiesModule>().WaveEnemySpawner?.Shape) && !IsThere(); turn++)
                GoOn(outing with { Run = Get<AdventureService>().Data!.Seed });
        }

        Assert.Equal(shape, Get<MapEnemiesModule>().WaveEnemySpawner?.Shape);
        return Get<MapEnemiesModule>().WaveEnemySpawner!;

        bool IsThere() => Get<MapEnemiesModule>().WaveEnemySpawner?.Shape == shape;
    }

    private protected static bool IsCaptains(FightShape? shape) => shape is FightShape.Captain or FightShape.Muster or FightShape.Chase;

    /// <summary>Gives up the run that is under way for another one.</summary>
    private protected void GoOn(Outing outing)
    {
        outing.Begin();
        Host.Step();
        Host.Until(() => Scenes.Active == GameScenes.Run && MapEventsModule.IsRoomPrepared);
        if (outing is { Dungeon: 2, Piece: "Ground 0" })
            FillPits();
    }

    /// <summary>Closes the window, starts the game again and goes on with the run.</summary>
    /// <param name="isKilled">The game gets no time to save.</param>
    private protected void Resume(bool isKilled = false)
    {
        if (isKilled)
            Host.Kill();
        else
        {
            Host.CloseWindow();
            Host.Restart();
        }

        Past.StartGame();
        Host.Until(() => Outing.CanBegin);
        if (Scenes.Active != GameScenes.Run)
            Scenes.Load(GameScenes.Run);
        Host.Until(() => MapEventsModule.IsRoomPrepared);
    }

    private protected void ClearRoom() => Host.Until(() =>
    {
        Win();
        return Get<MapEventsModule>().IsRoomCleared;
    }, limit: 150);

    /// <summary>Fells whoever is there, and takes a card for each new level.</summary>
    private protected void Win()
    {
        TakeCards();
        Living.ForEach(Kill);
    }

    /// <param name="left">Where there is a choice.</param>
    private protected void LeaveRoom(bool left = true)
    {
        Hero.Object.Position = World.All<EndPortal>().MaxBy(door => door.LeftDoor == left)!.Object.Position with { Y = 0 };
        Host.Until(() =>
        {
            TakeCards();
            return !MapEventsModule.IsRoomPrepared;
        });
        Host.Until(() => MapEventsModule.IsRoomPrepared);
    }

    /// <inheritdoc cref="Shortcut.TakeCards"/>
    private protected void TakeCards() => Shortcut.TakeCards(Host);

    /// <summary>In a cleared room whose loot is collected.</summary>
    private protected void EnterAlone(Outing outing)
    {
        Begin(outing);
        if (outing is { Dungeon: 2, Piece: null, Room: 0 })
            FillPits();
        ClearRoom();
        Wait(5);
    }

    /// <summary>Whatever stands, lies or gapes on the floor is gone, for those who measure a fight and no room.</summary>
    private protected static void LevelFloor()
    {
        FillPits();
        World.All<DestructibleMapObject>().ForEach(crate => crate.Object.Destroy());
        World.All<Trap>().ForEach(trap => trap.Object.Destroy());
    }

    /// <summary>The first ground of the wood is the floor on which fights are measured: an open meadow, whatever lies there in the game.</summary>
    private static void FillPits()
    {
        var length = GroundDesign.Current!.Length;
        var ground = World.First<GroundDesign>()!.Object;
        ground.Children.ToList().FindAll(thing => thing.Name is "Wall" or "Pit" or "Edge" && thing.Position.Z > 0.5f && thing.Position.Z < length)
            .ForEach(thing => thing.Destroy());
    }

    /// <summary>The rim of a round mark that strikes in two seconds, four metres beside the middle.</summary>
    private protected static GroundMark MarkBeside()
    {
        GroundMark rim = null!;
        Get<TargetFactory>().CreateAreaTargetAsync(new Vector3(4, 0, 3), Quaternion.Identity, mark =>
        {
            rim = ((CircleAreaTarget)mark)._rangeCircle!.Get<GroundMark>()!;
            (mark.Range, mark.Angle, mark.Remaining) = (1, 360, 2);
            mark.Show();
        }, AimMarkers.Circle);
        return rim;
    }

    /// <summary>A creature that stands still and survives anything.</summary>
    private protected static EnemyCharacter Dummy(Vector3 position) => Tame(Outing.Summon(Rootboar, position));

    private protected static EnemyCharacter Tame(EnemyCharacter creature)
    {
        creature.Module<EnemyBehaviourTreeModule>().Current = null;
        var health = creature.Module<AttributesModule>().Hits;
        health.MaxValue = 1e5f;
        health.Value = health.MaxValue;
        return creature;
    }

    /// <summary>He does not strike back either.</summary>
    private protected static void LetTheHeroEndureAll()
    {
        Hero.Module<PlayerBehaviourTreeModule>().Current!.Enabled = false;
        Hero.Harden();
    }

    /// <summary>For a condition that is asked in each frame: he takes his blows as he is, and lives.</summary>
    private protected static bool Heal()
    {
        var life = Hero.Module<AttributesModule>().Hits;
        life.Value = life.MaxValue;
        return true;
    }

    /// <summary>Where the mouse points at that place.</summary>
    private protected static Vector2 Project(Vector3 place) =>
        Camera.Main!.ToView(place) is var view ? new Vector2(view.X, view.Y) * Quendal.Engine.Screen.Size : default;

    private protected void Hold(Key key, float seconds)
    {
        Devices.Of(key).IsPressed = true;
        Wait(seconds);
        Devices.Of(key).IsPressed = false;
    }

    private protected static void Kill(Character character) => character.Controller.GetModule<AttributesModule>()!.Hits.Value = 0;
}
