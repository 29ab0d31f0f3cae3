/*
 * Builds an item frame from stacked images whose sizes all derive from one side length, with the
 * button, chosen ring, text and lock on top. The constructor creates the coloured layers untinted,
 * and the Tone setter then colours rim, well and light together.
 */
using Quendal.Data;

namespace Quendal.Content;

/// <summary>The frame an item lies in. Lists fill it anew for each entry.</summary>
internal sealed class SlotNode : Node
{
    private readonly Image _rim, _well, _light;

    public SlotNode(float side)
    {
        var radius = side * 0.22f;
        // Never thinner than 4, which holds below a side of about 118. Side 100 gives radius 22
        // and edge 4, so the rim's radius is 18 and the well's 10.8; each radius shrinks by its
        // layer's inset, keeping the corners parallel.
        var edge = MathF.Max(4, side * 0.034f);
        (_rim, _well, _light) = (Kit.Layer(Shapes.Box(radius - edge), default, edge), Kit.Layer(Shapes.Box(radius - edge * 2.8f), default, edge * 2.8f),
            Kit.Layer(Shapes.Glow, default, edge * 2));
        Ring = Kit.Layer(Shapes.Frame(radius + 5, 5), Color.White, -6);
        Ring.Enabled = false;
        Picture = new Image { KeepsShape = true, Inset = side * 0.11f, TakesInput = false };
        Text = new Label { Font = Fonts.Outlined(MathF.Max(side * 0.19f, 24)), Align = Align.BottomRight, TakesInput = false };
        Lock = Kit.Lock(side * 0.46f);
        Lock.Active = false;
        var control = TouchControl.Over(Shapes.Box(radius - edge), edge);
        control.Swells = true;
        Control = control;
        Name = "Slot";
        Size = new Vector2(side);
        Components.Add([Kit.Drop(radius, 12, 0.5f), Kit.Ground(Shapes.Box(radius), Tones.Edge), _rim, _well, _light, Picture, control.Veil, Ring, Control]);
        Children.Add(new Node { Components = { Text } }.Over(new Margins(6, 4, edge * 2.8f, edge * 2.2f)));
        Children.Add(Lock);
        Tone = Tones.Of(ItemRarity.Common);
    }

    public Button Control { get; }

    /// <summary>The item itself.</summary>
    public Image Picture { get; }

    /// <summary>Level or amount, in the lower right corner.</summary>
    public Label Text { get; }

    /// <summary>White, round the chosen one.</summary>
    public Image Ring { get; }

    public Node Lock { get; }

    public Tone Tone
    {
        set
        {
            _rim.Tint(value);
            // Both ends come from the tone's Lower, mixed 0.72 with dark above but only 0.25
            // below.
            _well.Tint(new Tone(value.Lower.Mix("#1d1334", 0.72f), value.Lower.Mix("#2b1e48", 0.25f)));
            _light.Color = value.Upper.Fade(0.45f);
        }
    }
}
