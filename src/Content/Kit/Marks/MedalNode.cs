/*
 * Builds a picture on a round rim and well whose colours follow from two settings, Tone and
 * IsGrey. Either setter ends in Paint, so they can be set in any order; until one is set, rim and
 * well keep the default colour.
 */
using Quendal.Core;

namespace Quendal.Content;

/// <summary>The round frame of talents and perks; items are square.</summary>
internal sealed class MedalNode : Node
{
    private readonly Image _rim, _well;
    private readonly PictureNode _picture;

    public MedalNode(Sprite? icon, float side)
    {
        Name = "Medal";
        Size = new Vector2(side);
        _rim = Kit.Layer(Shapes.Pill, default, 4);
        _well = Kit.Layer(Shapes.Pill, default, side * 0.09f);
        _picture = Kit.Picture(icon, side * 0.68f);
        Components.Add([Kit.Drop(side / 2, 12, 0.5f), Kit.Ground(Shapes.Pill, Tones.Edge), _rim, _well]);
        Children.Add(_picture);
    }

    public Image Icon => _picture.Image;

    public Tone Tone
    {
        get;
        set
        {
            field = value;
            Paint();
        }
    }

    /// <summary>Grey, for what is not owned yet.</summary>
    public bool IsGrey
    {
        // The picture holds this state, so greying its image directly would leave rim and well
        // unpainted.
        get => _picture.IsGrey;
        set
        {
            _picture.IsGrey = value;
            Paint();
        }
    }

    /// <summary>
    /// Call it once for a medal: each call adds another veil, sound and control.
    /// </summary>
    public MedalNode Pressable(Action? clicked)
    {
        var control = TouchControl.Over(Shapes.Pill, 4, dark: 0);
        (control.Clicked, control.Swells) = (clicked, true);
        Components.Add([control.Veil, new PlayUISound(), control]);
        return this;
    }

    /// <summary>
    /// Grey wins over Tone, which stays stored and shows again when IsGrey is cleared.
    /// </summary>
    private void Paint()
    {
        _rim.Tint(IsGrey ? Tones.Locked.Dim(0.75f) : Tone);
        _well.Tint(IsGrey ? Tones.Sunk : new Tone(Tone.Lower.Mix("#1d1334", 0.72f), Tone.Lower.Mix("#2b1e48", 0.3f)));
    }
}
