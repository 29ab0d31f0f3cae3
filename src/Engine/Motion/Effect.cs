namespace Quendal.Engine;

/// <summary>One entry of a feedback sequence, a timeline or an animator's state: something that happens at its time, and takes a while or none.</summary>
public abstract class Effect
{
    private bool begun, done;

    /// <summary>Seconds after the start of the whole.</summary>
    public float At { get; set; }

    public float Length { get; set; }

    /// <summary>How the share done follows the time.</summary>
    public Curve Curve { get; set; } = Curve.Smooth;

    internal bool IsDone => done;

    protected virtual void Begin() { }

    /// <summary>Each frame from its beginning on, last of all with the curve's end.</summary>
    protected virtual void Apply(float share) { }

    /// <summary>It does not come to its end: what it only lent is put back.</summary>
    protected virtual void Cancel() { }

    internal void Rewind()
    {
        if (begun && !done)
            Cancel();
        begun = done = false;
    }

    internal void Follow(float time)
    {
        if (done || time < At)
            return;
        if (!begun)
        {
            begun = true;
            Begin();
        }
        done = time >= At + Length;
        Apply(Curve.At(done ? 1 : (time - At) / Length));
    }
}
