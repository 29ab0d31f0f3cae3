using Quendal.Core;
using Quendal.Dungeon;

namespace Quendal.Abilities;

/// <summary>Drops a creature's loot in its own way.</summary>
internal abstract class BaseLootModuleDecorator : Component
{
    public LootModule? Source { get; set; }

    public abstract void DropLoot();
}

/// <summary>A boss leaves a chest that opens by itself and is removed with the room.</summary>
internal sealed class LootModuleBossDecorator : BaseLootModuleDecorator
{
    public Template? Effect { get; set; }

    public override void DropLoot()
    {
        if (Source is not { } source || Effect is not { } effect)
            return;
        var chest = effect.Create(World.First<MapChunk>()?.Object, Object.Position, Turn.ByYaw(Dice.Rules.Int(160, 200)));
        if (chest.FirstBelow<LootModule>(inactiveToo: true) is { } loot)
        {
            (loot.LootProductPackID, loot.Coins, loot.Skulls, loot.Exp, loot.Seed, loot.IsPrize) =
                (source.LootProductPackID, source.Coins, source.Skulls, source.Exp, source.Seed, true);
            DI.Inject(loot, Workflow.Instance.DIContainer);
        }

        chest.Get<Timeline>()?.Play();
    }
}
