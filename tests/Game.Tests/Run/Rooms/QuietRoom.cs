using Playing;
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Content;
using Quendal.Data;
using Quendal.Dungeon;

namespace Game.Tests.Run;

/// <summary>A real room in which whatever happens to the hero comes from the room itself.</summary>
public abstract class QuietRoom : RealOuting
{
    /// <summary>With it a creature of that kind appears as an elite that is known for this.</summary>
    private protected static int SeedOf<TDeed>(int creature) where TDeed : EliteDeed
    {
        var data = Get<GameDesignDatabase>().Creatures[creature];
        var suiting = EliteDeeds.All.FindAll(deed => deed.Sample.Suits(data));
        return Enumerable.Range(0, suiting.Count).First(i => suiting[(creature + i) % suiting.Count].Sample is TDeed);
    }

    private protected static Trait Health => Get<AttributesModule>(DIConstants.Player).Hits;

    private protected static BonusesModule Bonuses => Get<BonusesModule>(DIConstants.Player);

    private protected static int Carried(int product) => Get<DungeonInventory>().GetAll().Where(stack => stack.ProductID == product).Sum(stack => stack.Count);

    private protected static void Stand(Vector3 place) => Hero.Controller.GetModule<TeleportModule>()!.TeleportTo(place with { Y = 0 }, 0);

    /// <summary>It neither opens a fight from afar, nor answers a hero who stays.</summary>
    private protected static void KeepToItself(EnemyCharacter one)
    {
        foreach (var slot in one.Controller.GetModule<CreatureAbilitiesModule>()!.Slots)
            if (slot.Ability is StrikingAbility { IfStays: true })
                slot.Ability.Cooldown = 99;
    }

    /// <summary>In an emptied room, which is not cleared. The hero has no bonuses and dodges nothing.</summary>
    private protected void BeginAlone(Outing outing)
    {
        Begin(outing);
        EmptyRoom();
        Bonuses.Mods.ToList().ForEach(Bonuses.RemoveMod);
        Bonuses.AddMod("Clumsy", BonusType.Dodge, -1);
        Host.Step();
    }

    /// <summary>Its creatures go, but it still waits for one.</summary>
    private protected static void EmptyRoom()
    {
        var enemies = Get<MapEnemiesModule>();
        enemies.StopSpawning();
        enemies.RemainingEnemyCount++;
        Living.ForEach(creature => creature.Object.Destroy());
        World.ByName("Goblin spawner")?.Destroy();
    }

    /// <summary>Every blow that lands on the hero from now on, with the seconds since the call.</summary>
    private protected static List<(float Time, Hit Hit)> Blows()
    {
        var start = Clock.Time;
        List<(float, Hit)> blows = [];
        Get<HitableModule>(DIConstants.Player).OnAnyHit += hit => blows.Add((Clock.Time - start, hit));
        return blows;
    }

    /// <summary>Clears the room and leaves it, with all that lay about.</summary>
    private protected void MoveOn(bool left = true)
    {
        Get<MapEnemiesModule>().StopSpawning();
        Get<MapEventsModule>().InvokeRoomCleared();
        Get<MapEnemiesModule>().KillAllEnemies(includeBreakUpEnemies: true);
        Wait(2);
        LeaveRoom(left);
    }
}
