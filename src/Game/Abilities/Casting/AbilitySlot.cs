namespace Quendal.Abilities;

/// <summary>One ability with its cooldown.</summary>
internal sealed class AbilitySlot
{
    public float ElapsedTimeFromLastCast { get; set; }
    public required BaseAbility Ability { get; init; }

    /// <summary>The slot's index in its module.</summary>
    public int ID { get; init; }

    public bool InCastingState { get; private set; }

    /// <summary>Seconds for which it could have been cast; negative before that.</summary>
    public float ReadyFor => ElapsedTimeFromLastCast - Ability.Cooldown;

    public float GetCooldownTime() => Math.Max(0, -ReadyFor);

    /// <param name="retort">Null unless the player answers somebody's blow with it.</param>
    public void Cast(RetortModule? retort = null)
    {
        (InCastingState, Ability.Retort) = (true, retort);
        Ability.Cast(CastFinished);
    }

    public void StopCast()
    {
        Ability.StopCasting();
        CastFinished();
    }

    public void CastFinished()
    {
        InCastingState = false;
        ElapsedTimeFromLastCast = Ability.Retort is null ? 0 : RetortModule.Spared * Ability.Cooldown;
    }
}
