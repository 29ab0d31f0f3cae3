using Quendal.Characters;
using Quendal.Data;

namespace Quendal.Abilities;

/// <summary>A creature's abilities. Bosses keep one back until half of their health is gone; then it comes first, and at once.</summary>
internal sealed class CreatureAbilitiesModule : BaseAbilitiesModule
{
    private const float Wounded = 0.5f;

    private AttributesModule? _attributesModule;
    private AbilitySlot? _keptBack;

    /// <summary>From now on it also does what it had kept back.</summary>
    public event Action? OnRoused;

    public void SetAbilities(List<AbilityData?> abilities, AbilityData? wounded, int level)
    {
        SetAbilities(abilities, level);
        _keptBack = AddSlot(wounded, level);
    }

    public override void Initialize()
    {
        base.Initialize();
        _attributesModule = Controller.GetModule<AttributesModule>();
    }

    protected override void EachFrame()
    {
        if (_keptBack is { } slot && _attributesModule is { IsAlive: true, Hits.Progress: < Wounded })
        {
            _keptBack = null;
            PutFirst(slot);
            OnRoused?.Invoke();
        }

        base.EachFrame();
    }
}
