using System.Collections;
using Quendal.Abilities;
using Quendal.Core;

namespace Quendal.Characters;

/// <summary>
/// Whoever is too far away for the hero to strike him runs, and is seen to run, until he can: nobody waits for a fight to come to him. One who rushes runs on
/// until he can strike himself.
/// </summary>
internal sealed class HurryModule : BaseModule
{
    /// <summary>Seconds after which it has run enough: some find no way to him.</summary>
    private const float Longest = 3;

    /// <summary>Metres between its skin and the hero at which a rush is over.</summary>
    private const float Arm = 1.2f;

    /// <summary>Seen behind it while it runs.</summary>
    internal required SceneObject _dust;

    private BonusesModule? _bonuses;
    private MovementModule? _feet;
    private HitableModule? _body;
    private Routine? _run;
    private float? _near;

    public HurryModule() => Hear(End, (AttributesModule it, Action h) => it.OnDeath += h, (it, h) => it.OnDeath -= h);

    public override void Initialize()
    {
        base.Initialize();
        (_bonuses, _feet, _body) = (Controller.GetModule<BonusesModule>(), Controller.GetModule<MovementModule>(), Controller.GetModule<HitableModule>());
    }

    public bool IsHurrying { get; private set; }

    /// <summary>Straight at the hero, past all others.</summary>
    public bool IsRushing { get; private set; }

    /// <param name="faster">0.5 for half as fast again.</param>
    /// <param name="near">So many metres from the hero it has run enough; null for where he can strike it, or in a rush it him.</param>
    public void Begin(float faster, bool isRush = false, float? near = null)
    {
        End();
        (IsRushing, _near) = (isRush, near);
        if (!IsFar())
        {
            IsRushing = false;
            return;
        }

        _bonuses?.AddMod(nameof(HurryModule), BonusType.MovementSpeed, faster, adventureOnly: true);
        IsHurrying = true;
        _run = Run(Hurry());
    }

    private IEnumerator Hurry()
    {
        for (var ran = 0f; ran < Longest && IsFar(); ran += _dust.Active ? Clock.Delta : 0)
        {
            _dust.Active = _feet is { InMovement: true };
            yield return null;
        }

        End();
    }

    private void End()
    {
        _run?.Stop();
        (IsHurrying, IsRushing) = (false, false);
        _dust.Active = false;
        _bonuses?.RemoveMod(nameof(HurryModule));
    }

    private bool IsFar() => World.First<PlayerCharacter>() is { } hero && hero.Controller.GetModule<BaseEnemyModule>() is { } eyes
        && Vector3.Distance(Controller.Object.Position, hero.Object.Position) > (_near ?? (IsRushing ? Arm + (_body?.HitableRadius ?? 0) : eyes.Reach));
}
