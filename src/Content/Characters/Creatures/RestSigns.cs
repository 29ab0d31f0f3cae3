using Quendal.Characters;
using Quendal.Core;

namespace Quendal.Content;

/// <summary>Whoever dozes breathes small letters. As it notices the hero it starts, and one of them calls the others.</summary>
internal sealed class RestSigns : BaseModule
{
    /// <summary>So many letters are on their way at a time; the seconds that each takes, how far it rises and drifts in metres, and its size.</summary>
    private const int Breaths = 3;
    private const float BreathTime = 2.4f, Rise = 1.1f, Drift = 0.45f, Smallest = 0.22f, Largest = 0.5f;

    /// <summary>Seconds for which the sign of its start stands there, its size and height, and how high and for how long it jumps.</summary>
    private const float StartTime = 0.9f, StartSize = 0.95f, StartHeight = 0.5f, Jump = 0.4f, JumpTime = 0.26f;

    private readonly SceneObject _start = Sign(Icons.Startled);
    private readonly SceneObject _breaths = new()
    {
        Name = "Breath",
        Active = false,
        Children = { Enumerable.Range(0, Breaths).Select(_ => Sign(Icons.Doze)) },
    };

    private readonly Clearness _clearness = new();
    private RestModule? _rest;
    private float _phase, _startedAt;

    internal required SceneObject _top, _graphics;
    internal required SoundSource _voice;

    public override void Initialize()
    {
        base.Initialize();
        _rest = Controller.GetModule<RestModule>();
        _phase = Dice.Looks.Float(0, 1);
        _start.Active = false;
        _top.Children.Add(_breaths);
        _top.Children.Add(_start);
        Listen(_rest, (bool calls) => Begin(calls), (it, h) => it.OnStartled += h, (it, h) => it.OnStartled -= h);
    }

    protected override void EachFrame()
    {
        _breaths.Active = _rest is { Dozes: true };
        if (_breaths.Active)
            Breathe();
        if (_start.Active)
            Start(Clock.Time - _startedAt);
    }

    private static SceneObject Sign(Sprite picture) => new() { Name = "Sign", Components = { new WorldSprite { Sprite = picture } } };

    /// <summary>The letters drift to the right of the picture, however their creature is turned.</summary>
    private void Breathe()
    {
        var clear = _clearness.At(_top.Position);
        for (var i = 0; i < Breaths; i++)
        {
            var breath = _breaths.Children[i];
            var share = (Clock.Time / BreathTime + _phase + (float)i / Breaths) % 1;
            breath.Position = _top.Position + new Vector3(Drift * share, Rise * share, 0);
            var letter = breath.Get<WorldSprite>()!;
            (letter.Height, letter.Color) = (float.Lerp(Smallest, Largest, share), clear.Fade(MathF.Sin(MathF.PI * share)));
        }
    }

    private void Start(float since)
    {
        var jump = Math.Min(1, since / JumpTime);
        _start.Position = _top.Position + Vector3.UnitY * StartHeight;
        _start.Get<WorldSprite>()!.Height = StartSize * Curve.Back.At(jump);
        _graphics.LocalPosition = Vector3.UnitY * (Jump * MathF.Sin(MathF.PI * jump));
        _start.Active = since < StartTime;
    }

    private void Begin(bool calls)
    {
        (_startedAt, _start.Active) = (Clock.Time, true);
        if (!calls)
            return;
        _voice.PlayOnce(Sounds.NewWave);
        Controller.GetModule<CharacterAnimator>()?.MeleeAttack();
    }
}
