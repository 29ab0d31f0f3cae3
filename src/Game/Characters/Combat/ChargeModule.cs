using Quendal.Abilities;
using Quendal.Core;

namespace Quendal.Characters;

// unfinished
/// <summary>A dash that reports everything it runs into. Its trigger sphere stands beside it and is on only meanwhile.</summary>
internal sealed class ChargeModule : BaseModule
{
    internal List<string> _validTargetTags = [];

    /// <summary>A new dash replaces the running one; the edge of the ground ends it early.</summary>
    public void Charge(Vector3 direction, float distance, float width, float duration, Action<IHitable> onHit) { }
}
