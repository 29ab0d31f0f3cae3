using Quendal.Data;
using Quendal.UI;

namespace Quendal.Content;

// Motions that answer the player's actions. Each is played by calling it, and nothing in the game waits for its end.
internal static partial class Motions
{
    private const int MostCoins = 8;

    /// <summary>Grows into place with a little overshoot. A row of things comes 60 ms apart by their <paramref name="index"/>.</summary>
    public static void Appear(Node node, int index = 0) => Scale(node, In, share => share == 0 ? 0.01f : 0.6f + 0.4f * Curve.Back.At(share), index * Between);

    /// <summary>Something new has come to stay: it grows into place, with a ring of light and a sound.</summary>
    public static void Arrive(Node node)
    {
        Appear(node);
        Ring(node, Tones.Gold.Upper);
        Announce(ItemRarity.Rare);
    }

    /// <summary>A short swell, for a number that has changed.</summary>
    public static void Swell(Node node, float size = 1.25f) => Scale(node, 0.26f, share => 1 + (size - 1) * MathF.Sin(MathF.PI * Curve.Out.At(share)));

    /// <summary>Comes down from twice its size: the tick of a claim, the star of a level.</summary>
    public static void Stamp(Node node) => Scale(node, 0.28f, share => 2 - Curve.Back.At(share));

    /// <summary>Something has been upgraded: its picture pops, and a ring of light spreads from it.</summary>
    public static void Upgrade(Node picture)
    {
        Swell(picture, 1.15f);
        Ring(picture, Tones.Gold.Upper);
        Foreground.Play(Sounds.ItemCollect);
    }

    public static void Ring(Node around, Color light)
    {
        if (!around.ActiveInScene)
            return;
        var side = SideOf(around);
        var fade = new FadeGroup();
        var ring = new Node { Components = { Kit.Layer(Shapes.Glow, light.Fade(0.8f)), Kit.Layer(Shapes.Ring, light), fade } }.Sized(side, side);
        Gesture.Play(Foreground.Show(ring, around.Corners.Center), nameof(Ring), 0.5f, share =>
        {
            ring.LocalScale = new Vector3(0.6f + Curve.Out.At(share));
            fade.Opacity = 1 - share;
        }, ended: ring.Destroy);
    }

    /// <summary>Lines whose values have changed flash green, one after the other.</summary>
    public static void Flash(params IEnumerable<Node> lines)
    {
        foreach (var (index, line) in lines.Index())
        {
            var veil = line.Children.FirstOrDefault(child => child.Name == nameof(Flash)) as Node;
            if (veil is null)
                line.Children.Add(veil = Kit.Paint(Kit.Layer(Shapes.Box(14), Color.Clear)).Named(nameof(Flash)).Free().Over());
            var light = veil.Get<Image>()!;
            Gesture.Play(veil, nameof(Flash), 0.45f, share => light.Tint(Tones.Yes.Fade(share == 0 ? 0 : 0.7f * (1 - share))), index * 0.04f);
        }
    }

    /// <summary>A picture flies from one node to another: an item to its slot, materials into what is made of them.</summary>
    /// <param name="landed">Also called, at once, when either node is not on the screen.</param>
    public static void Fly(Sprite? picture, Node from, Node to, float seconds = 0.2f, float delay = 0, Action? landed = null)
    {
        if (picture is null || !from.ActiveInScene || !to.ActiveInScene)
            landed?.Invoke();
        else
            Fly(Kit.Icon(picture, SideOf(from) * 0.8f), from.Corners.Center, default, to.Corners.Center, SideOf(to) / SideOf(from), seconds, delay, landed);
    }

    /// <summary>Up to eight coins or gems fly to their counter. Nothing for a product that has no counter on the screen.</summary>
    public static void FlyToPurse(int productID, int count, Node from)
    {
        var counter = World.All<ProductCountView>().LastOrDefault(view => view._controller?._productID == productID);
        if (counter?._icon is { Sprite: { } picture } icon)
            Shower(picture, count, from, icon.Node, productID == ProductID.Gems ? Sounds.Gem : Sounds.Coin);
    }

    /// <summary>Up to eight of a thing burst from one node and gather at another, which swells with each.</summary>
    public static void Shower(Sprite picture, int count, Node from, Node to, SoundClip sound)
    {
        for (var i = 0; i < Math.Min(count, MostCoins); i++)
        {
            var (sin, cos) = MathF.SinCos(i * 2.4f);
            Fly(Kit.Icon(picture, 64), from.Corners.Center, new Vector2(cos, sin) * 260 * Screen.Unit, to.Corners.Center, 0.8f, 0.55f, i * 0.05f, Land);
        }

        void Land()
        {
            if (!to.Exists())
                return;
            Swell(to);
            Foreground.Play(sound);
        }
    }

    /// <summary>A refusal: the button shakes, and the number that is too small pops red.</summary>
    public static void Refuse(Node button, params IEnumerable<Label> missing)
    {
        Shake(button);
        Foreground.Play(Sounds.Error);
        foreach (var number in missing)
        {
            Color? own = null;
            Swell(number.Node);
            Gesture.Play(number.Node, nameof(Refuse), 0.7f, share => number.Color = Tones.Danger.Upper.Mix(own ??= number.Color, share * share));
        }
    }

    public static void Shake(Node node, float seconds = 0.2f)
    {
        Vector2? home = null;
        Gesture.Play(node, nameof(Shake), seconds, share =>
            node.Offset = (home ??= node.Offset) + new Vector2(14 * (1 - share) * MathF.Sin(share * seconds * 90), 0));
    }

    /// <summary>The sound of a reward of that rarity.</summary>
    public static void Announce(ItemRarity rarity) => Foreground.Play(rarity switch
    {
        ItemRarity.Common => Sounds.RewardCommon,
        ItemRarity.Uncommon => Sounds.RewardUncommon,
        ItemRarity.Rare => Sounds.RewardRare,
        ItemRarity.Epic => Sounds.RewardEpic,
        ItemRarity.Legendary => Sounds.RewardLegendary,
        _ => Sounds.RewardMythical,
    });

    /// <summary>Glides to a size and stays there.</summary>
    internal static void Resize(Node node, float size)
    {
        var from = node.LocalScale.X;
        if (from != size)
            Scale(node, 0.1f, share => float.Lerp(from, size, Curve.Out.At(share)));
    }

    private static void Scale(Node node, float seconds, Func<float, float> size, float delay = 0) =>
        Gesture.Play(node, nameof(Scale), seconds, share => node.LocalScale = new Vector3(size(share)), delay);

    /// <param name="bend">Pixels by which the way is drawn aside at its beginning.</param>
    private static void Fly(Node flyer, Vector2 from, Vector2 bend, Vector2 to, float lastSize, float seconds, float delay, Action? landed)
    {
        Gesture.Play(Foreground.Show(flyer, from), nameof(Fly), seconds, share =>
        {
            var way = Curve.Smooth.At(share);
            Foreground.Move(flyer, Vector2.Lerp(Vector2.Lerp(from, from + bend, way), Vector2.Lerp(from + bend, to, way), way));
            flyer.LocalScale = new Vector3(share == 0 ? 0.01f : float.Lerp(1, lastSize, way));
        }, delay, () =>
        {
            flyer.Destroy();
            landed?.Invoke();
        });
    }

    /// <summary>The shorter side as it is seen, in units of the canvas.</summary>
    private static float SideOf(Node node) => MathF.Max(1, MathF.Min(node.Rect.Width, node.Rect.Height) * node.Scale.X / Screen.Unit);
}
