/*
 * Kinds of damage a blow can carry; Physical, being first, is the default value.
 */
namespace Quendal.Abilities;

public enum DamageType { Physical, Fire, Freeze, Lightning, Poison, Dark, Holy }
