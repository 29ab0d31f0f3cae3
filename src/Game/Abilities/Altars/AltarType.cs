namespace Quendal.Abilities;

/// <summary>The first three sell power-ups.</summary>
public enum AltarType { Attribute, Relic, WeaponUpdate, CleanseCurse, Healing }
