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
    private BossStarsModule? _stars;
    private CreatureAbilitiesModule? _abilities;

    /// <summary>He is in the air.</summary>
    public bool IsReturning => _return is { IsRunning: true };

    /// <summary>Where he is as soon as he has been roused; null for whoever stays where he is.</summary>
    public Vector3? Goal => HasPlace && Away > There ? _place : null;

    /// <summary>Others go where their enemy is.</summary>
    public bool HasPlace => IsFighting && _abilities?.Slots.Exists(static slot => slot.Ability is ChargeAbility { MakesRounds: true }) == true;

    private bool IsFighting => Controller.Object.Get<EnemyCharacter>() is { Boss: true, IsAlive: true };

    private float Away => ((Controller.Object.Position - _place) with { Y = 0 }).Length();

    public override void Initialize()
    {
        base.Initialize();
        (_feet, _daze, _stars) = (Controller.GetModule<MovementModule>(), Controller.GetModule<DazeModule>(), Controller.GetModule<BossStarsModule>());
        _abilities = Controller.GetModule<CreatureAbilitiesModule>();
        if (_abilities is { KeepsBack: true })
            Listen(HandleRoused, h => CreatureAbilitiesModule.OnRoused += h, h => CreatureAbilitiesModule.OnRoused -= h);
    }

    /// <summary>For what needs the whole room. He comes down beside a hero who stands there, and a step nearer to one who would not reach him.</summary>
    public void GoHome()
    {
        const float inside = 0.8f;
        if (!IsFighting || Away <= There || World.First<PlayerCharacter>() is not { } hero)
            return;
        var way = (hero.Object.Position - _place) with { Y = 0 };
        var missing = way.Length() + inside - (hero.Controller.GetModule<BaseEnemyModule>()?.Reach ?? float.PositiveInfinity);
        var place = _place + Turn.Unit(way) * Math.Clamp(missing, 0, There);
        Return(after: 0, Berth.Beside(hero, Controller.Object.Get<Character>()!, place));
    }

    protected override void WhenStarted() => _place = Controller.Object.Position;

    protected override void EachFrame()
    {
        if (_feet?.StaysFor > Patience && HasPlace && Away > Astray && _daze is { IsDazed: false } && _stars is { SeesStars: false }
            && _abilities is { IsBusy: false })
            Return(after: 0, _place);
    }

    private void HandleRoused(CreatureAbilitiesModule boss)
    {
        if (boss == _abilities && Goal is { } place)
            Return(CreatureAbilitiesModule.RousingTime - Moment, place);
    }

    private void Return(float after, Vector3 to)
    {
        if (!IsReturning)
            _return = Run(IE_Return(after, to));
    }

    private IEnumerator IE_Return(float after, Vector3 to)
    {
        if (after > 0)
            yield return After.Seconds(after);
        if (_stars is { SeesStars: true })
            yield break;
        _daze?.Stand(Moment + Flight);
        var (from, agent, start) = (Controller.Object.Position, Controller.Object.Get<GroundAgent>(), Clock.Time);
        agent?.Enabled = false;
        while (IsFighting && Clock.Time - start < Flight)
        {
            var share = (Clock.Time - start) / Flight;
            Controller.Object.Position = Vector3.Lerp(from, to, Curve.Smooth.At(share)) + Vector3.UnitY * (Height * MathF.Sin(MathF.PI * share));
            yield return null;
        }

        Controller.Object.Position = to;
        agent?.Enabled = true;
    }
}
