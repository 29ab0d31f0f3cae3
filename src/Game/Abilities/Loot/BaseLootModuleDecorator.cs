namespace Quendal.Abilities;

/// <summary>Drops a creature's loot in its own way.</summary>
internal abstract class BaseLootModuleDecorator : Component
{
    public LootModule? Source { get; set; }

    public abstract void DropLoot();
}

// unfinished
/// <summary>A boss leaves a chest.</summary>
internal sealed class LootModuleBossDecorator : BaseLootModuleDecorator
{
    public Template? Effect { get; set; }

    public override void DropLoot() { }
}
