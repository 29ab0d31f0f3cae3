using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Content;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;

namespace Tour;

/// <summary>A fight as it is in the middle of a good run: what the game shows of itself.</summary>
internal sealed class Postcard : Stop
{
    private const int ForkedBolts = 2004, FireOrbs = 3007, FireMeteors = 3013, LightningStrike = 3003;

    public override void Visit(Guide guide)
    {
        foreach (var dungeon in (int[])[3, 4])
        {
            FirstDungeon.Enter(guide, dungeon);
            FirstDungeon.Clear(guide);
            FirstDungeon.Leave(guide);
            var hero = World.First<PlayerCharacter>()!;
            foreach (var id in (int[])[ForkedBolts, FireOrbs, FireMeteors, LightningStrike])
                hero.Controller.GetModule<PowerUpModule>()!.AddPowerUp(new PowerUpID(id, 1), ignoreAnalytics: true);
            var health = hero.Controller.GetModule<AttributesModule>()!.Hits;
            (health.MaxValue, health.Value) = (1660, 1384);
            var bag = Workflow.Instance.DIContainer.Get<DungeonInventory>()!;
            bag.Put(ProductID.Coins, 1264, ItemRarity.Common, ignoreAnalytics: true);
            bag.Put(ProductID.Skull, 86, ItemRarity.Common, ignoreAnalytics: true);
            hero.CurseModule!.TryCorrupt(58);
            guide.Run(2);
            for (var i = 0; i < 14; i++)
            {
                guide.Run(0.5f);
                guide.Picture($"{dungeon}-{i}", 1280, 720);
            }
        }
    }
}
