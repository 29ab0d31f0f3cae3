namespace Quendal.Abilities;

/// <summary>Puts a shield before every creature that is not a boss.</summary>
internal sealed class ReinforcementEnemiesCurse : BaseCurse
{
    static ReinforcementEnemiesCurse() => Statics.OnReset(() => (IsActive, HPMultiplier, OnActivated) = (false, 0, null));

    public static event Action? OnActivated;

    public static bool IsActive { get; private set; }

    /// <summary>The shield's strength as a share of the creature's health.</summary>
    public static float HPMultiplier { get; private set; }

    public float Value { get; set; }

    public override void Activate()
    {
        (IsActive, HPMultiplier) = (true, Value);
        OnActivated?.Invoke();
    }

    /// <summary>Shields already given stay.</summary>
    public override void Deactivate() => IsActive = false;
}
