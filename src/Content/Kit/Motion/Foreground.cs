namespace Quendal.Content;

/// <summary>The canvas in front of all windows, for what flies between them and for tooltips. A scene gets one when it first needs it.</summary>
internal sealed class Foreground : Component
{
    /// <summary>The canvas' order: in front of all windows, behind the cursor.</summary>
    private const int Order = 1500;

    private static Node Canvas => World.First<Foreground>()?.Object as Node ?? World.Add(new Node
    {
        Name = nameof(Foreground),
        Components = { new Canvas { Order = Order }, new Foreground(), new SoundSource { Output = Mixer.Main.Sound } },
    });

    /// <param name="at">In pixels of the window.</param>
    public static T Show<T>(T node, Vector2 at) where T : Node
    {
        Canvas.Children.Add(node);
        Move(node, at);
        return node;
    }

    public static void Move(Node node, Vector2 to) => node.Offset = (to - Screen.Size / 2) / Screen.Unit;

    /// <summary>A sound that belongs to no object, and outlasts the window that made it.</summary>
    public static void Play(SoundClip sound) => Canvas.Get<SoundSource>()!.PlayOnce(sound);
}
