namespace Quendal.Engine;

/// <summary>Everything that moves by itself, once a frame, in order of activation.</summary>
internal static class Motion
{
    private static readonly List<Moving?> Movers = [];
    private static bool _hasGaps;

    static Motion() => Statics.OnReset(Movers.Clear);

    public static void Join(Moving mover)
    {
        mover.Place = Movers.Count;
        Movers.Add(mover);
    }

    public static void Leave(Moving mover)
    {
        if (mover.Place >= Movers.Count || Movers[mover.Place] != mover)
            return;
        Movers[mover.Place] = null;
        _hasGaps = true;
    }

    public static void Run()
    {
        for (var i = 0; i < Movers.Count; i++)
        {
            if (Movers[i] is not { } mover)
                continue;
            try
            {
                mover.Move();
            }
            catch (Exception failure)
            {
                mover.Report("motion", failure);
            }
        }
        if (_hasGaps)
            CloseGaps();
    }

    private static void CloseGaps()
    {
        _hasGaps = false;
        Movers.RemoveAll(static mover => mover is null);
        for (var i = 0; i < Movers.Count; i++)
            Movers[i]!.Place = i;
    }
}

/// <summary>A component that moves something in the motion phase, after all rules of the frame.</summary>
public abstract class Moving : Component
{
    private protected Moving() { }

    /// <summary>Its place among all that move, while it is there.</summary>
    internal int Place { get; set; }

    internal abstract void Move();

    internal override void Joined() => Motion.Join(this);

    internal override void Left() => Motion.Leave(this);
}
