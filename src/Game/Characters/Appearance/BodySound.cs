namespace Quendal.Characters;

/// <summary>The numbers of a body's own sounds.</summary>
public enum BodySound { Hit, ArmorHit, Critical, Headshot, Death, WindUp, Entrance, Revive, Heal, Strike }
