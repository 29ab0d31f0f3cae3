using Quendal.Characters;
using Quendal.Core;

namespace Quendal.Content;

/// <summary>
/// Whoever dozes breathes letters, one at a time. Before it notices the hero its eyes open, and a ring on the floor tells how far it hears. Then it starts,
/// and one of them calls the others: the sign is over that one, and not over every head.
/// </summary>
internal sealed class RestSigns : BaseModule
{
    /// <summary>So many letters are on their way at a time; the seconds that each takes, how far it rises and drifts in metres, and its size.</summary>
    private const int Breaths = 1;
    private const float BreathTime = 2.2f, Rise = 0.8f, Drift = 0.35f, Smallest = 0.38f, Largest = 0.6f;

    /// <summary>Seconds for which the sign of its start stands there, its size and height, and how high and for how long it jumps.</summary>
    private const float StartTime = 0.9f, StartSize = 0.95f, StartHeight = 0.5f, Jump = 0.4f, JumpTime = 0.26f;

    /// <summary>From this share of its alarm on its eyes are seen. How large they are, and how fast the ring shows up and goes.</summary>
    private const float Eyes = 0.5f, StirSize = 0.7f, Fading = 4;

    private static readonly Color Sleep = "#d6e8ff";

    private readonly GroundArc _hearing = new() { Width = 0.07f, Back = Color.Clear };
    private readonly SceneObject _stir = Sign(Icons.Awake), _ring = new() { Name = "Hearing", Active = false };
    private readonly SceneObject _start = Sign(Icons.Startled);
    private readonly SceneObject _breaths = new()
    {
        Name = "Breath",
        Active = false,
        Children = { Enumerable.Range(0, Breaths).Select(_ => Sign(Icons.Doze)) },
    };

    private readonly Clearness _clearness = new();
    private RestModule? _rest;
    private float _phase, _startedAt, _ringShown;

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
        _top.Children.Add(_stir);
        _ring.Components.Add(_hearing);
        Controller.Object.Children.Add(_ring);
        Listen(_rest, (bool calls) => Begin(calls), (it, h) => it.OnStartled += h, (it, h) => it.OnStartled -= h);
    }

    protected override void EachFrame()
    {
        _breaths.Active = _rest is { Dozes: true };
        if (_breaths.Active)
            Breathe();
        Stir(_rest?.Alarm ?? 0);
        ShowHearing(_rest is { IsResting: true } ? _rest.Hears : 0);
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

    private void Stir(float alarm)
    {
        _stir.Active = alarm > Eyes && _rest is { IsResting: true };
        if (!_stir.Active)
            return;
        var sign = _stir.Get<WorldSprite>()!;
        var since = (alarm - Eyes) / (1 - Eyes);
        (sign.Height, sign.Color) = (StirSize * Curve.Back.At(Math.Min(1, 4 * since)), _clearness.At(_top.Position));
        _stir.Position = _top.Position + Vector3.UnitY * StartHeight;
    }

    /// <summary>Only of the one who will hear him first.</summary>
    private void ShowHearing(float radius)
    {
        if (radius > 0)
            _hearing.Radius = radius;
        _hearing.Progress = 1;
        _ringShown = Math.Clamp(_ringShown + (radius > 0 ? Fading : -Fading) * Clock.Delta, 0, 1);
        _ring.Active = _ringShown > 0;
        _hearing.Color = Sleep.Fade(0.8f * _ringShown);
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
        (_startedAt, _start.Active, _start.Get<WorldSprite>()!.Enabled) = (Clock.Time, true, calls);
        if (!calls)
            return;
        _voice.PlayOnce(Sounds.NewWave);
        Controller.GetModule<CharacterAnimator>()?.MeleeAttack();
    }
}
