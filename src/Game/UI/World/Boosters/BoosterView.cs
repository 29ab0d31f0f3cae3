using Quendal.Abilities;
using Quendal.Core;

namespace Quendal.UI;

internal sealed class BoosterView : BaseView
{
    internal required Image _icon;

    /// <summary>The description has the parameters "value0", "value1" and so on.</summary>
    internal required LocalizeText _title, _description;

    /// <summary>With the parameter "time": a booster works by the calendar, also while the game is closed.</summary>
    internal required LocalizeText _until;

    internal required SceneObject _untilParent;
    internal required Toggle _isEnabledSwitch;
    internal required BonusStorage _bonusHelper;

    /// <summary>Called with whether the booster is switched off.</summary>
    internal required Action<bool> _grey;

    [Controller(localTransform: true)] internal BoosterController _controller = null!;

    protected override void Initialize()
    {
        _isEnabledSwitch.Changed = isOn => _controller.ChangeIgnoreEffectCommand(!isOn);
        Bind(_controller.Icon, picture => _icon.Sprite = picture);
        Bind(_controller.Title, key => _title.LocID = key);
        Bind(_controller.Description, UpdateDescription);
        Bind(_controller.Expire, UpdateExpire);
        Bind(_controller.IgnoreEffect, _grey);
        Bind(_controller.IgnoreEffect, ignore => _isEnabledSwitch.IsOn = !ignore);
        Bind(_controller.ShowOnOff, show => _isEnabledSwitch.Object.Active = show);
    }

    private void UpdateDescription(string key)
    {
        _description.LocID = key;
        foreach (var (index, value) in _controller.GetDescriptionValue(_bonusHelper).Index())
            _description.SetParam($"value{index}", value);
    }

    private void UpdateExpire(DateTime end)
    {
        _untilParent.Active = end < DateTime.MaxValue;
        if (_untilParent.Active)
            _until.SetParam("time", TextFormat.TimeOfDay(end));
    }
}
