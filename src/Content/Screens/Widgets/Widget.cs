namespace Quendal.Content;

/// <summary>A piece of a screen that follows the game by itself. The screen that embeds it fills it through its controller.</summary>
internal sealed class Widget<TController, TLook> : Node where TController : Component where TLook : Node
{
    /// <param name="look">Gives the widget its size; later it takes the size that the widget is given.</param>
    public Widget(string name, TController controller, TLook look, params Component[] views)
    {
        (Name, Controller, Look, Size) = (name, controller, look, look.Size);
        Components.Add([controller, .. views]);
        Children.Add(new Node { Name = "Content" }.Over().Holding(look.Get<FitContent>() is null ? look.Over() : look));
    }

    public TController Controller { get; }

    /// <summary>The piece of the kit that it is drawn with, for what the controller does not set.</summary>
    public TLook Look { get; }
}
