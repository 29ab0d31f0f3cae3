/*
 * Grades power-ups for drawing; an unset value counts as Common, 0.
 */
namespace Quendal.Abilities;

public enum PowerUpRarity { Common, Uncommon, Rare }
