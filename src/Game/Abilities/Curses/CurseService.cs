namespace Quendal.Abilities;

// unfinished
/// <summary>Draws the next curse.</summary>
internal sealed class CurseService
{
    public int Seed { get; set; }
}
