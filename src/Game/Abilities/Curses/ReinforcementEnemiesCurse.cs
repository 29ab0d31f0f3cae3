using Quendal.Core;

namespace Quendal.Abilities;

/// <summary>Puts a shield before every creature that is not a boss.</summary>
internal sealed class ReinforcementEnemiesCurse : BaseCurse
{
    private static readonly Listeners<Action> ActivatedListeners = new();

    static ReinforcementEnemiesCurse() => Statics.OnReset(() =>
    {
        (IsActive, HPMultiplier) = (false, 0);
        ActivatedListeners.Clear();
    });

    public static event Action? OnActivated
    {
        add => ActivatedListeners.Add(value);
        remove => ActivatedListeners.Remove(value);
    }

    public static bool IsActive { get; private set; }

    /// <summary>The shield's strength as a share of the creature's health.</summary>
    public static float HPMultiplier { get; private set; }

    public float Value { get; set; }

    public override void Activate()
    {
        (IsActive, HPMultiplier) = (true, Value);
        foreach (var listener in ActivatedListeners.Now)
            listener();
    }

    /// <summary>Shields already given stay.</summary>
    public override void Deactivate() => IsActive = false;
}
