using System.Collections;

namespace Quendal.Content;

/// <summary>
/// Explains a control once the pointer has rested on it for a moment, and until it leaves or presses. A mouse that merely lay where a window has closed asks
/// for nothing, nor does the cursor of keys and pad where the game has put it.
/// </summary>
internal abstract class RestingPointer : Component, ITakesHover, ITakesPress
{
    private const float Patience = 0.5f;

    private Routine? _waiting;

    /// <summary>Whoever presses it takes it for a button, and is told at once what it is.</summary>
    internal bool AnswersPress { get; init; }

    void ITakesHover.WhenPointerCame() => _waiting = Run(Wait());

    void ITakesHover.WhenPointerWent() => Leave();

    void ITakesPress.WhenPressed()
    {
        Leave();
        if (AnswersPress)
            _waiting = Run(Explain());
    }

    void ITakesPress.WhenReleased() { }

    protected override void WhenInactive() => Leave();

    protected abstract IEnumerator Explain();

    /// <summary>Also called where nothing was explained yet.</summary>
    protected abstract void Vanish();

    private IEnumerator Wait()
    {
        while (CursorHome.KeysInUse ? World.First<CursorHome>() is { IsUntouched: true } : !Pointer.HasMoved)
            yield return null;
        yield return After.RealSeconds(Patience);
        yield return Explain();
    }

    private void Leave()
    {
        _waiting?.Stop();
        Vanish();
    }
}
