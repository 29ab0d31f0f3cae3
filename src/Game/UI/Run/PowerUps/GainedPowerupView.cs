using Quendal.Abilities;
using Quendal.Core;

namespace Quendal.UI;

/// <summary>Of two power-ups gained at once the second takes the card of the first.</summary>
internal sealed class GainedPowerupView : BaseView
{
    internal required PowerUpController _powerupController;
    internal SoundSource? _voice;

    /// <summary>In real seconds: the game may still stand behind the window that gave the power-up.</summary>
    internal float _voiceDelay;

    internal Feedback? _feedbackPlayer;

    [Controller(localTransform: true)] internal GainedPowerupController _controller = null!;

    protected override void Initialize() => _controller.OnShowPowerup += ShowPowerup;

    protected override void Deinitialize() => _controller.OnShowPowerup -= ShowPowerup;

    private void ShowPowerup(PowerUpID powerUp)
    {
        _powerupController.SetData(powerUp);
        _voice?.PlayAfter(_voiceDelay);
        _feedbackPlayer?.Play();
    }
}
