using Quendal.Core;

namespace Quendal.UI;

internal sealed class InjuryView : BaseView
{
    /// <summary>What the icon beside a wound takes up, in units.</summary>
    public const float IconRoom = 44;

    /// <summary>Half of a digit's width.</summary>
    private const float HalfDigit = 15;

    internal required Label _value, _reason;
    internal required Font _font, _woundFont;
    internal required Image _icon;

    /// <summary>Grown and shrunk with the entry.</summary>
    internal required Node _sized;

    /// <summary>Stands at the entry's offset from the first moment, or a word and a number of one blow would lie on each other until they had parted.</summary>
    internal required Node _aside;

    internal required Feedback _feedback;

    [Controller(localTransform: true)] internal InjuryController _controller = null!;

    protected override void Initialize()
    {
        Bind(_controller.Value, value =>
        {
            _value.Text = value;
            _icon.Node.Offset = -Vector2.UnitX * (HalfDigit * value.Length + IconRoom / 2);
        });
        Bind(_controller.Reason, reason => _reason.Text = reason);
        Bind(_controller.HasHurt, hasHurt => _value.Font = hasHurt ? _woundFont : _font);
        Bind(_controller.Color, color => _value.Color = _reason.Color = Shining(color));
        Bind(_controller.Icon, icon =>
        {
            _icon.Sprite = icon;
            _icon.Object.Active = icon is not null;
        });
        Bind(_controller.Offset, offset => _aside.Offset = offset);
        Bind(_controller.Size, size => _sized.LocalScale = new Vector3(size));
        _controller.ShowAction = _feedback.Play;
    }

    /// <summary>The same hue at full brightness: the colours of poison and darkness would be unreadable over a dungeon.</summary>
    private static Color Shining(Color color)
    {
        var light = MathF.Max(color.R, MathF.Max(color.G, color.B));
        return light > 0 ? new Color(color.R / light, color.G / light, color.B / light, color.A) : color;
    }
}
