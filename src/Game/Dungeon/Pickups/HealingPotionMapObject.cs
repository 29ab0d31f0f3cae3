/*
 * Heals through the collector's HealModule when picked up.
 */
using Quendal.Characters;

namespace Quendal.Dungeon;

internal sealed class HealingPotionMapObject : CollectibleMapObject
{
    /// <summary>
    /// True without a HealModule; otherwise false if a potion would be wasted, or during a fight
    /// while the module saves them.
    /// </summary>
    public override bool IsOfUseTo(Character character) =>
        character.Controller.GetModule<HealModule>() is not { } heal || !(heal.IsPotionWasted || (IsInFight && heal.SavesPotions));

    public override void Collect(Character character, bool skipEffects = false)
    {
        character.Controller.GetModule<HealModule>()?.HealFromPotion();
        base.Collect(character, skipEffects);
    }
}
