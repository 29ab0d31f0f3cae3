/*
 * Unknown is the zero value, so an unset field holds it.
 */
namespace Quendal.Characters;

public enum Race { Unknown }

public enum Faction { Unknown, Undead }
