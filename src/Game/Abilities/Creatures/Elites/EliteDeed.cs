using Quendal.Characters;
using Quendal.Core;
using Quendal.Data;

namespace Quendal.Abilities;

/// <summary>
/// What one elite does and others of its kind do not. Each is seen, asks for another way to move, and stands in plain words under the elite's bar.
/// </summary>
internal abstract class EliteDeed : BaseModule
{
    /// <summary>The key of the words under its bar.</summary>
    public required string Words { get; init; }

    /// <summary>The other creatures cannot do it, or it would mean nothing.</summary>
    public Predicate<CreatureData> Suits { get; init; } = _ => true;

    /// <summary>The ability that it needs; 0 for none.</summary>
    public int AbilityID { get; init; }

    /// <summary>Shown over its bar: whoever fights has no time to read.</summary>
    internal required SceneObject _sign;

    protected AttributesModule? Life { get; private set; }

    /// <summary>Its blows are as hard as its own, times what each says.</summary>
    protected MeleeWeaponCombatModule? Weapon { get; private set; }

    protected SceneObject Body => Controller.Object;

    public override void Initialize()
    {
        base.Initialize();
        (Life, Weapon) = (Controller.GetModule<AttributesModule>(), Controller.GetModule<MeleeWeaponCombatModule>());
        if (Controller.GetModule<EnemyGraphicsModule>()?._top is { } top)
            _sign.AttachTo(top, Keep.Reset);
        Listen(Life, HideSign, (it, h) => it.OnDeath += h, (it, h) => it.OnDeath -= h);
    }

    private void HideSign() => _sign.Active = false;
}

/// <summary>It has learnt what others have not: its ability says all.</summary>
internal sealed class LearnedDeed : EliteDeed;
