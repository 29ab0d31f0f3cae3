using Quendal.Abilities;
using Quendal.Core;

namespace Quendal.Characters;

// unfinished
/// <summary>A shield before a creature stops shots from the front, for ever or until it breaks. It stands on a child, or after the character.</summary>
internal sealed class ShieldModule : BaseModule, IBlocker, IHitable
{
    /// <summary>The blow and what it took.</summary>
    public event Action<Hit, float>? OnHit;

    /// <summary>What is left, and its share of the maximum.</summary>
    public event Action<float, float>? OnHPChanged;

    public bool UseBlock { get; set; }
    public bool IsDestructible { get; set; }
    public float MaxHP { get; set; }
    public float HP { get; private set; }

    public SceneObject HitableTransform => Controller.GetModule<HitableModule>()?.HitableTransform ?? Object;

    public float HitableRadius => Controller.GetModule<HitableModule>()?.HitableRadius ?? 0;

    public bool CanBlock(IBlockable? blockable) => false;

    public bool CanBeHit(IHitter? hitter) => HP > 0;

    public bool GetHit(Hit hit, out float injury)
    {
        injury = 0;
        return false;
    }

    public void MarkTargeted(IHitter? hitter, bool isTargeted) { }

    /// <summary>Takes the bar away; may come before the module is initialised.</summary>
    public void Deactivate() { }
}
