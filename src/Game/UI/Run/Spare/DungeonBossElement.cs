namespace Quendal.UI;

/// <summary>The boss on a map of the run; a scene may bind to its highlight.</summary>
internal sealed class DungeonBossElement : Component
{
    internal required SceneObject _point;

    public void HighlightBoss(bool highlight) => _point.Active = highlight;
}
