using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Core;
using Quendal.Data;

namespace Quendal.Content;

/// <summary>
/// Each hero's blow is told by its arc and its sound, if the player has asked for it: a long thorn, a ring all round him, or one that comes down from above
/// and shakes the floor.
/// </summary>
internal sealed class BladeLook : BaseModule
{
    private static readonly Quaternion Upright = Quaternion.CreateFromYawPitchRoll(0, 0, MathF.PI / 2);

    /// <summary>Degrees and radius of an arc, and how it lies. Those that he strikes by himself are alike.</summary>
    private static readonly (float Angle, float Radius, Quaternion Turn)
        Plain = (150, 1, Quaternion.Identity), Thorn = (64, 0.95f, Quaternion.Identity), Ring = (345, 1.1f, Quaternion.Identity), Fall = (130, 0.95f, Upright);

    /// <summary>Metres before him, and above the floor, at which a thrust goes home; and before him at which a hammer comes down.</summary>
    private const float Near = 0.9f, Chest = 1, Ahead = 1.4f;

    internal required Slash _slash;
    internal required SoundSource _voice;

    [Inject] internal HitEffectFactory? _effects;

    private PlayerMeleeWeaponCombatModule? _blade;

    public override void Initialize()
    {
        base.Initialize();
        _blade = Controller.GetModule<PlayerMeleeWeaponCombatModule>();
        Listen(_blade, Begin, (it, h) => it.OnAttack += h, (it, h) => it.OnAttack -= h);
        Listen(_blade, Land, (it, h) => it.OnLanded += h, (it, h) => it.OnLanded -= h);
    }

    private void Begin()
    {
        var isAsked = _blade is { IsAsked: true, IsWhirling: false };
        var (angle, radius, turn) = !isAsked ? Plain : _blade!.Kind switch
        {
            BladeKind.Thrust => Thorn,
            BladeKind.Sweep => Ring,
            _ => Fall,
        };
        (_slash.Angle, _slash.Radius, _slash.Object.LocalRotation) = (angle, radius, turn);
        if (isAsked && _blade!.Kind != BladeKind.Hammer)
            _voice.PlayOnce(_blade.Kind == BladeKind.Thrust ? Sounds.Thrust : Sounds.Sweep);
    }

    private void Land()
    {
        var (effect, ahead, height) = _blade!.Kind switch
        {
            BladeKind.Thrust => (HitEffects.ThrustLands, Near, Chest),
            BladeKind.Sweep => (HitEffects.SweepLands, 0, 0),
            _ => (HitEffects.HammerLands, Ahead, 0),
        };
        var place = Controller.Object.Position + Controller.Object.Forward * ahead + Vector3.UnitY * height;
        _effects?.CreateAsync(effect, place, Quaternion.Identity, null);
        if (_blade.Kind == BladeKind.Hammer)
            _voice.PlayOnce(Sounds.Hammer);
    }
}
