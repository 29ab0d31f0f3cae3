namespace Quendal.Meta;

// unfinished
/// <summary>Turns experience into levels.</summary>
internal sealed class LevelSystem(int experiences, int claimedLevel)
{
    public int CurrentLevel { get; private set; } = claimedLevel;
    public int Experiences { get; private set; } = experiences;
}
