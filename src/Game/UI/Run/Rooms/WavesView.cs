using Quendal.Core;

namespace Quendal.UI;

internal sealed class WavesView : BaseView
{
    /// <summary>With the parameters "current" and "max".</summary>
    internal required LocalizeText _waves;

    /// <summary>With the parameter "countdown".</summary>
    internal required LocalizeText _countdown;

    internal required Image _countdownProgress;

    /// <summary>Plays with every wave after the first.</summary>
    internal Feedback? _spawnWaveEffect;

    [Controller(localTransform: true)] internal WavesController _controller = null!;

    private int _shownSeconds = -1;

    protected override void Initialize()
    {
        Listen(_controller.IsShowed, showed =>
        {
            if (showed != IsShowed)
                SetShowState(showed);
        });
        Bind(_controller.Current, UpdateCurrent);
        Bind(_controller.Max, max => _waves.SetParam("max", TextFormat.Number(max)));
        Bind(_controller.NextWave, UpdateNextWave);
        Bind(_controller.NextWaveProgress, progress => _countdownProgress.Fill = progress);
        Bind(_controller.CountdownIsShowed, showed => _countdown.Object.Active = _countdownProgress.Object.Active = showed);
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
        if (wave > 1 && _controller.IsShowed.Value)
            _spawnWaveEffect?.Play();
    }

    private void UpdateNextWave(float seconds)
    {
        // called thirty times a second, but the text changes only once a second
        if (_shownSeconds == (int)seconds)
            return;
        _shownSeconds = (int)seconds;
        _countdown.SetParam("countdown", TextFormat.TimeSpan(seconds, TimeSpanFormat.Seconds));
    }
}
