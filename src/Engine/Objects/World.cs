namespace Quendal.Engine;

/// <summary>
/// Searches over all open scenes, always in the same order: scenes by age, then hierarchy. They
/// see active objects; whether a component is switched on plays no part.
/// </summary>
public static class World
{
    /// <summary>Puts a loose tree into the running scene; its hooks run inside the call.</summary>
    public static T Add<T>(T root) where T : SceneObject
    {
        root.AttachTo(null, Keep.Local);
        return root;
    }

    public static T? First<T>() where T : class
    {
        var marks = ComponentKind.MarksOf<T>();
        foreach (var scene in Scenes.Open)
            foreach (var root in scene.Roots)
                if (root.FirstBelow<T>(inactiveToo: false, marks) is { } found)
                    return found;
        return null;
    }

    public static List<T> All<T>(bool inactiveToo = false) where T : class
    {
        List<T> found = [];
        FindAll(found, inactiveToo);
        return found;
    }

    /// <summary>For those who look all the time: fills their own list anew.</summary>
    public static void FindAll<T>(List<T> found, bool inactiveToo = false) where T : class
    {
        found.Clear();
        var marks = ComponentKind.MarksOf<T>();
        foreach (var scene in Scenes.Open)
            foreach (var root in scene.Roots)
                root.CollectBelow(found, inactiveToo, marks);
    }

    public static SceneObject? ByTag(string tag) => Find(tag, static (at, tag) => at.Tag == tag);

    public static SceneObject? ByName(string name) => Find(name, static (at, name) => at.Name == name);

    /// <summary>"/Application/UI Sound": from the roots, kept objects and inactive ones too.</summary>
    public static SceneObject? ByPath(string path)
    {
        var names = path.Split('/', StringSplitOptions.RemoveEmptyEntries);
        foreach (var scene in Scenes.Open)
            if (Descend(scene.Roots, names) is { } found)
                return found;
        return null;
    }

    private static SceneObject? Find(string word, Func<SceneObject, string, bool> matches)
    {
        foreach (var scene in Scenes.Open)
            foreach (var root in scene.Roots)
                if (Find(root, word, matches) is { } found)
                    return found;
        return null;
    }

    private static SceneObject? Find(SceneObject at, string word, Func<SceneObject, string, bool> matches)
    {
        if (!at.Active)
            return null;
        if (matches(at, word))
            return at;
        if (at.ChildItems is { } children)
            foreach (var child in children)
                if (Find(child, word, matches) is { } below)
                    return below;
        return null;
    }

    private static SceneObject? Descend(List<SceneObject> among, ReadOnlySpan<string> names)
    {
        foreach (var candidate in among)
        {
            if (candidate.Name != names[0])
                continue;
            if (names.Length == 1)
                return candidate;
            if (candidate.ChildItems is { } children && Descend(children, names[1..]) is { } found)
                return found;
        }
        return null;
    }
}
