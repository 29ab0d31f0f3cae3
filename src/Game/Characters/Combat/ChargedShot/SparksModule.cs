using Quendal.Abilities;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;

namespace Quendal.Characters;

/// <summary>
/// Each plain blow that strikes a creature lights a spark, up to three. They burn until a charged shot takes them along, or he falls, and go with him from room
/// to room. The shot that takes them leaves the weapon hot, and no plain blow lights another one until it has cooled: when to let a great one go is a choice.
/// Whoever dodges a blow, or strikes into one, does not have to wait.
/// </summary>
internal sealed class SparksModule : BaseModule
{
    public const int Most = 3;

    /// <summary>Seconds in which all that strikes is one volley, and lights one spark.</summary>
    private const float VolleyTime = 0.25f;

    /// <summary>Seconds for which the weapon is hot after a shot, for each spark that this took along, by difficulty.</summary>
    internal float[] _cooling = [0.9f];

    [Inject] internal AdventureService? _adventureService;

    private float _nextTime, _coolAt;

    /// <summary>A spark is lit, by a blow at that place.</summary>
    public event Action<Vector3>? OnLit;

    public ObservableProperty<int> Lit { get; } = new();

    public bool AreFull => Lit.Value == Most;

    /// <summary>From 1 after a great shot to 0, when blows light sparks again.</summary>
    public float Heat => Math.Clamp((_coolAt - Clock.Time) / (Cooling * Most), 0, 1);

    private float Cooling => _cooling.On(_adventureService?.Data?.Difficulty);

    public override void Initialize()
    {
        base.Initialize();
        Listen(Controller.GetModule<AttributesModule>(), GoOut, (it, h) => it.OnDeath += h, (it, h) => it.OnDeath -= h);
    }

    /// <param name="isFeat">The heat does not keep it from him.</param>
    public void Light(IHitable struck, bool isFeat = false)
    {
        if (AreFull || Clock.Time < (isFeat ? _nextTime : Math.Max(_nextTime, _coolAt)) || struck is not Character)
            return;
        _nextTime = Clock.Time + VolleyTime;
        LightOne(struck.HitableTransform.Position);
    }

    /// <summary>Lights a spark without a blow. It comes from that place.</summary>
    public void Light(Vector3 from)
    {
        if (!AreFull)
            LightOne(from);
    }

    /// <summary>A shot that took so many along has struck nobody: they come back from where it ended, and it leaves no heat.</summary>
    public void Return(int count, Vector3 from)
    {
        if (count > 0)
            _coolAt = 0;
        for (; count > 0 && !AreFull; count--)
            LightOne(from);
    }

    public void LightAll() => Lit.Value = Most;

    /// <summary>Returns how many there were.</summary>
    public int Take()
    {
        var lit = Lit.Value;
        (Lit.Value, _coolAt) = (0, Clock.Time + Cooling * lit);
        return lit;
    }

    private void LightOne(Vector3 from)
    {
        Lit.Value++;
        OnLit?.Invoke(from);
    }

    private void GoOut() => Lit.Value = 0;
}
