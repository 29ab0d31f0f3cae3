namespace Quendal.Engine;

/// <summary>What was destroyed in this frame and exists until it ends.</summary>
internal static class Destruction
{
    private static readonly List<SceneObject> Waiting = [], Ending = [], Single = [null!];

    static Destruction() => Statics.OnReset(Waiting.Clear);

    public static void Add(SceneObject root) => Waiting.Add(root);

    /// <summary>Runs the last hooks and removes the objects, including those that these hooks destroy.</summary>
    public static void Finish()
    {
        while (Waiting.Count > 0)
        {
            Ending.AddRange(Waiting);
            Waiting.Clear();
            foreach (var root in Ending)
                FinishOne(root);
            Ending.Clear();
        }
    }

    private static void FinishOne(SceneObject root)
    {
        Single[0] = root;
        Activation.End(Single);
        Single[0] = null!;
        root.MarkGone();
    }
}
