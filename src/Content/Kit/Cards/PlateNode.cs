using Quendal.Core;

namespace Quendal.Content;

/// <summary>The ground of every card and row. What it says is added as its children.</summary>
internal class PlateNode : Node
{
    private readonly Image _rim, _face;
    private readonly float _radius;

    public PlateNode(Tone fill, float radius)
    {
        Name = "Plate";
        _radius = radius;
        _rim = Kit.Layer(Shapes.Box(radius - 4), default, 4);
        _face = Kit.Layer(Shapes.Box(radius - 8), default, 8);
        Ring = Kit.Layer(Shapes.Frame(radius + 4, 7), Tones.Gold, -4);
        Ring.Enabled = false;
        Components.Add([Kit.Ground(Shapes.Box(radius), Tones.Edge), _rim, _face, Ring]);
        Paint(fill);
    }

    /// <summary>Gold, round the chosen one; switched off at first.</summary>
    public Image Ring { get; }

    /// <summary>Null until <see cref="Placing.Pressable"/> has made it something to press.</summary>
    public Button? Control { get; private set; }

    /// <summary>As a rule <see cref="Tones.Raised"/>, Sunk or Lit; the last has a gold rim.</summary>
    public void Paint(Tone fill) =>
        Paint(fill, fill == Tones.Lit ? Tones.Gold : new Tone(fill.Upper.Mix(Color.White, 0.2f), fill.Lower.Mix(Color.White, 0.06f)));

    public void Paint(Tone fill, Tone edge)
    {
        _face.Tint(fill);
        _rim.Tint(edge);
    }

    /// <summary>In the colour of what it presents, dark at the foot where the words stand.</summary>
    public void Showcase(Tone tone) =>
        Paint(new Tone(tone.Lower.Mix("#2b1e48", 0.2f), tone.Lower.Mix("#1d1334", 0.8f)), new Tone(tone.Upper, tone.Lower.Dim(0.7f)));

    internal void TakePresses(Action? clicked)
    {
        var control = TouchControl.Over(Shapes.Box(_radius - 4), 4, dark: 0);
        (control.Clicked, control.Swells) = (clicked, true);
        Components.Add([control.Veil, new PlayUISound(), control]);
        Control = control;
    }
}
