using System.Collections;
using Quendal.Abilities;
using Quendal.Core;
using Quendal.Dungeon;

namespace Quendal.UI;

/// <summary>One of the hero's abilities and how long it still takes to be ready.</summary>
internal sealed class AbilitySlotController : BaseController
{
    [Inject] internal PlayerAbilitiesModule? _abilitiesModule;
    [Inject] internal MapDataModule? _map;

    /// <summary>From 0.</summary>
    internal int _slot;

    internal required SpriteStorage _icons;

    private Routine? _updateCor;
    private RetortModule? _retorts;

    /// <summary>Its button was pressed in vain.</summary>
    public event Action? OnRefused;

    public ObservableProperty<Sprite?> Icon { get; } = new();

    /// <summary>The keys of two texts: what it does, and when.</summary>
    public ObservableProperty<(string What, string When)> Description { get; } = new() { Value = ("", "") };

    /// <summary>1 right after a cast, 0 when it is ready.</summary>
    public ObservableProperty<float> Progress { get; } = new();

    /// <summary>Seconds of cooldown left; 0 between fights, when it does not advance.</summary>
    public ObservableProperty<float> Cooldown { get; } = new();

    /// <summary>Whether it only waits for somebody whom it would strike.</summary>
    public ObservableProperty<bool> IsLoaded { get; } = new();

    /// <summary>Whether its button does something now: it is ready, and there is somebody for it.</summary>
    public ObservableProperty<bool> IsReady { get; } = new();

    /// <summary>Whether it would answer somebody's blow now.</summary>
    public ObservableProperty<bool> IsInvited { get; } = new();

    /// <summary>Whether it goes off by itself, too.</summary>
    public ObservableProperty<bool> GoesByItself { get; } = new();

    /// <summary>Whether the hero has such an ability, here and now.</summary>
    public ObservableProperty<bool> Showed { get; } = new();

    protected override void Initialize()
    {
        if (_abilitiesModule is not { } module || _slot >= module.Slots.Count)
            return;
        _retorts = module.Controller.GetModule<RetortModule>();
        Icon.Value = _icons.Get(module.Slots[_slot].Ability.IconID);
        UpdateCooldown();
        _updateCor = Run(FollowCooldown());
        Listen<Action<int>>(Refuse, h => module.OnRefused += h, h => module.OnRefused -= h);
    }

    protected override void Deinitialize() => _updateCor?.Stop();

    private void Refuse(int slot)
    {
        if (slot == _slot && Showed.Value)
            OnRefused?.Invoke();
    }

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
        IsReady.Value = _abilitiesModule.IsReady(_slot);
        IsLoaded.Value = IsReady.Value || _abilitiesModule.GetCooldownTime(_slot) <= 0;
        IsInvited.Value = _map is { IsTeaching: true } && _retorts is { Invited: not null } && _retorts.Suits(_abilitiesModule.Slots[_slot]);
        GoesByItself.Value = _abilitiesModule.GoByThemselves;
        var ability = _abilitiesModule.Slots[_slot].Ability;
        Description.Value = (ability.Description,
            !GoesByItself.Value ? "abilities/when_pressed" : ability.Targetable ? "abilities/after_a_step" : "abilities/while_standing");
    }
}
