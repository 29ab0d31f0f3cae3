using System.Collections;
using Quendal.Abilities;
using Quendal.Core;

namespace Quendal.Characters;

/// <summary>
/// The Steward and the Last Lamp have a place of their own, round which their arenas are built: there they appear, and there their rounds end. They leap back
/// to it, also over water, once they have lingered elsewhere, and each time that they have been roused. So nobody pins them to a wall, and the end of a fight
/// takes place in the middle of the room.
/// </summary>
internal sealed class HomeModule : BaseModule
{
    /// <summary>Metres from his place at which he has strayed, at which he is there, and the seconds on one spot after which he goes back.</summary>
    private const float Astray = 4, There = 1.5f, Patience = 5;

    /// <summary>How long his leap takes, and how high it is.</summary>
    private const float Flight = 0.8f, Height = 1.8f;

    /// <summary>After he was roused he leaps so many seconds before he could begin anything.</summary>
    private const float Moment = 0.05f;

    private Vector3 _place;
    private Routine? _return;
    private MovementModule? _feet;
    private DazeModule? _daze;
    private CreatureAbilitiesModule? _abilities;

    /// <summary>Others go where their enemy is.</summary>
    private bool HasPlace => Controller.Object.Get<EnemyCharacter>() is { Boss: true, IsAlive: true }
        && _abilities?.Slots.Exists(static slot => slot.Ability is ChargeAbility { MakesRounds: true }) == true;

    private float Away => ((Controller.Object.Position - _place) with { Y = 0 }).Length();

    public override void Initialize()
    {
        base.Initialize();
        (_feet, _daze) = (Controller.GetModule<MovementModule>(), Controller.GetModule<DazeModule>());
        _abilities = Controller.GetModule<CreatureAbilitiesModule>();
        Listen(HandleRoused, h => CreatureAbilitiesModule.OnRoused += h, h => CreatureAbilitiesModule.OnRoused -= h);
    }

    protected override void WhenStarted() => _place = Controller.Object.Position;

    protected override void EachFrame()
    {
        if (_feet?.StaysFor > Patience && Away > Astray && _daze is { IsDazed: false, SeesStars: false } && _abilities is { IsBusy: false } && HasPlace)
            Return(after: 0);
    }

    private void HandleRoused(CreatureAbilitiesModule boss)
    {
        if (boss == _abilities && HasPlace && Away > There)
            Return(CreatureAbilitiesModule.RousingTime - Moment);
    }

    private void Return(float after)
    {
        if (_return is not { IsRunning: true })
            _return = Run(IE_Return(after));
    }

    private IEnumerator IE_Return(float after)
    {
        if (after > 0)
            yield return After.Seconds(after);
        _daze?.Stand(Moment + Flight);
        var (from, agent, start) = (Controller.Object.Position, Controller.Object.Get<GroundAgent>(), Clock.Time);
        agent?.Enabled = false;
        while (HasPlace && Clock.Time - start < Flight)
        {
            var share = (Clock.Time - start) / Flight;
            Controller.Object.Position = Vector3.Lerp(from, _place, Curve.Smooth.At(share)) + Vector3.UnitY * (Height * MathF.Sin(MathF.PI * share));
            yield return null;
        }

        Controller.Object.Position = _place;
        agent?.Enabled = true;
    }
}
