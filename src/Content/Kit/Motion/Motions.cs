using Quendal.Core;

namespace Quendal.Content;

/// <summary>The small motions that windows, cards and badges share. They run on real time, also while the game stands still.</summary>
internal static partial class Motions
{
    /// <summary>Seconds until a broken padlock is out of sight.</summary>
    public const float UnlockTime = 1;

    private const float In = 0.22f, Out = 0.14f, Between = 0.06f;

    /// <summary>Grows into place with an overshoot, and takes no input until it is there.</summary>
    public static Feedback Open(Node panel, FadeGroup fade) => new()
    {
        Effects =
        {
            new CallEffect { Call = () => fade.TakesInput = false },
            new FadeEffect { Target = fade, From = 0, To = 1, Length = In * 0.7f },
            new ScaleEffect { Target = panel, From = new Vector3(0.85f), Length = In, Curve = Curve.Back },
            new CallEffect { At = In, Call = () => fade.TakesInput = true },
        },
    };

    public static Feedback Close(Node panel, FadeGroup fade) => new()
    {
        Effects =
        {
            new CallEffect { Call = () => fade.TakesInput = false },
            new FadeEffect { Target = fade, To = 0, Length = Out },
            new ScaleEffect { Target = panel, To = new Vector3(0.9f), Length = Out },
        },
    };

    /// <summary>A notice pops up, stays for <paramref name="stays"/> seconds and fades.</summary>
    public static Feedback Notice(Node node, FadeGroup fade, float stays, bool inGameTime = false) => new()
    {
        GameTime = inGameTime,
        Effects =
        {
            new FadeEffect { Target = fade, From = 0, To = 1, Length = 0.15f },
            new ScaleEffect { Target = node, From = new Vector3(0.8f), Length = 0.25f, Curve = Curve.Back },
            new FadeEffect { Target = fade, To = 0, At = stays, Length = 0.4f },
        },
    };

    /// <summary>Smoke or ash drifts along that way again and again, and is seen only between its ends.</summary>
    public static T Drifting<T>(this T node, Vector2 from, Vector2 to, float seconds, float fadeIn) where T : Node
    {
        var fade = new FadeGroup { TakesInput = false };
        return node.With(fade, new Feedback
        {
            AtOnce = true,
            Loop = true,
            Effects =
            {
                new SlideEffect { Target = node, From = from, To = to, Length = seconds },
                new FadeEffect { Target = fade, From = 0, To = 1, Length = fadeIn },
                new FadeEffect { Target = fade, From = 1, To = 0, At = fadeIn, Length = seconds - fadeIn },
            },
        });
    }

    /// <summary>Cards appear one after the other, each time they are shown.</summary>
    public static Feedback DealOut(params ReadOnlySpan<Node> cards)
    {
        var player = new Feedback { AtOnce = true };
        for (var i = 0; i < cards.Length; i++)
            player.Effects.Add(new ScaleEffect { Target = cards[i], From = new Vector3(0.7f), At = i * Between, Length = In, Curve = Curve.Back });
        return player;
    }

    /// <summary>Like <see cref="Swell"/>, for a view that plays it again and again.</summary>
    public static Feedback Pop(Node node, float size = 1.25f) => new()
    {
        Effects =
        {
            new ScaleEffect { Target = node, To = new Vector3(size), Length = 0.08f },
            new ScaleEffect { Target = node, To = Vector3.One, At = 0.08f, Length = 0.16f },
        },
    };

    /// <summary>Fired with "Unlock", a padlock shakes, cracks and falls off. Then it is whole again, for the next time.</summary>
    public static Animator Unlock(Node padlock, UnlockAnimationSound sound)
    {
        var place = padlock.Offset;
        return new Animator
        {
            States =
            [
                new AnimatorState("Locked"),
                new AnimatorState("Unlock")
                {
                    On = "Unlock",
                    Seconds = UnlockTime + 0.1f,
                    Effects =
                    [
                        new ShakeEffect { Target = padlock, By = new Vector3(9, 5, 0), Length = 0.5f },
                        new CallEffect { At = 0.5f, Call = sound.Crack },
                        new ScaleEffect { Target = padlock, To = new Vector3(1.35f), At = 0.5f, Length = 0.12f },
                        new TurnEffect { Target = padlock, By = new Vector3(0, 0, -50), At = 0.62f, Length = 0.38f },
                        new SlideEffect { Target = padlock, To = place - new Vector2(-24, 190), At = 0.62f, Length = 0.38f },
                        new CallEffect { At = UnlockTime - 0.1f, Call = sound.Falldown },
                        new CallEffect { At = UnlockTime + 0.1f, Call = Mend },
                    ],
                },
            ],
        };

        void Mend() => (padlock.Offset, padlock.LocalRotation, padlock.LocalScale) = (place, Quaternion.Identity, Vector3.One);
    }

    /// <summary>A hop every two seconds, for a chest that is ready.</summary>
    public static Feedback Hop(Node node) => new()
    {
        AtOnce = true,
        Loop = true,
        Effects =
        {
            new ScaleEffect { Target = node, To = new Vector3(1.1f, 0.88f, 1), At = 1.5f, Length = 0.12f },
            new ScaleEffect { Target = node, To = new Vector3(0.96f, 1.16f, 1), At = 1.62f, Length = 0.12f },
            new ScaleEffect { Target = node, To = Vector3.One, At = 1.74f, Length = 0.26f, Curve = Curve.Back },
        },
    };

    /// <summary>A nod every four seconds, to draw the eye.</summary>
    public static Feedback Nod(Node node) => new()
    {
        AtOnce = true,
        Loop = true,
        Effects =
        {
            new ScaleEffect { Target = node, To = new Vector3(1.18f), At = 3.6f, Length = 0.12f },
            new ScaleEffect { Target = node, To = Vector3.One, At = 3.72f, Length = 0.28f, Curve = Curve.Back },
        },
    };
}
