using Quendal.Data;

namespace Quendal.Abilities;

// unfinished
/// <summary>Draws the next curse.</summary>
internal sealed class CurseService
{
    public int Seed { get; set; }

    public CurseData? GetCurseData(int id) => null;
}
