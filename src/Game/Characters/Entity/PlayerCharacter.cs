using Quendal.Abilities;
using Quendal.Dungeon;

namespace Quendal.Characters;

/// <summary>The hero of the run.</summary>
internal sealed class PlayerCharacter : Character
{
    private CurseModule? _curseModule;

    public CurseModule? CurseModule => _curseModule ??= Controller.GetModule<CurseModule>();

    /// <summary>He has touched the door from beside it, perhaps, and goes in as long as the screen is still bright.</summary>
    protected override void LeaveRoom(EndPortal exit)
    {
        base.LeaveRoom(exit);
        Controller.GetModule<NavMeshCharacterMovement>()?.Leave(exit.Object.Position);
    }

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
