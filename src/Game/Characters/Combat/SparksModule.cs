using Quendal.Abilities;
using Quendal.Core;

namespace Quendal.Characters;

/// <summary>Each plain blow that strikes a creature lights a spark, up to three. They burn until a charged shot takes them along, or he falls.</summary>
internal sealed class SparksModule : BaseModule
{
    public const int Most = 3;

    /// <summary>Seconds in which all that strikes is one volley, and lights one spark.</summary>
    private const float VolleyTime = 0.25f;

    private float _nextTime;

    /// <summary>One is lit, by a blow at that place.</summary>
    public event Action<Vector3>? OnLit;

    public ObservableProperty<int> Lit { get; } = new();

    public bool AreFull => Lit.Value == Most;

    public override void Initialize()
    {
        base.Initialize();
        Listen(Controller.GetModule<AttributesModule>(), GoOut, (it, h) => it.OnDeath += h, (it, h) => it.OnDeath -= h);
    }

    public void Light(IHitable struck)
    {
        if (AreFull || Clock.Time < _nextTime || struck is not Character)
            return;
        _nextTime = Clock.Time + VolleyTime;
        Lit.Value++;
        OnLit?.Invoke(struck.HitableTransform.Position);
    }

    public void LightAll() => Lit.Value = Most;

    /// <summary>Returns how many there were.</summary>
    public int Take()
    {
        var lit = Lit.Value;
        Lit.Value = 0;
        return lit;
    }

    private void GoOut() => Lit.Value = 0;
}
