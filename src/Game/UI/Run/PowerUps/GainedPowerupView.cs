using Quendal.Abilities;
using Quendal.Core;

namespace Quendal.UI;

/// <summary>When two power-ups are gained at once, the second replaces the first on the card.</summary>
internal sealed class GainedPowerupView : BaseView
{
    internal required PowerUpController _powerupController;
    internal SoundSource? _voice;

    /// <summary>In real seconds: the game may still be paused behind the window that gave the power-up.</summary>
    internal float _voiceDelay;

    internal Feedback? _feedbackPlayer;

    [Controller(localTransform: true)] internal GainedPowerupController _controller = null!;

    protected override void Initialize() => Listen(ShowPowerup, h => _controller.OnShowPowerup += h, h => _controller.OnShowPowerup -= h);

    private void ShowPowerup(PowerUpID powerUp)
    {
        _powerupController.SetData(powerUp);
        _voice?.PlayAfter(_voiceDelay);
        if (!_controller.IsOnlyHeard)
            _feedbackPlayer?.Play();
    }
}
