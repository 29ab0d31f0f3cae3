using Quendal.Core;

namespace Quendal.UI;

internal sealed class WavesView : BaseView
{
    /// <summary>So many seconds before it comes, a wave is called out.</summary>
    private const int Urgent = 3;

    /// <summary>With the parameters "current" and "max".</summary>
    internal required LocalizeText _waves;

    /// <summary>Stands before the words as long as they are about somebody who bears the same sign over his head.</summary>
    internal required Image _sign;

    /// <summary>The sign for the key of a goal; null for what is about nobody.</summary>
    internal required Func<string, Sprite?> _signOf;

    /// <summary>With the parameter "countdown".</summary>
    internal required LocalizeText _countdown;

    internal required Image _countdownProgress;

    /// <summary>Stands where the countdown does, and says that all must be beaten before the next wave.</summary>
    internal Label? _quiet;

    /// <summary>Plays with every wave between the first and the last, with the last, and when the next one is about to come.</summary>
    internal Feedback? _spawnWaveEffect, _lastWaveEffect, _callEffect;

    internal Color _calm, _urgent;

    [Controller(localTransform: true)] internal WavesController _controller = null!;

    private int _shownSeconds = -1;

    protected override void Initialize()
    {
        Listen(_controller.IsShowed, showed =>
        {
            if (showed != IsShowed)
                SetShowState(showed);
        });
        Bind(_controller.Goal, key =>
        {
            (_waves.LocID, _sign.Sprite) = (key, _signOf(key));
            _sign.Object.Active = _sign.Sprite is not null;
        });
        Bind(_controller.Current, UpdateCurrent);
        Bind(_controller.Max, max => _waves.SetParam("max", TextFormat.Number(max)));
        Bind(_controller.IsEarly, isEarly => _countdown.LocID = isEarly ? "ui/next_wave_early" : "ui/next_wave");
        Bind(_controller.NextWave, UpdateNextWave);
        Bind(_controller.NextWaveProgress, progress => _countdownProgress.Fill = progress);
        Bind(_controller.CountdownIsShowed, showed => _countdown.Object.Active = _countdownProgress.Object.Active = showed);
        Bind(_controller.QuietIsNext, isNext => _quiet?.Object.Active = isNext);
    }

    protected override void Showed()
    {
        base.Showed();
        if (!_controller.IsShowed.Value)
            Hide();
    }

    private void UpdateCurrent(int wave)
    {
        _waves.SetParam("current", TextFormat.Number(wave));
        if (wave > 1 && _controller.IsShowed.Value && _controller.Goal.Value == "ui/waves")
            (wave == _controller.Max.Value ? _lastWaveEffect : _spawnWaveEffect)?.Play();
    }

    private void UpdateNextWave(float left)
    {
        // called thirty times a second, but the text changes only once a second; as long as there is time left it is not 0
        var seconds = (int)MathF.Ceiling(left);
        if (_shownSeconds == seconds)
            return;
        var wasUrgent = _shownSeconds is > 0 and <= Urgent;
        _shownSeconds = seconds;
        _countdown.SetParam("countdown", TextFormat.TimeSpan(seconds, TimeSpanFormat.Seconds));
        var isUrgent = seconds is > 0 and <= Urgent;
        if (_countdown.Text is { } text)
            text.Color = isUrgent ? _urgent : _calm;
        if (isUrgent && !wasUrgent && _controller.CountdownIsShowed.Value)
            _callEffect?.Play();
    }
}
