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

    /// <param name="isAsked">The player has asked for it.</param>
    /// <param name="retort">Null unless he answers somebody's blow with it.</param>
    public void Cast(bool isAsked = false, RetortModule? retort = null)
    {
        (InCastingState, Ability.IsAsked, Ability.Retort) = (true, isAsked, retort);
        if (!isAsked)
            Ability.Meant = null;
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
