using Quendal.Abilities;
using Quendal.Core;

namespace Quendal.Characters;

/// <summary>Applies blows: what the layers in front leave is taken from the health.</summary>
internal sealed class HitableModule : BaseModule
{
    /// <summary>
    /// A charged shot that would leave a boss so small a share of his health before the next part of his fight takes it, too: the next shot would do nothing.
    /// </summary>
    private const float Scrap = 0.02f;

    /// <summary>What attackers aim at; the character's own object when null.</summary>
    internal SceneObject? _hitTransform;

    internal SceneObject? _isTargetedIndicator;
    internal HapticFeedback? _hapticFeedback;

    private readonly List<IHitableModuleAddon> _addons = [];
    private AttributesModule? _attributesModule;
    private CharacterCapsule? _collider;

    /// <summary>Health was taken.</summary>
    public event Action<Hit>? OnHit;

    /// <summary>Every blow that landed, also one that did nothing.</summary>
    public event Action<Hit>? OnAnyHit;

    /// <summary>It had less to lose than the blow would have taken, and lives.</summary>
    public event Action<Hit>? OnHeld;

    /// <summary>The capsule on the character's own object.</summary>
    public CharacterCapsule Collider => _collider ??= Controller.Object.Get<CharacterCapsule>()!;

    public SceneObject HitableTransform => _hitTransform ?? Controller.Object;

    public float HitableRadius => Collider.Radius;

    public override void Initialize()
    {
        base.Initialize();
        _attributesModule = Controller.GetModule<AttributesModule>();
        _addons.Clear();
        foreach (var module in Controller.Modules)
        {
            if (module is not IHitableModuleAddon layer)
                continue;
            var at = _addons.Count;
            while (at > 0 && _addons[at - 1].Priority < layer.Priority)
                at--;
            _addons.Insert(at, layer);
        }
    }

    public bool CanBeHit(IHitter? hitter) => _attributesModule is { IsAlive: true, IsSafe: false };

    /// <summary>Returns the health taken. Without any layer only a headshot or an instant kill hurts.</summary>
    public float GetHit(Hit hit)
    {
        if (_attributesModule is not { IsSafe: false })
            return 0;
        var health = _attributesModule.Hits;
        var total = 0f;
        if (hit.isHeadshot || hit.isInstantKill)
        {
            total = hit.damage = Math.Max(hit.damage, health.Value);
        }
        else if (_addons.Count > 0)
        {
            foreach (var layer in _addons)
            {
                if (!layer.CanGetHit(hit))
                    continue;
                layer.GetHit(hit, out var injury);
                total += injury;
            }

            total += hit.damage;
        }

        var exposed = _attributesModule.Exposed;
        if (hit.hitter is PlayerChargeRangedWeaponCombatModule && total > 0 && exposed < health.Value && exposed - total < Scrap * health.MaxValue)
            total = Math.Max(total, exposed);
        if (total > 0 && total >= exposed && exposed < health.Value)
        {
            (hit.Held, total) = (total - exposed, exposed);
            OnHeld?.Invoke(hit);

            // the number of a charged shot tells all of it: the rest strikes him later
            if (exposed > 0 && hit.hitter is not PlayerChargeRangedWeaponCombatModule)
                hit.damage = Math.Min(hit.damage, exposed);
        }

        if (total != 0)
        {
            total = Math.Min(total, health.Value);
            _attributesModule.Injure(total);
            _hapticFeedback?.Play();
            OnHit?.Invoke(hit);
        }

        OnAnyHit?.Invoke(hit);
        return total;
    }

    public void MarkTargeted(IHitter? hitter, bool isTargeted)
    {
        _isTargetedIndicator?.Active = isTargeted;
    }

    /// <summary>Shots fly low: whoever leaps or has risen into the air is struck over the floor below him.</summary>
    protected override void EachFrame()
    {
        var floor = -Math.Max(Controller.Object.Position.Y, 0) / Controller.Object.Scale.Y;
        if (Collider.Centre.Y != floor)
            Collider.Centre = new Vector3(0, floor, 0);
    }
}
