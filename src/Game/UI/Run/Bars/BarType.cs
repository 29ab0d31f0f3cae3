namespace Quendal.UI;

/// <summary>The layers of a health bar.</summary>
public enum BarType { Heath, Armor, HolyShield }
