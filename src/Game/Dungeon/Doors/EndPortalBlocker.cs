namespace Quendal.Dungeon;

/// <summary>Barricades a door for the rest of the room.</summary>
internal sealed class EndPortalBlocker : Component
{
    /// <summary>The barriers of a blocked door; one of them is shown.</summary>
    internal List<SceneObject> _blockerObjects = [];

    public bool IsBlocked { get; private set; }

    public void SetActiveState(bool blocked)
    {
        IsBlocked = blocked;
        if (blocked && _blockerObjects.Count > 0)
            _blockerObjects[Dice.Rules.Int(0, _blockerObjects.Count)].Active = true;
        else
            _blockerObjects.ForEach(barricade => barricade.Active = false);
    }
}
