using Quendal.Core;

namespace Quendal.UI;

internal sealed class AbilitySlotView : BaseView
{
    internal Image? _icon, _progress;
    internal Label? _cooldown;

    /// <summary>Called whenever it has cooled down, and after each cast.</summary>
    internal Action<bool>? _loadedChanged;

    /// <summary>Called whenever its button begins to do something, or does no longer.</summary>
    internal Action<bool>? _readyChanged;

    /// <summary>Called whenever it begins to answer somebody's blow, or does no longer.</summary>
    internal Action<bool>? _invitedChanged;

    /// <summary>Called whenever it begins to go off by itself, or does no longer.</summary>
    internal Action<bool>? _goesByItselfChanged;

    /// <summary>Called when its button was pressed in vain.</summary>
    internal Action? _refused;

    /// <summary>Takes the keys of the texts that say what the ability does, and when.</summary>
    internal Action<(string What, string When)>? _described;

    [Controller(localTransform: true)] internal AbilitySlotController _controller = null!;

    private int _shownSeconds = -1;

    protected override void Initialize()
    {
        Bind(_controller.Icon, icon => _icon?.Sprite = icon);
        Bind(_controller.Description, keys => _described?.Invoke(keys));
        Bind(_controller.Progress, progress => _progress?.Fill = progress);
        Bind(_controller.IsLoaded, isLoaded => _loadedChanged?.Invoke(isLoaded));
        Bind(_controller.IsReady, isReady => _readyChanged?.Invoke(isReady));
        Bind(_controller.IsInvited, isInvited => _invitedChanged?.Invoke(isInvited));
        Bind(_controller.GoesByItself, does => _goesByItselfChanged?.Invoke(does));
        Bind(_controller.Cooldown, UpdateCooldown);
        Listen(() => _refused?.Invoke(), h => _controller.OnRefused += h, (Action h) => _controller.OnRefused -= h);
        Listen(_controller.Showed, SetShowState);
    }

    protected override void Showed()
    {
        base.Showed();
        if (!_controller.Showed.Value && IsShowed)
            Hide();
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
