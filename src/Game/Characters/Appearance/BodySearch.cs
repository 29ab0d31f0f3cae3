namespace Quendal.Characters;

internal static class BodySearch
{
    /// <summary>The first object with that tag, itself included, in the order of the tree.</summary>
    public static SceneObject? FindBelow(this SceneObject at, string tag, bool inactiveToo = false)
    {
        if (!inactiveToo && !at.Active)
            return null;
        if (at.Tag == tag)
            return at;
        foreach (var child in at.Children)
            if (child.FindBelow(tag, inactiveToo) is { } found)
                return found;
        return null;
    }
}
