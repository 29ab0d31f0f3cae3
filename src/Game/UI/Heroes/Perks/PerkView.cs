using Quendal.Core;

namespace Quendal.UI;

/// <summary>A card needs only those parts that its screen has use for.</summary>
internal sealed class PerkView : BaseView
{
    internal Image? _icon;
    internal LocalizeText? _title, _effect;

    /// <summary>Its "{0}" becomes the value of the rank.</summary>
    internal LocalizeText? _description;

    /// <summary>Its object is hidden while the perk is not bought.</summary>
    internal Label? _level;

    /// <summary>Greys the card, or gives it its colours back.</summary>
    internal Action<bool>? _inactive;

    [Controller(localTransform: true)] internal PerkController _controller = null!;

    protected override void Initialize()
    {
        Bind(_controller.Title, key => _title?.LocID = key);
        Bind(_controller.Description, key => _description?.LocID = key);
        Bind(_controller.Value, value => _description?.SetParam("0", TextFormat.Number(value)));
        Bind(_controller.Effect, key => _effect?.LocID = key);
        Bind(_controller.Icon, picture => _icon?.Sprite = picture);
        Bind(_controller.Level, level => _level?.Text = TextFormat.Number(level + 1));
        Bind(_controller.Inactive, isInactive =>
        {
            _inactive?.Invoke(isInactive);
            _level?.Object.Active = !isInactive;
        });
    }
}
