namespace Quendal.UI;

/// <summary>The boss at the end of the way through a run. A light is on him while the hero is there.</summary>
internal sealed class DungeonBossElement : Component
{
    internal required SceneObject _point;

    public void HighlightBoss(bool highlight) => _point.Active = highlight;
}
