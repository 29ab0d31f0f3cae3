using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Core;

namespace Quendal.Content;

/// <summary>
/// A short thin arc as far away as the hero's blade reaches, towards whom a tap strikes now. If the blow would carry him away, a small ring lies where he is
/// going to stand. A golden ring closes round whoever is to be struck now, since he winds up: by the blade, or if that does not reach him, or its key is held
/// for a shot, by an ability. Its button shines then.
/// </summary>
internal sealed class BladeReach : BaseModule
{
    private static readonly Color Calm = "#7fdcff60";

    /// <summary>So many times as wide the golden one begins, and the seconds until it has closed.</summary>
    private const float Wide = 2.4f, Closing = 0.2f;

    /// <summary>So many metres are more than a turn on the spot.</summary>
    private const float Step = 0.3f;

    internal required SceneObject _arc, _landing, _invitation;

    private BladeInputModule? _blade;
    private RetortModule? _retorts;
    private ChargeAttackModule? _charge;
    private Restraint? _restraint;
    private PlayerMeleeWeaponCombatModule? _weapon;
    private float _since;

    public static SceneObject Arc() => new()
    {
        Name = "Blade's reach",
        Active = false,
        Components = { new Polyline { Flat = false, Width = 0.08f } },
    };

    public static SceneObject Landing() => new()
    {
        Name = "Leap's end",
        Active = false,
        Components = { StepsBack.With(new GroundMark { Shape = EffectShape.Ring, Color = Calm, Radius = 0.5f, Order = 4 }) },
    };

    public static SceneObject Invitation() => new()
    {
        Name = "Invitation",
        Active = false,
        Components = { new GroundMark { Shape = EffectShape.Ring, Color = Hud.Golden, Radius = 0.85f, Add = 0.3f, Order = 4 } },
    };

    public override void Initialize()
    {
        base.Initialize();
        (_blade, _charge) = (Controller.GetModule<BladeInputModule>(), Controller.GetModule<ChargeAttackModule>());
        _retorts = Controller.GetModule<RetortModule>();
        (_restraint, _weapon) = (Controller.GetModule<Restraint>(), Controller.GetModule<PlayerMeleeWeaponCombatModule>());
    }

    protected override void EachFrame()
    {
        _arc.Active = _blade is { CanStrike: true } && Controller.Object.Get<Character>() is { IsAlive: true };
        _landing.Active = false;
        if (_arc.Active && _blade?.Target is { } target && _arc.Get<Polyline>() is { } line)
        {
            Lay(line, Controller.Object.Position, target.Object.Position, _weapon?.Reach ?? 0);
            line.Color = Calm.Fade(_restraint?.Share ?? 1);
            _landing.Position = _weapon?.StandsFor(target) ?? Controller.Object.Position;
            _landing.Active = Vector3.Distance(_landing.Position, Controller.Object.Position) > Step;
        }

        if (((_charge is { IsAiming: true } ? null : _blade?.Invited) ?? _retorts?.Invited) is not { } open)
        {
            _invitation.Active = false;
            return;
        }

        if (!_invitation.Active)
            (_invitation.Active, _since) = (true, Clock.Time);
        _invitation.Position = open.Object.Position;
        var width = float.Lerp(Wide, 1, Curve.Out.At(Math.Min((Clock.Time - _since) / Closing, 1)));
        _invitation.LocalScale = new Vector3(width * open.HitableRadius / BodySize.Common);
    }

    /// <summary>A bow on the floor, so many metres from here towards there.</summary>
    public static void Lay(Polyline arc, Vector3 here, Vector3 there, float reach)
    {
        const float degrees = 36, height = 0.06f;
        Span<Vector3> bow = stackalloc Vector3[9];
        for (var i = 0; i < bow.Length; i++)
            bow[i] = here with { Y = height }
                + Vector3.Transform(Turn.Unit((there - here) with { Y = 0 }), Turn.ByYaw(degrees * (i / (bow.Length - 1f) - 0.5f))) * reach;
        arc.Set(bow);
    }
}
