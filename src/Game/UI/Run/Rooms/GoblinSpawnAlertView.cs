/*
 * Tells on one line of text that a goblin came and how it ended. The arrival text waits in a
 * routine for the captions to be free, while the end is told at once and stops that routine, so a
 * late arrival text cannot replace it.
 */
using System.Collections;
using Quendal.Core;

namespace Quendal.UI;

internal sealed class GoblinSpawnAlertView : BaseView
{
    private const float SoundDelay = 0.5f;

    /// <summary>Seconds for which it waits until nothing else is read, at most, and those to read it.</summary>
    private const float Patience = 3, Reading = 2;

    internal required Feedback _feedback;
    internal required SoundSource _audioSource;

    /// <summary>With the parameter "value" for coins.</summary>
    internal required LocalizeText _text;

    internal float _scaleMobile = 1;

    [Controller(localTransform: true)] internal GoblinSpawnAlertController _controller = null!;
    [Controller] internal CaptionController? _captions;

    private Routine? _waiting;

    protected override void Initialize()
    {
        Object.LocalScale = new Vector3(_scaleMobile);
        Listen(Alert, h => _controller.OnGoblinSpawned += h, h => _controller.OnGoblinSpawned -= h);
        Listen(TellEnd, h => _controller.OnGoblinGone += h, h => _controller.OnGoblinGone -= h);
    }

    private void Alert()
    {
        _audioSource.PlayAfter(SoundDelay);
        _waiting?.Stop();
        _waiting = Run(TellInTurn());
    }

    private IEnumerator TellInTurn()
    {
        // Gives up after 3 seconds and tells it anyway; without a captions controller it does not
        // wait at all.
        for (var end = Clock.Time + Patience; _captions is { IsFree: false } && Clock.Time < end;)
            yield return null;
        // Holds captions back before the text appears, so that it can be read.
        _captions?.HoldBack(Reading);
        Tell("combat/pocketer_alert");
    }

    private void TellEnd(int? coins)
    {
        _waiting?.Stop();
        _text.SetParam("value", TextFormat.Number(coins ?? 0));
        // Null means caught; a number, even 0, means gone.
        Tell(coins is null ? "combat/pocketer_caught" : "combat/pocketer_gone");
    }

    private void Tell(string key)
    {
        _text.LocID = key;
        _feedback.Play();
    }
}
