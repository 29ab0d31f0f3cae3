/*
 * Checks that searches by interface and by class find a component however it got below an object.
 * The tree is a root with two branches, one of which holds a leaf; the wording of the case chooses
 * how the component gets below that leaf. All three cases then share the same checks.
 */
namespace Engine.Tests;

public class SearchTests
{
    private interface ISought;

    /// <summary>Whichever way a component has come below an object, and however often there was nothing to find before, it is found from there.</summary>
    [Theory]
    [InlineData("is added to an object deep in the scene")]
    [InlineData("comes with a branch")]
    [InlineData("moves over from another branch")]
    public void Whatever_comes_is_found(string how)
    {
        using var host = new TestHost();
        var (leaf, other) = (new SceneObject(), new SceneObject());
        var root = World.Add(new SceneObject { Children = { new SceneObject { Children = { leaf } }, other } });
        // Searching while there is nothing to find matters: an empty result that was remembered
        // would make the searches below fail.
        Assert.Null(World.First<ISought>());
        var sought = new Sought();
        if (how.StartsWith("is added", StringComparison.Ordinal))
            leaf.Components.Add(sought);
        else
            (how.StartsWith("comes", StringComparison.Ordinal) ? leaf : other).Children.Add(new SceneObject { Children = { sought } });
        // The branch was first put below the other object, so here it changes parents with its
        // component already in the world.
        if (how.StartsWith("moves", StringComparison.Ordinal))
            other.Children[0].AttachTo(leaf);

        Assert.Same(sought, World.First<ISought>());
        Assert.Same(sought, root.Children[0].FirstBelow<Sought>());
        Assert.Equal([sought], World.All<ISought>());
        leaf.Active = false;
        Assert.Empty(World.All<ISought>());
        Assert.Equal([sought], World.All<Component>(inactiveToo: true));
    }

    private sealed class Sought : Component, ISought;
}
