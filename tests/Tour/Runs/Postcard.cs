using Playing;
using Quendal.Abilities;
using Quendal.Core;
using Quendal.Data;

namespace Tour;

/// <summary>The middle of a good run, as the game likes to be seen: one of these pictures is the README's.</summary>
internal sealed class Postcard : RoomStop
{
    private static readonly int[] Found = [2004, 3007];

    public override void Visit(Guide guide)
    {
        Enter(guide, new Outing(2) { Piece = "Ground 1" });
        foreach (var powerUp in Found)
            Hero.Controller.GetModule<PowerUpModule>()!.AddPowerUp(new PowerUpID(powerUp, 1), ignoreAnalytics: true);
        Hero.Controller.GetModule<DungeonInventory>()!.Put(ProductID.Coins, 1264, ItemRarity.Common, ignoreAnalytics: true);
        Hero.CurseModule!.TryCorrupt(58);
        Stand(new Vector3(0, 0, 7.2f));
        Wait(guide, 1.7f);
        for (var moment = 1; moment <= 3; moment++)
        {
            guide.Run(0.5f);
            guide.Picture($"{moment}", 1280, 720);
        }
    }
}
