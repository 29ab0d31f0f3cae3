/*
 * Steps tweens through time and checks the opacity they leave on a shared FadeGroup, or the
 * callbacks they raise. xUnit makes a new instance for each test, so the group starts fresh every
 * time.
 */
using Quendal.Core;

namespace Game.Tests.Core;

public class TweenTests
{
    private readonly FadeGroup _group = new();

    [Fact]
    public void Ends_exactly_at_its_end_and_tells_once()
    {
        using var host = new TestHost();
        var ended = 0;
        var tween = Add(new AlphaTween { _target = _group, _duration = 0.5f, From = 0.2f, OnEnded = () => ended++ });

        tween.Play();
        // 12 steps are 0.24 of 0.5 seconds; a straight line would give 0.2 + 0.8 * 0.48 = 0.584,
        // and the range leaves room for a curve.
        host.Step(12);
        Assert.InRange(_group.Opacity, 0.5f, 0.65f);
        Clock.Scale = 0;
        host.Step();
        var paused = _group.Opacity;
        host.Step(50);
        Assert.Equal(paused, _group.Opacity);
        Clock.Scale = 1;
        // 32 unpaused steps make 0.64 seconds, past the end, so the opacity must be exactly 1
        // without overshoot.
        host.Step(20);
        Assert.Equal((1f, 1), (_group.Opacity, ended));

        tween.Play(reverse: true);
        host.Step(30);
        Assert.Equal((0.2f, 2), (_group.Opacity, ended));
    }

    [Fact]
    public void Goes_round_until_stopped()
    {
        using var host = new TestHost();
        var tween = Add(new AlphaTween { _target = _group, _curve = Curve.Straight, _loopCount = 0, _playOnStart = true });
        // A loop count of 0 means no end. After 2.5 seconds the straight curve is halfway through
        // a round.
        host.Step(125);
        Assert.Equal(0.5f, _group.Opacity, 0.03f);
        tween.Stop();
        host.Step(20);
        Assert.Equal(0.5f, _group.Opacity, 0.03f);
    }

    [Fact]
    public void A_player_starts_each_after_its_delay()
    {
        using var host = new TestHost();
        List<string> log = [];
        var (first, second, late) = (New("first"), New("second"), New("late"));
        var player = World.Add(new SceneObject { Components = { first, second, late, new TweenPlayer { _tweens = [(first, 0), (second, 0), (late, 0.2f)] } } })
            .Get<TweenPlayer>()!;
        player.Play();
        host.Step(2);
        // Entries with equal delay start from the end of the list. The late one waits 0.2 seconds,
        // which is 10 steps.
        Assert.Equal(["second", "first"], log);
        host.Step(10);
        Assert.Equal(["second", "first", "late"], log);

        AlphaTween New(string name) => new() { _target = _group, OnStarted = () => log.Add(name) };
    }

    private static T Add<T>(T tween) where T : BaseTween
    {
        World.Add(new SceneObject { Components = { tween } });
        return tween;
    }
}
