using System.Collections;
using Quendal.Characters;
using Quendal.Core;

namespace Quendal.Abilities;

/// <summary>
/// Whoever leads a room and shoots has his weak moment, too: when so many of his volleys have struck nobody, he sees stars. Else the hero would only run.
/// </summary>
internal sealed class WastedShotsModule : BaseModule
{
    private const int Most = 2;

    /// <summary>Seconds after which a volley that should have arrived is seen to have missed.</summary>
    private const float Margin = 0.2f;

    [Inject] internal PlayerCharacter? _hero;

    private RangedWeaponCombatModule? _weapon;
    private int _wasted;
    private float _struckAt;

    public override void Initialize()
    {
        base.Initialize();
        if (Controller.Object.Get<EnemyCharacter>() is not { Quality: CreatureQuality.Elite })
            return;
        _weapon = Controller.GetModule<RangedWeaponCombatModule>();
        Listen(_weapon, HandleVolley, (it, h) => it.OnAttack += h, (it, h) => it.OnAttack -= h);
        Listen(_hero?.Controller.GetModule<HitableModule>(), HandleHit, (it, h) => it.OnAnyHit += h, (it, h) => it.OnAnyHit -= h);
    }

    private void HandleHit(Hit hit)
    {
        if (hit.hitter == _weapon)
            _struckAt = Clock.Time;
    }

    private void HandleVolley()
    {
        if (Controller.Object.Get<EnemyCharacter>() is { LeadsTheRoom: true })
            Run(IE_Follow());
    }

    private IEnumerator IE_Follow()
    {
        var start = Clock.Time;
        yield return After.Seconds(_weapon!.SecondsTo(_hero?.Object.Position ?? Controller.Object.Position) + Margin);
        if (_struckAt >= start || Controller.GetModule<DazeModule>() is not { IsDazed: false } daze || ++_wasted < Most)
            yield break;
        _wasted = 0;
        daze.Stumble(DazeModule.LongSeconds);
    }
}
