using Quendal.Characters;
using Quendal.Core;

namespace Quendal.Content;

/// <summary>A star that gleams while its creature is about to throw or shoot: on what it holds, or over its head.</summary>
internal sealed class ThrowGlint : BaseModule
{
    private readonly SceneObject _star = new()
    {
        Name = "Glint",
        Active = false,
        Components = { new Halo { Shape = EffectShape.Spark, Color = "#fff0b0", Size = 0.95f, Pulse = 0.35f } },
    };

    private ReactionModule? _reaction;
    private RangedWeaponCombatModule? _weapon;

    /// <summary>Above the head.</summary>
    internal required SceneObject _top;

    public override void Initialize()
    {
        base.Initialize();
        (_reaction, _weapon) = (Controller.GetModule<ReactionModule>(), Controller.GetModule<RangedWeaponCombatModule>());
        (Controller.GetModule<EnemyGraphicsModule>()?.Weapon ?? _top).Children.Add(_star);
    }

    protected override void EachFrame() => _star.Active = _reaction is { WindsUp: true } && _weapon is { IsAttacking: true };
}
