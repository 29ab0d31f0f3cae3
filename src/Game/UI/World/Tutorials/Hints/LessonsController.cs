using Quendal.Characters;
using Quendal.Core;
using Quendal.Dungeon;
using Quendal.Meta;

namespace Quendal.UI;

/// <summary>
/// Teaches how to fight and how doors open, one thing at a time, in whatever run a player first meets them. A lesson goes once he does what it tells, and the
/// charged shot's comes early to whoever tries the button. What his sparks are for he is told once he has seen them all.
/// </summary>
internal sealed class LessonsController : BaseController
{
    /// <summary>Real seconds that a lesson can be read, whatever he does meanwhile.</summary>
    private const float ReadingTime = 5, ChargeReadingTime = 8;

    /// <summary>Seconds of walking that are no accident.</summary>
    private const float Walk = 0.5f;

    [Inject] internal HintService? _hintService;
    [Inject] internal MapDataModule? _map;
    [Inject] internal PlayerCharacter? _hero;

    private HintKeys _shown;
    private float _walked;
    private bool _hasStruck, _hasCharged, _triesToCharge, _hasSeenSparks;

    private static HintView? View => Workflow.Instance.ViewLocator.Get<HintView>();

    /// <summary>Another hint still waits for the player to close it, perhaps since before the curtain.</summary>
    private static bool IsBusy => View is { IsShowed: true, _controller.Duration: <= 0 };

    protected override void Initialize()
    {
        // the Long Night has no doors, and no quiet moment to read in
        if (_map is { CurrentDungeon.Survivor: true })
            return;
        Listen(TeachFighting, h => MapEventsModule.OnRoomPrepared += h, h => MapEventsModule.OnRoomPrepared -= h);
        Listen(TeachDoors, h => MapEventsModule.OnRoomCleared += h, h => MapEventsModule.OnRoomCleared -= h);
        Listen((HintData hint) => Begin(hint), h => _hintService?.OnShow += h, h => _hintService?.OnShow -= h);
        var hero = _hero?.Controller;
        Listen(hero?.GetModule<ChargeAttackModule>(), TryToCharge, (it, h) => it.OnChargingStopped += h, (it, h) => it.OnChargingStopped -= h);
        Listen(hero?.GetModule<SparksModule>()?.Lit, CountSparks, (it, h) => it.OnValueChanged += h, (it, h) => it.OnValueChanged -= h);
        Listen(hero?.GetBow(), Strike, (it, h) => it.OnAttack += h, (it, h) => it.OnAttack -= h);
        Listen(hero?.GetModule<PlayerMeleeWeaponCombatModule>(), Strike, (it, h) => it.OnAttack += h, (it, h) => it.OnAttack -= h);
        Listen(hero?.GetModule<PlayerChargeRangedWeaponCombatModule>(), Charge, (it, h) => it.OnAttack += h, (it, h) => it.OnAttack -= h);
    }

    protected override void EachFrame()
    {
        if (_shown == HintKeys.Steering && _hero?.Controller?.GetModule<MovementModule>() is { InMovement: true })
            _walked += Clock.Delta;
        if (View is not { } view)
            return;
        if (!view.IsShowed)
        {
            _shown = HintKeys.None;
            if (_triesToCharge)
            {
                _triesToCharge = false;
                Teach(HintType.Charge);
            }
            else if (_hasSeenSparks && HasLearnt(HintType.Charge))
            {
                _hasSeenSparks = false;
                Teach(HintType.Sparks);
            }
        }
        else if ((_shown == HintKeys.Steering && _walked > Walk && _hasStruck && view.SeenFor > ReadingTime)
            || (_shown == HintKeys.Charge && _hasCharged && view.SeenFor > ChargeReadingTime))
        {
            view.Close();
        }
    }

    private void Begin(HintData hint) => (_shown, _walked, _hasStruck, _hasCharged) = (hint.Keys, 0, false, false);

    private void TryToCharge() => _triesToCharge = true;

    private void CountSparks(int lit) => _hasSeenSparks |= lit == SparksModule.Most;

    private void Strike() => _hasStruck = true;

    private void Charge() => _hasCharged = true;

    private void TeachFighting() =>
        Teach(HasLearnt(HintType.MovementAndAttack) ? HintType.Charge : HintType.MovementAndAttack);

    private bool HasLearnt(HintType lesson) => _hintService?.VisitedHints.Contains((int)lesson) == true;

    private void TeachDoors() => Teach(HintType.Doors);

    private void Teach(HintType lesson)
    {
        if (!IsBusy)
            _hintService?.Show(lesson);
    }
}
