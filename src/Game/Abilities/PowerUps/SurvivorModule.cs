using Quendal.Core;

namespace Quendal.Abilities;

// unfinished
/// <summary>In survivor dungeons each new level opens the altar.</summary>
internal sealed class SurvivorModule : BaseModule
{
    internal float _intervalBetweenLevelUps = 1;
}
