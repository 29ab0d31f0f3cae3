namespace Quendal.Dungeon;

/// <summary>Covers the screen while scenes and rooms load; it starts closed.</summary>
internal sealed class ScreenFader : Cover
{
    internal SceneObject? _loading;

    private static ScreenFader? _current;

    static ScreenFader() => Statics.OnReset(() => _current = null);

    /// <summary>Whether the cover has faded out completely.</summary>
    public static bool LoadingDone => _current is { Opacity: 0 };

    protected override void WhenCreated()
    {
        base.WhenCreated();
        _current = this;
    }

    protected override void EachFrame()
    {
        base.EachFrame();
        if (_loading is { } loading && Opacity == 0)
            loading.Active = false;
    }
}
