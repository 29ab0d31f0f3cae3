using System.Collections;
using Quendal.Abilities;
using Quendal.Core;

namespace Quendal.UI;

/// <summary>One of the hero's abilities and how long it still takes to be ready.</summary>
internal sealed class AbilitySlotController : BaseController
{
    [Inject] internal PlayerAbilitiesModule? _abilitiesModule;

    /// <summary>From 0.</summary>
    internal int _slot;

    internal required SpriteStorage _icons;

    private Routine? _updateCor;

    public ObservableProperty<Sprite?> Icon { get; } = new();

    /// <summary>The key of a text.</summary>
    public ObservableProperty<string> Description { get; } = new() { Value = "" };

    /// <summary>1 right after a cast, 0 when it is ready.</summary>
    public ObservableProperty<float> Progress { get; } = new();

    /// <summary>Seconds of cooldown left; 0 between fights, when it does not advance.</summary>
    public ObservableProperty<float> Cooldown { get; } = new();

    /// <summary>It is ready, and the player has to be told that it waits for a step.</summary>
    public ObservableProperty<bool> AwaitsStep { get; } = new();

    /// <summary>Whether the hero has such an ability, here and now.</summary>
    public ObservableProperty<bool> Showed { get; } = new();

    protected override void Initialize()
    {
        if (_abilitiesModule is not { } module || _slot >= module.Slots.Count)
            return;
        var ability = module.Slots[_slot].Ability;
        (Icon.Value, Description.Value) = (_icons.Get(ability.IconID), ability.Description);
        UpdateCooldown();
        _updateCor = Run(FollowCooldown());
    }

    protected override void Deinitialize() => _updateCor?.Stop();

    private IEnumerator FollowCooldown()
    {
        while (true)
        {
            yield return null;
            UpdateCooldown();
        }
    }

    private void UpdateCooldown()
    {
        Showed.Value = !_abilitiesModule!.AreResting;
        Cooldown.Value = _abilitiesModule.IsInFight ? _abilitiesModule.GetCooldownTime(_slot) : 0;
        Progress.Value = _abilitiesModule.GetCooldownProgress(_slot);
        AwaitsStep.Value = _abilitiesModule.IsInFight && _abilitiesModule.AwaitsStep == _slot;
    }
}
