namespace Quendal.Characters;

// unfinished
/// <summary>Chooses the nearest thing in its trigger sphere, which stands beside it.</summary>
internal class NearestMapObjectModule : BaseMapObjectModule
{
    internal List<string> _mapObjectTags = [];
    internal float _updateInterval = 0.2f;

    /// <summary>Watches as far as the character's blade reaches.</summary>
    internal bool _applyRangeFromMeleeAttackRange;

    public void FindAndApplyNearest() { }
}
