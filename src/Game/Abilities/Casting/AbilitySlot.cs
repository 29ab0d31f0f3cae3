namespace Quendal.Abilities;

/// <summary>One ability with its cooldown.</summary>
internal sealed class AbilitySlot
{
    public float ElapsedTimeFromLastCast { get; set; }
    public required BaseAbility Ability { get; init; }

    /// <summary>The slot's index in its module.</summary>
    public int ID { get; init; }

    public bool InCastingState { get; private set; }

    public float GetCooldownTime() => Math.Max(0, Ability.Cooldown - ElapsedTimeFromLastCast);

    public void Cast()
    {
        InCastingState = true;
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
        ElapsedTimeFromLastCast = 0;
    }
}
