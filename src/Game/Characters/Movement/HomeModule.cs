using System.Collections;
using Quendal.Abilities;
using Quendal.Core;

namespace Quendal.Characters;

/// <summary>
/// The place where a boss has appeared belongs to him: his arena is built round it. Whoever shoots comes back to it between two blows once he has strayed, and
/// with one leap, also over water, after he has been roused. So nobody pins him to a wall, and the end of his fight takes place in the middle of the room.
/// </summary>
internal sealed class HomeModule : BaseModule
{
    /// <summary>Metres from his place at which he has strayed, and at which he is there again.</summary>
    private const float Astray = 4.5f, There = 1.5f;

    /// <summary>How long his leap takes, and how high it is.</summary>
    private const float Flight = 0.8f, Height = 1.8f;

    /// <summary>He leaps before he can begin anything.</summary>
    private const float Moment = 0.05f;

    private Vector3 _place;
    private bool _isOnWay;

    /// <summary>Others go where their enemy is.</summary>
    private bool HasPlace =>
        Controller.Object.Get<EnemyCharacter>() is { Boss: true, IsAlive: true }
        && Controller.GetModule<RangedWeaponCombatModule>() is { CanCreateProjectile: true };

    private float Away => ((Controller.Object.Position - _place) with { Y = 0 }).Length();

    public override void Initialize()
    {
        base.Initialize();
        Listen(Return, h => CreatureAbilitiesModule.OnRoused += h, h => CreatureAbilitiesModule.OnRoused -= h);
    }

    /// <summary>Goes on towards his place.</summary>
    /// <returns>Whether he had to.</returns>
    public bool TryWalk(MovementModule movement)
    {
        _isOnWay = HasPlace && Away > (_isOnWay ? There : Astray);
        if (_isOnWay)
            movement.MoveTo(_place);
        return _isOnWay;
    }

    protected override void WhenStarted() => _place = Controller.Object.Position;

    private void Return(CreatureAbilitiesModule boss)
    {
        if (boss.Controller == Controller && HasPlace && Away > There)
            Run(IE_Return());
    }

    private IEnumerator IE_Return()
    {
        yield return After.Seconds(CreatureAbilitiesModule.RousingTime - Moment);
        Controller.GetModule<DazeModule>()?.Stand(Moment + Flight);
        var (from, feet, start) = (Controller.Object.Position, Controller.Object.Get<GroundAgent>(), Clock.Time);
        feet?.Enabled = false;
        while (HasPlace && Clock.Time - start < Flight)
        {
            var share = (Clock.Time - start) / Flight;
            Controller.Object.Position = Vector3.Lerp(from, _place, Curve.Smooth.At(share)) + Vector3.UnitY * (Height * MathF.Sin(MathF.PI * share));
            yield return null;
        }

        Controller.Object.Position = _place;
        feet?.Enabled = true;
    }
}
