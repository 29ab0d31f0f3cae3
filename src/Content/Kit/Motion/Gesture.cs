namespace Quendal.Content;

/// <summary>
/// A motion that code starts once, on real time. However it is cut short, by the next one of its kind or by its object being switched off, it leaves
/// things as they are at its end.
/// </summary>
internal sealed class Gesture : Component
{
    private string _kind = "";
    private float _time, _length;
    private Action<float>? _apply;
    private Action? _ended;

    /// <param name="apply">Called each frame with the share done, 0 to 1; with 0 during the delay.</param>
    /// <param name="ended">Not called when the object is switched off on the way, as when its scene ends.</param>
    public static void Play(SceneObject target, string kind, float seconds, Action<float> apply, float delay = 0, Action? ended = null)
    {
        var gesture = target.Components.OfType<Gesture>().FirstOrDefault(known => known._kind == kind) ?? target.Add<Gesture>();
        gesture.Finish();
        (gesture._kind, gesture._time, gesture._length, gesture._apply, gesture._ended) = (kind, -delay, seconds, apply, ended);
        gesture.Enabled = true;
        if (target.ActiveInScene)
            apply(0);
        else
            gesture.Finish();
    }

    protected override void EachFrame()
    {
        _time += Clock.RealDelta;
        if (_time < _length)
            _apply?.Invoke(MathF.Max(_time, 0) / _length);
        else
            Finish();
    }

    protected override void WhenInactive() => Finish(isCutShort: true);

    private void Finish(bool isCutShort = false)
    {
        if (_apply is not { } last)
            return;
        _apply = null;
        Enabled = false;
        last(1);
        if (!isCutShort)
            _ended?.Invoke();
    }
}
