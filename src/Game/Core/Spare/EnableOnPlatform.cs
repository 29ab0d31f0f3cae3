namespace Quendal.Core;

/// <summary>Switches objects and components on where the game runs on one of the listed systems. It never switches anything off.</summary>
internal sealed class EnableOnPlatform : Component
{
    internal required List<Platform> _platforms;
    internal List<SceneObject> _targets = [];
    internal List<Component> _behaviours = [];

    protected override void WhenCreated()
    {
        if (!_platforms.Contains(Host.Platform))
            return;
        _targets.ForEach(target => target.Active = true);
        _behaviours.ForEach(behaviour => behaviour.Enabled = true);
    }
}
