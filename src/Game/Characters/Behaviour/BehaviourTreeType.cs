namespace Quendal.Characters;

/// <summary>Which behaviour tree a creature uses; the last two keep their place until the fight has begun.</summary>
public enum BehaviourTreeType { Melee, Ranged, RangedStand, MeleeStand }
