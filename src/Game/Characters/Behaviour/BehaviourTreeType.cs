namespace Quendal.Characters;

/// <summary>Which behaviour tree a creature uses; the last two never leave their place.</summary>
public enum BehaviourTreeType { Melee, Ranged, RangedStand, MeleeStand }
