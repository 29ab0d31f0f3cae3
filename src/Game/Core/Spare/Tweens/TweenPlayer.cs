namespace Quendal.Core;

/// <summary>Starts several tweens, each after its delay.</summary>
internal sealed class TweenPlayer : Component
{
    internal List<(BaseTween Tween, float Delay)> _tweens = [];

    private readonly List<(BaseTween Tween, float Delay)> _tweensToPlay = [];
    private float _startTime;

    public void Play()
    {
        _startTime = Clock.Time;
        _tweensToPlay.Clear();
        _tweensToPlay.AddRange(_tweens);
    }

    /// <summary>Of the tweens due in the same frame, the last in the list starts first.</summary>
    protected override void EachFrame()
    {
        for (var i = _tweensToPlay.Count - 1; i >= 0; i--)
        {
            var (tween, delay) = _tweensToPlay[i];
            if (delay > Clock.Time - _startTime)
                continue;
            _tweensToPlay.RemoveAt(i);
            tween.Play();
        }
    }
}
