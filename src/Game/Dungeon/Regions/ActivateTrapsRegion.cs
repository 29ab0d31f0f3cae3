using Quendal.Characters;

namespace Quendal.Dungeon;

/// <summary>Sets traps off for as long as somebody stands in it.</summary>
internal sealed class ActivateTrapsRegion : BaseRegion<Character>
{
    internal List<ActivateTrapModule> _traps = [];

    protected override void OnEnter(Character visitor) => OnStay(visitor);

    protected override void OnExit(Character visitor) { }

    protected override void OnStay(Character visitor)
    {
        foreach (var trap in _traps)
            trap.ActivateTrap(0);
    }
}
