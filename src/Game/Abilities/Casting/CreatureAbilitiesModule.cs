using Quendal.Characters;
using Quendal.Data;

namespace Quendal.Abilities;

/// <summary>
/// A creature's abilities. Bosses keep one or two back: they part his health into equal shares, and after each share the next comes first, and at once.
/// </summary>
internal sealed class CreatureAbilitiesModule : BaseAbilitiesModule
{
    private readonly Queue<AbilitySlot> _keptBack = [];
    private AttributesModule? _attributesModule;

    static CreatureAbilitiesModule() => Statics.OnReset(() => OnRoused = null);

    /// <summary>Raised when somebody begins to do the next of what he had kept back.</summary>
    public static event Action<CreatureAbilitiesModule>? OnRoused;

    /// <summary>How often that has happened.</summary>
    public int TimesRoused { get; private set; }

    public void SetAbilities(List<AbilityData?> abilities, List<AbilityData> keptBack, int level)
    {
        SetAbilities(abilities, level);
        foreach (var ability in keptBack)
            if (AddSlot(ability, level) is { } slot)
                _keptBack.Enqueue(slot);
    }

    public override void Initialize()
    {
        base.Initialize();
        _attributesModule = Controller.GetModule<AttributesModule>();
    }

    protected override void EachFrame()
    {
        var share = (float)_keptBack.Count / (TimesRoused + _keptBack.Count + 1);
        if (_attributesModule is { IsAlive: true, Hits.Progress: var health } && health < share)
        {
            PutFirst(_keptBack.Dequeue());
            TimesRoused++;
            OnRoused?.Invoke(this);
        }

        base.EachFrame();
    }
}
