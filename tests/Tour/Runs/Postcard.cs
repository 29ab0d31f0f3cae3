using Playing;
using Quendal.Abilities;
using Quendal.Content;
using Quendal.Data;

namespace Tour;

/// <summary>The town of a player who has lit all lamps, and the middle of a good run: the README's pictures are chosen from these.</summary>
internal sealed class Postcard : RoomStop
{
    private static readonly int[] Found = [2004, 3007];

    public override void Visit(Guide guide)
    {
        Begin(guide);
        guide.Picture("town", 1280, 720);

        Enter(guide, new Outing(2) { Piece = GroundSearch.GroundWith(2, Signs.Bridge) });
        foreach (var powerUp in Found)
            Hero.Controller.GetModule<PowerUpModule>()!.AddPowerUp(new PowerUpID(powerUp, 1), ignoreAnalytics: true);
        Hero.Controller.GetModule<DungeonInventory>()!.Put(ProductID.Coins, 1264, ItemRarity.Common, ignoreAnalytics: true);
        Hero.CurseModule!.TryCorrupt(58);
        Stand(World.ByName("Bridge")!.Position - 2.4f * Vector3.UnitZ);
        Wait(guide, 1.7f);
        for (var moment = 1; moment <= 6; moment++)
        {
            guide.Run(0.5f);
            guide.Picture($"fight-{moment}", 1280, 720);
        }
    }

    /// <summary>As the executable does: without the guilds' notices.</summary>
    private static void Begin(Guide guide)
    {
        guide.Town(Past.Veteran);
        guide.Restart();
        GuildNotices.MakeOptional();
        Past.StartGame();
        guide.Until(() => Session.IsInTown);
        guide.CloseWindows();
        Wait(guide, 4);
    }
}
