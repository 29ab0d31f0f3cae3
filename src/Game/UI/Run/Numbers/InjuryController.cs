using System.Globalization;
using Quendal.Core;

namespace Quendal.UI;

/// <summary>One floating number or word.</summary>
internal sealed class InjuryController : BaseController
{
    private static readonly Dictionary<int, string> Amounts = [];

    static InjuryController() => Statics.OnReset(Amounts.Clear);

    /// <summary>The node that is placed over the target.</summary>
    internal required Node _place;

    /// <summary>Fades the text while it is in the way.</summary>
    internal required FadeGroup _veil;

    /// <summary>How far the text has floated from that node by now.</summary>
    internal required Func<Vector2> _floated;

    public ObservableProperty<string> Value { get; } = new() { Value = "" };

    public ObservableProperty<Color> Color { get; } = new();

    /// <summary>Below a great number, in small letters: what has made it so great.</summary>
    public ObservableProperty<string> Reason { get; } = new() { Value = "" };

    /// <summary>Beside the text.</summary>
    public ObservableProperty<Sprite?> Icon { get; } = new();

    /// <summary>Where it floats to, from its target.</summary>
    public ObservableProperty<Vector2> Offset { get; } = new();

    /// <summary>1 for an ordinary text.</summary>
    public ObservableProperty<float> Size { get; } = new();

    /// <summary>True when the one who was hurt is the hero.</summary>
    public bool IsWound { get; set; }

    /// <summary>It has cost him health, and not only armour and shields.</summary>
    public ObservableProperty<bool> HasHurt { get; } = new();

    /// <summary>It stays clear whatever is behind it.</summary>
    public bool IsUrgent { get; set; }

    /// <summary>Of a word.</summary>
    public WordWeight Weight { get; set; }

    /// <summary>It does not draw back towards its owner from whoever comes near.</summary>
    public bool HoldsPlace { get; set; }

    /// <summary>The whole text where it is now.</summary>
    public NumberPlaces.Box Lines => NumberPlaces.Around(_place.Offset, _floated(), Size.Value, Value.Value.Length);

    public SceneObject? Target { get; private set; }

    /// <summary>It stands beside a part of the display, where it is in nobody's way.</summary>
    public bool IsOfDisplay => Target is Node;

    public float ShowTime { get; private set; }

    /// <summary>So many seconds longer than a number it is shown.</summary>
    public float Longer { get; set; }

    /// <summary>The number it shows, before rounding; 0 for a word.</summary>
    public float Amount { get; private set; }

    /// <summary>The part of it that armour and shields took in the hero's place.</summary>
    public float Warded { get; set; }

    /// <summary>Lets it pop up and float away.</summary>
    public Action? ShowAction { get; set; }

    /// <summary>Nothing is shown for a value of 0.</summary>
    public void Show(SceneObject target, Vector2 offset, float value, Color color, Sprite? icon)
    {
        if (value != 0)
            Show(target, offset, Signed(value), color, icon);
        Amount = value;
    }

    public void Add(float value)
    {
        Amount += value;
        Value.Value = Signed(Amount);
    }

    public void Show(SceneObject target, Vector2 offset, string text, Color color, Sprite? icon)
    {
        (Target, ShowTime, Amount) = (target, Clock.Time, 0);
        Offset.Value = offset;
        Value.Value = text;
        Color.Value = color;
        Icon.Value = icon;
        ShowAction?.Invoke();
    }

    /// <summary>Rounded away from 0. The same amounts come again and again, so their texts are cached.</summary>
    private static string Signed(float value)
    {
        var amount = (int)(value < 0 ? MathF.Floor(value) : MathF.Ceiling(value));
        if (!Amounts.TryGetValue(amount, out var text))
            Amounts[amount] = text = amount.ToString("+0;-0", CultureInfo.InvariantCulture);
        return text;
    }
}
