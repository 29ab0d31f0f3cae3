/*
 * Credits its Amount to the collector's level-up module, then lets the base class hide it and
 * return it.
 */
using Quendal.Abilities;
using Quendal.Characters;

namespace Quendal.Dungeon;

/// <summary>Experience that counts for this run only.</summary>
internal sealed class ExperienceMapObject : CollectibleMapObject
{
    /// <summary>
    /// The pool does not reset it: set it after each Create.
    /// </summary>
    public int Amount { get; set; }

    public override void Collect(Character character, bool skipEffects = false)
    {
        character.Controller.GetModule<PlayerLevelUpModule>()?.AddExperiences(Amount);
        base.Collect(character, skipEffects);
    }
}
