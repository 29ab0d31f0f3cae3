using System.Collections;
using Quendal.Core;

namespace Quendal.Content;

/// <summary>
/// The first sight of the town after a lamp was relit: no buttons, only the gate, where that lamp catches fire, too, and somebody who has a word to say.
/// When it was the last one, everybody celebrates and has his say. Then the town is as always. Any press goes on at once, and does nothing else.
/// </summary>
internal sealed class NewLampMoment : Component, IFocusable
{
    /// <summary>
    /// Real seconds: until the flame, half of them behind the curtain; to its full light; back to the hero; until the first speech; until the buttons are
    /// there.
    /// </summary>
    private const float Waiting = 1.3f, Burning = 1.2f, Returning = 0.8f, Cheering = 1.6f, Appearing = 0.3f;

    private bool _isSkipped;
    private Routine? _playing;

    internal required TownLights Lights { get; init; }

    internal required TownFeast Feast { get; init; }

    /// <summary>Whatever lies over the picture.</summary>
    internal required FadeGroup[] Screens { get; init; }

    /// <summary>Has somebody answer what the player comes from.</summary>
    internal required Action Answer { get; init; }

    internal required Func<bool> IsSpeaking { get; init; }

    public bool IsPlaying => _playing is { IsRunning: true };

    /// <summary>To be called behind the closed curtain. Null when there is no new lamp and nothing to celebrate.</summary>
    public Routine? Begin() => _playing = Lights.NewLamp is null && !Feast.IsToday ? null : Run(Play());

    void IFocusable.LostFocus() => _isSkipped = true;

    private IEnumerator Play()
    {
        var camera = World.First<MenuCamera>()!;
        FocusManager.Enter(this);
        TakeInput(false);
        ShowScreens(0);
        if (Lights.NewLamp is { } lamp)
        {
            camera.Visit(lamp.Position, 1);
            yield return Wait(Waiting, _ => { });
            yield return Wait(Burning, Lights.Kindle);
            yield return Wait(Returning, share => camera.Visit(lamp.Position, Curve.Smooth.At(1 - share)));
        }

        if (Feast.IsToday)
            yield return Celebrate();
        else
            Answer();
        while (IsSpeaking() && !IsSkipped())
            yield return null;
        yield return Wait(Appearing, ShowScreens);
        Feast.End();
        TakeInput(true);
        FocusManager.Leave(this);
    }

    /// <summary>Ends while the last of the speeches is held. A press passes over one of them, not over the evening.</summary>
    private IEnumerator Celebrate()
    {
        Feast.Begin();
        yield return EndPress();
        yield return Wait(Cheering, _ => { });
        Answer();
        yield return EndPress();
        while (Feast.HasSpeeches)
        {
            while (IsSpeaking() && !IsSkipped())
                yield return null;
            Answer();
            yield return EndPress();
        }
    }

    /// <summary>For the rest of its frame a press would pass over whatever comes next, too.</summary>
    private IEnumerator EndPress()
    {
        yield return null;
        _isSkipped = false;
    }

    private void ShowScreens(float share)
    {
        foreach (var screen in Screens)
            screen.Opacity = share;
    }

    private void TakeInput(bool takes)
    {
        foreach (var screen in Screens)
            screen.TakesInput = takes;
    }

    private IEnumerator Wait(float seconds, Action<float> show)
    {
        for (var time = 0f; time < seconds && !IsSkipped(); time += Clock.RealDelta)
        {
            show(time / seconds);
            yield return null;
        }

        show(1);
    }

    private bool IsSkipped() => _isSkipped |= Pointer.WentDown || InputManager.InputActions.GUI.PrimaryButton.PressedNow;
}
