using Quendal.Abilities;

namespace Quendal.Characters;

/// <summary>The hero of the run.</summary>
internal sealed class PlayerCharacter : Character
{
    private CurseModule? _curseModule;

    public CurseModule? CurseModule => _curseModule ??= Controller.GetModule<CurseModule>();

    protected override void HandleCorruptionFromHit(Hit hit)
    {
        if (hit.corruption <= 0 || CurseModule is not { } curses || !curses.CanAddCurruption())
            return;
        var amount = hit.corruption;
        if (_bonusesModule is { } bonuses)
            amount = MathF.Ceiling(amount * Math.Max(0, 1 - bonuses.GetBonusValue(BonusType.CorruptedDamageReduction)));
        curses.Corruption.Value += amount;
    }
}
