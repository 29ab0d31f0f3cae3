namespace Quendal.Engine;

/// <summary>One entry of a feedback sequence, a timeline or an animator's state: something that happens at its time, and takes a while or none.</summary>
public abstract class Effect
{
    private bool _begun, _done;

    /// <summary>Seconds after the start of the whole.</summary>
    public float At { get; set; }

    public float Length { get; set; }

    /// <summary>The easing curve.</summary>
    public Curve Curve { get; set; } = Curve.Smooth;

    internal bool IsDone => _done;

    protected virtual void Begin() { }

    /// <summary>Called each frame from its beginning on, last of all with the curve's end value.</summary>
    protected virtual void Apply(float share) { }

    /// <summary>Called when the effect is stopped before its end, to undo temporary changes.</summary>
    protected virtual void Cancel() { }

    internal void Rewind()
    {
        if (_begun && !_done)
            Cancel();
        _begun = _done = false;
    }

    internal void Follow(float time)
    {
        if (_done || time < At)
            return;
        if (!_begun)
        {
            _begun = true;
            Begin();
        }
        _done = time >= At + Length;
        Apply(Curve.At(_done ? 1 : (time - At) / Length));
    }
}
