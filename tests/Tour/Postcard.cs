/*
 * Enters a dungeon and clears a room, gives the hero power-ups, coins and a curse, and leaves the
 * room. It then sets the health, places hero and foes by hand and takes three pictures as time
 * runs on. The placing comes after Leave, and the foes are looked up there too, so the list holds
 * those present at that point.
 */
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;

namespace Tour;

/// <summary>The middle of a good run, as the game likes to be seen: one of these pictures is the README's.</summary>
internal sealed class Postcard : Stop
{
    private static readonly int[] Found = [2004, 3007, 3013, 3003];

    private static readonly Vector3 Middle = new(-0.3f, 0, 8.4f);

    /// <summary>From the hero.</summary>
    private static readonly Vector3[] Places = [new(-2.9f, 0, 1.6f), new(2.6f, 0, 0.9f), new(1.2f, 0, 3.2f), new(-1.3f, 0, 3.9f), new(3.4f, 0, 2.8f), new(-3.4f, 0, 3.6f)];

    public override void Visit(Guide guide)
    {
        FirstDungeon.Enter(guide, dungeon: 5);
        FirstDungeon.Clear(guide);
        var hero = World.First<PlayerCharacter>()!;
        foreach (var powerUp in Found)
            hero.Controller.GetModule<PowerUpModule>()!.AddPowerUp(new PowerUpID(powerUp, 1), ignoreAnalytics: true);
        hero.Controller.GetModule<DungeonInventory>()!.Put(ProductID.Coins, 1264, ItemRarity.Common, ignoreAnalytics: true);
        hero.CurseModule!.TryCorrupt(58);
        FirstDungeon.Leave(guide);

        // Assigned from left to right, so the maximum is in place before 1384 is written.
        var health = hero.Controller.GetModule<AttributesModule>()!.Hits;
        (health.MaxValue, health.Value) = (1660, 1384);
        hero.Object.Position = Middle;
        var foes = World.All<EnemyCharacter>();
        // The first foe stands at (-3.2, 0, 10). There are six places, so a seventh foe would
        // share the first one's.
        for (var i = 0; i < foes.Count; i++)
            foes[i].Object.Position = Middle + Places[i % Places.Length];
        guide.Run(2.2f);
        // Taken 2.5, 2.8 and 3.1 s after the foes were placed.
        for (var moment = 1; moment <= 3; moment++)
        {
            guide.Run(0.3f);
            guide.Picture($"{moment}", 1280, 720);
        }
    }
}
