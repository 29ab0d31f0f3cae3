namespace Quendal.Core;

/// <summary>Keeps a page a column of that width where the window is not much higher than wide; in a tall window the page fills it.</summary>
internal sealed class RectTransformWidthOnTablet : Component
{
    private const float Tall = 1.5f;

    internal required Node _content;
    internal required float _widthOnTablet;

    private Vector2 _screen;

    protected override void WhenStarted() => Fit();

    protected override void EachFrame()
    {
        if (_screen != Screen.Size)
            Fit();
    }

    private void Fit()
    {
        _screen = Screen.Size;
        var half = _screen.Y / _screen.X >= Tall ? 0.5f : _widthOnTablet * Screen.Unit / _screen.X / 2;
        (_content.AnchorMin, _content.AnchorMax) = (new Vector2(0.5f - half, 0), new Vector2(0.5f + half, 1));
    }
}
