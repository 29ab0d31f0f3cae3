using System.Diagnostics.CodeAnalysis;

namespace Quendal.Engine;

/// <summary>
/// The one test whether something is still there. "== null" sees only whether a reference was ever set.
/// </summary>
public static class Existence
{
    /// <summary>Works through interfaces and generics too. Anything that is neither object nor component exists while it is not null.</summary>
    public static bool Exists([NotNullWhen(true)] this object? thing) => thing switch
    {
        null => false,
        Component component => !component.Gone,
        SceneObject sceneObject => !sceneObject.Gone,
        _ => true,
    };

    /// <summary>The thing while it exists: <c>target.OrNull()?.Position</c>.</summary>
    public static T? OrNull<T>(this T? thing) where T : class => thing.Exists() ? thing : null;
}
