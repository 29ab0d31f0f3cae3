namespace Quendal.Dungeon;

/// <summary>A room's far background: it stands where <see cref="EnvironmentBackgroundParalax"/> has moved to.</summary>
internal sealed class EnvironmentBackground : Component
{
    private EnvironmentBackgroundParalax? _paralax;

    protected override void WhenStarted() => _paralax = World.First<EnvironmentBackgroundParalax>();

    protected override void EachFrame()
    {
        if (_paralax is not null)
            Object.Position = _paralax.EnvironmentParent.Position;
    }
}
