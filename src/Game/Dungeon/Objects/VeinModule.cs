using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Core;
using Quendal.Data;
using Quendal.Meta;

namespace Quendal.Dungeon;

/// <summary>
/// Ore or wood for whoever has learnt to gather it; everybody else is told what he lacks. How much it gives grows with the hero's profession.
/// </summary>
internal sealed class VeinModule : BaseModule
{
    /// <summary>Metres within which whoever stops has come for it.</summary>
    private const float Reach = 1.8f;

    internal required LootModule _lootModule;
    internal required MapObjectHitableModule _hitableModule;
    internal required int _perk;
    internal required BonusType _profession;

    /// <summary>The hero who gathers it without having learnt it in the guild; 0 for none.</summary>
    internal int _knownTo;

    /// <summary>The key of the message, the name of its parameter, and the key of the parameter's text.</summary>
    internal required string _missingPerkLocKey, _missingPerkLocParamKey, _missingPerkLocParamValue;

    private bool _isGathered;

    /// <summary>The hero, while he is near and has not yet been told what he lacks.</summary>
    private SceneObject? _stranger;
    private Standstill _standstill;

    static VeinModule() => Statics.OnReset(() => OnGathered = null);

    public static event Action<VeinModule>? OnGathered;

    public Action? Gathered { get; set; }

    public LootModule LootModule => _lootModule;

    private bool IsLearnt =>
        (_knownTo > 0 && DIContainer.Get<HeroService>()?.SelectedHeroID == _knownTo)
        || DIContainer.Get<PlayerPerksService>()?.GetPerkByID(_perk) is { CurrentLevel.Value: >= 0 };

    private static bool IsQuiet =>
        Workflow.Instance.DIContainer.Get<WindowManager>() is not { FocusedWindow: not null }
        && !World.All<EnemyCharacter>().Exists(creature => creature.IsAlive);

    /// <summary>Called when the hero comes near. He is told what he has not learnt only if he stops here, and neither in a fight nor beside a window.</summary>
    public void Approach()
    {
        if (IsLearnt)
            TryGather();
        else
            _stranger = World.ByTag(Tags.Player);
    }

    public void TryGather()
    {
        if (IsLearnt)
        {
            MeasureLoot();
            _hitableModule.CanNotBeHitted = false;
            return;
        }

        var name = new Dictionary<string, string> { [$"{{{_missingPerkLocParamKey}}}"] = Localization.Get(_missingPerkLocParamValue) };
        Workflow.Instance.ControllerLocator.Get<InfoMessageController>()?.ShowMessage(Localization.Get(_missingPerkLocKey, name));
    }

    public void StopGather()
    {
        _stranger = null;
        _hitableModule.CanNotBeHitted = true;
    }

    public void Gather()
    {
        if (_isGathered)
            return;
        _isGathered = true;
        MeasureLoot();
        _lootModule.DropLoot();
        Gathered?.Invoke();
        OnGathered?.Invoke(this);
    }

    protected override void EachFrame()
    {
        if (_stranger.OrNull() is not { Position: var place } || !_standstill.Follow(place) || Vector3.Distance(place, Object.Position) > Reach || !IsQuiet)
            return;
        _stranger = null;
        TryGather();
    }

    private void MeasureLoot()
    {
        _lootModule.UseLerp = true;
        _lootModule.LerpValue = DIContainer.Get<BonusesModule>(DIConstants.Player)?.GetBonusValue(_profession) ?? 0;
    }
}
