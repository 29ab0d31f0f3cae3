namespace Quendal.Characters;

/// <summary>Which tree a creature lives by; the last two never leave their place.</summary>
public enum BehaviourTreeType { Melee, Ranged, RangedStand, MeleeStand }
