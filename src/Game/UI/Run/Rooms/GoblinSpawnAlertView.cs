using Quendal.Core;

namespace Quendal.UI;

internal sealed class GoblinSpawnAlertView : BaseView
{
    private const float SoundDelay = 0.5f;

    internal required Feedback _feedback;
    internal required SoundSource _audioSource;

    /// <summary>With the parameter "value" for coins.</summary>
    internal required LocalizeText _text;

    internal float _scaleMobile = 1;

    [Controller(localTransform: true)] internal GoblinSpawnAlertController _controller = null!;

    protected override void Initialize()
    {
        Object.LocalScale = new Vector3(_scaleMobile);
        Listen(Alert, h => _controller.OnGoblinSpawned += h, h => _controller.OnGoblinSpawned -= h);
        Listen(TellEnd, h => _controller.OnGoblinGone += h, h => _controller.OnGoblinGone -= h);
    }

    private void Alert()
    {
        Tell("combat/pocketer_alert");
        _audioSource.PlayAfter(SoundDelay);
    }

    private void TellEnd(int? coins)
    {
        _text.SetParam("value", TextFormat.Number(coins ?? 0));
        Tell(coins is null ? "combat/pocketer_caught" : "combat/pocketer_gone");
    }

    private void Tell(string key)
    {
        _text.LocID = key;
        _feedback.Play();
    }
}
