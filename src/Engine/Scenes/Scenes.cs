namespace Quendal.Engine;

/// <summary>
/// The scenes of the game. Every change takes effect when the frame ends, never inside the call: code after <see cref="Load"/> still runs in the old
/// scene, and the old scene's last hook comes before the new one's first.
/// </summary>
public static class Scenes
{
    private static readonly Dictionary<string, SceneDefinition> Known = [];
    private static readonly List<SceneLoad> Loads = [];
    private static readonly List<SceneUnload> Unloads = [];
    private static Scene _kept = new("", -1);

    static Scenes() => Statics.OnReset(() =>
    {
        Known.Clear();
        Loads.Clear();
        Unloads.Clear();
        Open.Clear();
        _kept = new Scene("", -1);
        Current = new Scene("", -1);
        Open.AddRange([_kept, Current]);
    });

    /// <summary>The name of the scene that the last replacing load brought; added scenes do not change it.</summary>
    public static string Active => Current.Name;

    /// <summary>By age: kept roots first.</summary>
    internal static List<Scene> Open { get; } = [_kept];

    /// <summary>Where new roots go.</summary>
    internal static Scene Current { get; private set; } = OpenFirst();

    public static void Define(string name, int number, Func<IEnumerable<SceneObject>> build) => Known[name] = new SceneDefinition(name, number, build);

    public static bool IsLoaded(int number) => Open.Exists(scene => scene.Number == number);

    /// <summary>Replaces all open scenes. It cancels a load held back; of two plain loads in one frame the last wins.</summary>
    public static void Load(string name)
    {
        var load = new SceneLoad(Find(name), add: false);
        Loads.RemoveAll(other => !other.Adds);
        Loads.Add(load);
    }

    public static SceneLoad LoadInBackground(string name, bool add = false)
    {
        var load = new SceneLoad(Find(name), add);
        Loads.Add(load);
        return load;
    }

    /// <summary>Closes an added scene; asked again while it closes, it is the same operation.</summary>
    public static IOperation Unload(string name)
    {
        if (Unloads.Find(other => other.Scene.Name == name) is { } running)
            return running;
        var scene = Open.FindLast(open => open.Name == name && open != Current && open != _kept);
        var unload = new SceneUnload(scene ?? new Scene(name, -1)) { IsDone = scene is null };
        if (scene is not null)
            Unloads.Add(unload);
        else
            Log.Warning($"Scene {name} is not open and cannot be unloaded");
        return unload;
    }

    /// <summary>The root and all below it survive replacing loads, running routines included.</summary>
    public static void Keep(SceneObject root)
    {
        if (root.Parent is not null)
            throw new InvalidOperationException($"{root.Path} is no root and cannot be kept");
        if (root.Scene == _kept)
            return;
        root.Link(null, _kept);
        Activation.Settle(root);
    }

    /// <summary>The last phase of a frame.</summary>
    internal static void ApplyChanges()
    {
        for (var i = 0; i < Unloads.Count; i++)
            Close(Unloads[i]);
        Unloads.Clear();

        if (Loads.Count > 0)
            ApplyLoads();
    }

    private static void ApplyLoads()
    {
        // what hooks ask for while scenes go and come waits for the end of the next frame
        var replacing = Loads.FindLast(static load => !load.Adds && load.MayActivate);
        var added = Loads.FindAll(static load => load.Adds && load.MayActivate);
        Loads.RemoveAll(load => load.Adds ? load.MayActivate : replacing is not null);
        if (replacing is not null)
        {
            TearDown();
            Clock.BeginScene();
            Begin(replacing);
        }
        added.ForEach(Begin);
    }

    /// <summary>Closes everything, kept roots last, and drops the loads that wait: the program ends.</summary>
    internal static void End()
    {
        TearDown();
        End(_kept);
        Loads.Clear();
    }

    private static void TearDown()
    {
        // one hook order over all open scenes, so that early components still find the screens of every scene
        List<SceneObject> roots = [];
        while (Open.Exists(scene => scene != _kept && scene.Roots.Count > 0))
        {
            foreach (var scene in Open)
            {
                if (scene != _kept)
                    roots.AddRange(scene.Roots);
            }
            Activation.End(roots);
            foreach (var root in roots)
                Forget(root);
            roots.Clear();
        }
        Destruction.Finish();
        Open.RemoveAll(scene => scene != _kept);
        Current = new Scene("", -1);
    }

    private static void Begin(SceneLoad load)
    {
        var scene = new Scene(load.Definition.Name, load.Definition.Number);
        Open.Add(scene);
        if (!load.Adds)
            Current = scene;
        try
        {
            foreach (var root in load.Definition.Build())
                root.Link(null, scene);
        }
        catch (Exception failure)
        {
            Log.Error($"Scene {scene.Name} could not be built", failure);
            if (!load.Adds)
                Host.Fail(failure.Message);
        }
        load.IsDone = true;
        Activation.Settle([.. scene.Roots]);
    }

    private static void Close(SceneUnload unload)
    {
        End(unload.Scene);
        Open.Remove(unload.Scene);
        unload.IsDone = true;
    }

    private static void End(Scene scene)
    {
        while (scene.Roots.Count > 0)
        {
            List<SceneObject> roots = [.. scene.Roots];
            Activation.End(roots);
            foreach (var root in roots)
                Forget(root);
        }
        Destruction.Finish();
    }

    private static void Forget(SceneObject root)
    {
        root.Scene?.Roots.Remove(root);
        root.MarkGone();
    }

    private static SceneDefinition Find(string name) =>
        Known.TryGetValue(name, out var found) ? found : throw new ArgumentException($"There is no scene {name}");

    private static Scene OpenFirst()
    {
        var first = new Scene("", -1);
        Open.Add(first);
        return first;
    }
}
