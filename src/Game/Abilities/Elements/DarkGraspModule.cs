using Quendal.Characters;
using Quendal.Core;

namespace Quendal.Abilities;

// unfinished
/// <summary>Binds a character: both pay with health, and the one that lives gets it back.</summary>
internal sealed class DarkGraspModule : BaseModule
{
    internal float _targetHurthPercent = 0.2f, _casterHurthPercent = 0.2f, _darkGraspDuration = 3, _effectInterval = 0.5f;

    public bool TryCastGraspTo(Character target) => false;
}
