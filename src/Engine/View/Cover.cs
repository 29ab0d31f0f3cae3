namespace Quendal.Engine;

/// <summary>
/// Covers the window while scenes and rooms change. It stands on a node with a <see cref="FadeGroup"/> that fills the screen, starts opaque, and fades on
/// real time. While anything of it is seen the interface takes no input: a second press would pay twice. Gameplay input goes on.
/// </summary>
public class Cover : Component
{
    /// <summary>So dark that nobody sees a pause. What waits for the cover goes on in the frame in which it is closed.</summary>
    private const float Dark = 0.95f;

    private float _from = 1, _to = 1, _passed = 1, _length = 1;
    private FadeGroup? _group;
    private IDisposable? _block;

    /// <summary>1 covers all; exactly 0 when clear.</summary>
    public float Opacity { get; private set; } = 1;

    /// <summary>It opens, and something is seen behind it already.</summary>
    public bool IsLifting => _to == 0 && Opacity is > 0 and < 1;

    /// <summary>How often a closed cover began to open. That frame is the last in which a pause is not seen.</summary>
    internal static int Openings { get; private set; }

    /// <summary>How often a cover has become dark, a few frames before it is closed.</summary>
    internal static int Closings { get; private set; }

    /// <summary>Darkens.</summary>
    public void Close(float seconds = 1) => Fade(1, seconds);

    /// <summary>Shows what lies behind.</summary>
    public void Open(float seconds = 1)
    {
        if (Opacity == 1)
            Openings++;
        Fade(0, seconds);
    }

    protected override void WhenCreated()
    {
        _group = Object.Get<FadeGroup>();
        Show(1);
    }

    protected override void EachFrame()
    {
        if (_passed >= _length)
            return;
        _passed += Clock.RealDelta;
        Show(_passed >= _length ? _to : Mix.Between(_from, _to, Curve.Smooth.At(_passed / _length)));
    }

    protected override void WhenDestroyed() => _block?.Dispose();

    private void Fade(float opacity, float seconds)
    {
        (_from, _to, _passed, _length) = (Opacity, opacity, 0, seconds);
        if (seconds <= 0)
            Show(opacity);
        else
            Block();
    }

    private void Show(float opacity)
    {
        if (Opacity < Dark && opacity >= Dark)
            Closings++;
        Opacity = opacity;
        if (_group is { } shown)
            shown.Opacity = opacity;
        if (opacity > 0 || _passed < _length)
        {
            Block();
            return;
        }
        _block?.Dispose();
        _block = null;
    }

    private void Block()
    {
        // a block taken after destruction would never be released
        if (this.Exists())
            _block ??= Input.Block(InputScope.Interface);
    }
}
