using Quendal.Characters;
using Quendal.Core;

namespace Quendal.Content;

/// <summary>
/// The hero's sparks leap from whom he strikes and circle close round his shoulders, small and in his own colour: they lie over no mark, and nobody takes them
/// for the stars of a dazed creature. With all of them lit they blaze; they gather while he charges the shot that takes them along.
/// </summary>
internal sealed class SparkLights : BaseModule
{
    public static readonly Color Shine = "#5fe6ff";

    private const float Height = 1.25f, Orbit = 0.62f, Gathered = 0.4f, Leap = 0.28f;

    /// <summary>Degrees in a second, and how much of that is added once all are lit, or the charge is full.</summary>
    private const float Pace = 130, Haste = 1;

    internal required SoundSource _voice;

    private readonly Light[] _lights = [.. Enumerable.Range(0, SparksModule.Most).Select(_ => new Light())];
    private SparksModule? _sparks;
    private ChargeAttackModule? _charge;
    private Restraint? _restraint;
    private float _yaw;

    public override void Initialize()
    {
        base.Initialize();
        (_sparks, _charge) = (Controller.GetModule<SparksModule>(), Controller.GetModule<ChargeAttackModule>());
        _restraint = Controller.GetModule<Restraint>();
        foreach (var light in _lights)
            if (light.Body.Parent is null)
                Controller.Object.Children.Add(light.Body);
        Listen(_sparks, Kindle, (it, h) => it.OnLit += h, (it, h) => it.OnLit -= h);
    }

    protected override void EachFrame()
    {
        var (lit, charge) = (_sparks?.Lit.Value ?? 0, _charge?.Progress.Value ?? 0);
        var isFull = lit == _lights.Length;
        _yaw = (_yaw + Pace * (1 + (isFull ? Haste : 0) + Haste * charge) * Clock.Delta) % 360;
        var heart = Controller.Object.Position + Vector3.UnitY * Height;
        for (var i = 0; i < _lights.Length; i++)
        {
            var light = _lights[i];
            light.Body.Active = i < lit;
            if (i >= lit)
                continue;
            var place = heart + Vector3.Transform(Vector3.UnitZ * float.Lerp(Orbit, Gathered, charge), Turn.ByYaw(_yaw + i * 360f / _lights.Length));
            var leap = Math.Min((Clock.Time - light.Since) / Leap, 1);
            light.Body.Position = Vector3.Lerp(light.From, place, leap) + Vector3.UnitY * (4 * leap * (1 - leap) * 0.6f);
            light.Body.LocalScale = new Vector3((isFull ? 1.25f : 1) * float.Lerp(0.8f, 1, _restraint?.Share ?? 1));
        }
    }

    private void Kindle(Vector3 struck)
    {
        var count = _sparks!.Lit.Value;
        var light = _lights[count - 1];
        (light.From, light.Since) = (struck + Vector3.UnitY * Height, Clock.Time);
        light.Body.Position = light.From;
        light.Trail.Clear();
        _voice.PlayOnce(count switch { 1 => Sounds.SparkFirst, 2 => Sounds.SparkSecond, _ => Sounds.SparkLast });
        if (count == _lights.Length)
            _restraint?.Show(HitEffects.SparksFull);
    }

    private sealed class Light
    {
        public Light() => Body = new SceneObject
        {
            Name = "Spark",
            Active = false,
            Components = { new Halo { Shape = EffectShape.Disc, Color = Shine, Size = 0.16f, Pulse = 0.12f }, Trail },
        };

        public SceneObject Body { get; }

        public Trail Trail { get; } = new() { Time = 0.16f, Width = 0.07f, Color = Shine };

        public Vector3 From { get; set; }

        public float Since { get; set; }
    }
}
