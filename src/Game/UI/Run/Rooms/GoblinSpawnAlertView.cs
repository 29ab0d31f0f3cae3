using Quendal.Core;

namespace Quendal.UI;

internal sealed class GoblinSpawnAlertView : BaseView
{
    private const float SoundDelay = 0.5f;

    internal required Feedback _feedback;
    internal required SoundSource _audioSource;
    internal float _scaleMobile = 1;

    [Controller(localTransform: true)] internal GoblinSpawnAlertController _controller = null!;

    protected override void Initialize()
    {
        Object.LocalScale = new Vector3(_scaleMobile);
        Listen(Alert, h => _controller.OnGoblinSpawned += h, h => _controller.OnGoblinSpawned -= h);
    }

    private void Alert()
    {
        _feedback.Play();
        _audioSource.PlayAfter(SoundDelay);
    }
}
