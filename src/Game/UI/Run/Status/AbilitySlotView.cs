using Quendal.Core;

namespace Quendal.UI;

internal sealed class AbilitySlotView : BaseView
{
    internal Image? _icon, _progress;
    internal Label? _cooldown;

    /// <summary>Called at each showing, and whenever the ability becomes ready or is used.</summary>
    internal Action<bool>? _readyChanged;

    /// <summary>Called whenever the player has to be told that it waits for a step, or knows it.</summary>
    internal Action<bool>? _awaitsStepChanged;

    /// <summary>Takes the key of the text that says what the ability does.</summary>
    internal Action<string>? _described;

    [Controller(localTransform: true)] internal AbilitySlotController _controller = null!;

    private int _shownSeconds = -1;
    private bool? _wasReady;

    protected override void Initialize()
    {
        Bind(_controller.Icon, icon => _icon?.Sprite = icon);
        Bind(_controller.Description, key => _described?.Invoke(key));
        Bind(_controller.Progress, UpdateProgress);
        Bind(_controller.Cooldown, UpdateCooldown);
        Bind(_controller.AwaitsStep, awaits => _awaitsStepChanged?.Invoke(awaits));
        Listen(_controller.Showed, SetShowState);
    }

    protected override void Showed()
    {
        base.Showed();
        if (!_controller.Showed.Value && IsShowed)
            Hide();
    }

    private void UpdateProgress(float progress)
    {
        _progress?.Fill = progress;
        var isReady = progress <= 0;
        if (isReady == _wasReady)
            return;
        _wasReady = isReady;
        _readyChanged?.Invoke(isReady);
    }

    private void UpdateCooldown(float cooldown)
    {
        var seconds = (int)MathF.Ceiling(cooldown);
        if (_cooldown is not { } text || seconds == _shownSeconds)
            return;
        _shownSeconds = seconds;
        text.Enabled = cooldown > 0;
        text.Text = TextFormat.Number(seconds);
    }
}
