namespace Quendal.Dungeon;

/// <summary>Covers the screen while scenes and rooms load; it starts closed.</summary>
internal sealed class ScreenFader : Cover
{
    /// <summary>Lies on the cover until it has opened.</summary>
    internal SceneObject? _loading;

    private bool _isLeaving;

    private static ScreenFader? _current;

    static ScreenFader() => Statics.OnReset(() => _current = null);

    /// <summary>Whether the cover has faded out completely.</summary>
    public static bool LoadingDone => _current is { Opacity: 0 };

    /// <summary>Darkens before another scene that begins with the same picture on its cover.</summary>
    public void CloseForGood()
    {
        _isLeaving = true;
        _loading?.Active = true;
        Close();
    }

    protected override void WhenCreated()
    {
        base.WhenCreated();
        _current = this;
    }

    protected override void EachFrame()
    {
        base.EachFrame();
        if (Opacity == 0 && !_isLeaving)
            _loading?.Active = false;
    }
}
