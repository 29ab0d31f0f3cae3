namespace Quendal.Abilities;

/// <summary>A power-up at a level; levels count from 0 and are shown from 1.</summary>
internal readonly record struct PowerUpID(int ID, int Level)
{
    public override int GetHashCode() => (ID * 397) ^ Level;
}
