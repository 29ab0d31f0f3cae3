namespace Quendal.Engine;

/// <summary>Everything that moves by itself, once a frame, in order of activation.</summary>
internal static class Motion
{
    private static readonly List<Moving?> Movers = [];

    static Motion() => Statics.OnReset(Movers.Clear);

    public static void Join(Moving mover) => Movers.Add(mover);

    public static void Leave(Moving mover)
    {
        var at = Movers.IndexOf(mover);
        if (at >= 0)
            Movers[at] = null;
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
        Movers.RemoveAll(static mover => mover is null);
    }
}

/// <summary>A component that moves something in the motion phase, after all rules of the frame.</summary>
public abstract class Moving : Component
{
    private protected Moving() { }

    internal abstract void Move();

    internal override void Joined() => Motion.Join(this);

    internal override void Left() => Motion.Leave(this);
}
