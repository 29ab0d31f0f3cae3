using Quendal.Characters;
using Quendal.Core;

namespace Quendal.Content;

/// <summary>A quiet line on the floor shows where a charged shot will go. It is filled as he charges: once it shines all the way, the shot is ready.</summary>
internal sealed class ChargeLine : BaseModule
{
    /// <summary>A short press shows nothing.</summary>
    private const float From = 0.15f;

    /// <summary>The ring around his feet ends there.</summary>
    private const float Ring = 1;

    internal required Polyline _line, _filling;

    private ChargeAttackModule? _charge;
    private ChargeAimModule? _aim;
    private PlayerChargeRangedWeaponCombatModule? _bow;

    public override void Initialize()
    {
        base.Initialize();
        _charge = Controller.GetModule<ChargeAttackModule>();
        _aim = Controller.GetModule<ChargeAimModule>();
        _bow = Controller.GetModule<PlayerChargeRangedWeaponCombatModule>();
    }

    protected override void EachFrame()
    {
        var charge = _charge?.Progress.Value ?? 0;
        _filling.On = _line.On = charge > From && _aim?.Goal is not null && _bow is not { Blinded: true };
        if (!_line.On)
            return;
        var feet = Controller.Object.Position;
        var ahead = Turn.Unit((_aim!.Goal!.Position - feet) with { Y = 0 });
        var muzzle = feet + Vector3.UnitY;
        var isStopped = Physics.Ray(muzzle, ahead, ChargeAimModule.Near, GameLayers.Walls, out var wall);
        var end = Math.Max(Ring, isStopped ? Vector3.Distance(muzzle, wall.Point) : ChargeAimModule.Near);
        _line.Set([feet + ahead * Ring, feet + ahead * end]);
        _filling.Set([feet + ahead * Ring, feet + ahead * float.Lerp(Ring, end, charge)]);
    }
}
