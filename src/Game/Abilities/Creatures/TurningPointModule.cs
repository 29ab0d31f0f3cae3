using Quendal.Characters;
using Quendal.Core;

namespace Quendal.Abilities;

/// <summary>
/// No blow carries a boss past the beginning of a part of his fight: it ends at the mark, and what is left of it lights all of the hero's sparks. Light is
/// around him from then on, and nothing hurts him, until he has shown with what that part begins, or sees stars (<see cref="CreatureAbilitiesModule.Mark"/>).
/// </summary>
internal sealed class TurningPointModule : BaseModule
{
    /// <summary>Seconds from one answer to the blows of a wrapped boss to the next: under steady fire each would cover the last one.</summary>
    private const float Rest = 1.2f;

    private AttributesModule? _life;
    private CreatureAbilitiesModule? _abilities;
    private float _answersFrom;

    /// <summary>He was struck, and the light has taken the blow.</summary>
    public event Action? OnHeld;

    public bool IsWrapped => _abilities is { IsTurning: true };

    public override void Initialize()
    {
        base.Initialize();
        (_life, _abilities) = (Controller.GetModule<AttributesModule>(), Controller.GetModule<CreatureAbilitiesModule>());
        Listen(Controller.GetModule<HitableModule>(), Answer, (it, h) => it.OnHeld += h, (it, h) => it.OnHeld -= h);
    }

    private void Answer(Hit blow)
    {
        if (_life!.Exposed > 0 && (blow.hitter as IOwnable)?.Owner is PlayerCharacter hero)
            hero.Controller.GetModule<SparksModule>()?.LightAll();
        if (Clock.Time < _answersFrom)
            return;
        _answersFrom = Clock.Time + Rest;
        OnHeld?.Invoke();
    }
}
