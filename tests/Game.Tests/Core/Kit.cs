namespace Game.Tests.Core;

/// <summary>The few controls that the tests' screens are made of.</summary>
internal static class Kit
{
    private static readonly Font Plain = new("bold", 30);

    public static Label Text(string text = "") => new() { Font = Plain, Text = text };

    /// <summary>A hundred units square, <paramref name="x"/> and <paramref name="y"/> from the middle of its parent.</summary>
    public static Node Button(Action clicked, float x = 0, float y = 0, params Component[] others) => new()
    {
        Offset = new Vector2(x, y),
        Size = new Vector2(100),
        Components = { new ClickArea(), new Button { Clicked = clicked }, others },
    };

    public static Node Content(params SceneObject[] children) => new() { Name = "Content", Anchor = Anchor.Fill, Children = { children } };
}
