using Quendal.Core;

namespace Quendal.UI;

internal sealed class InjuryView : BaseView
{
    internal required Label _value, _reason;
    internal required Font _font, _woundFont;
    internal required Image _icon;

    /// <summary>Grown and shrunk with the entry.</summary>
    internal required Node _sized;

    /// <summary>The slide within the feedback; it ends at the entry's offset.</summary>
    internal required SlideEffect _positionFeedback;

    internal required Feedback _feedback;

    [Controller(localTransform: true)] internal InjuryController _controller = null!;

    protected override void Initialize()
    {
        Bind(_controller.Value, value => _value.Text = value);
        Bind(_controller.Reason, reason => _reason.Text = reason);
        Bind(_controller.IsWound, _ => ChooseFont());
        Bind(_controller.Color, color => _value.Color = _reason.Color = Shining(color));
        Bind(_controller.Icon, icon =>
        {
            _icon.Sprite = icon;
            _icon.Object.Active = icon is not null;
            ChooseFont();
        });
        Bind(_controller.Offset, offset => _positionFeedback.To = offset);
        Bind(_controller.Size, size => _sized.LocalScale = new Vector3(size));
        _controller.ShowAction = _feedback.Play;
    }

    /// <summary>What an armour or a shield took in the hero's place is no wound.</summary>
    private void ChooseFont() => _value.Font = _controller.IsWound.Value && _controller.Icon.Value is null ? _woundFont : _font;

    /// <summary>The same hue at full brightness: the colours of poison and darkness would be unreadable over a dungeon.</summary>
    private static Color Shining(Color color)
    {
        var light = MathF.Max(color.R, MathF.Max(color.G, color.B));
        return light > 0 ? new Color(color.R / light, color.G / light, color.B / light, color.A) : color;
    }
}
