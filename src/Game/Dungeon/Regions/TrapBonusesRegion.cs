using Quendal.Abilities;
using Quendal.Characters;

namespace Quendal.Dungeon;

/// <summary>Changes the bonuses of whoever is in it, as tar slows. The bonuses for staying run out one stay interval after he has left.</summary>
internal sealed class TrapBonusesRegion : BaseRegion<Character>
{
    /// <summary>Seconds by which each outlasts the next: renewals come a step of physics late, and he must not get free between them.</summary>
    private const float Overlap = 0.05f;

    private Dictionary<BonusType, float> _enterMods = [];
    private Dictionary<BonusType, float> _stayMods = [];

    public bool ApplyEnterEffect { get; init; }

    public BonusDataWithDuration EffectOnEnter { get; init; } = new("", [], 0);

    public BonusData EffectOnStay { get; init; } = new("", []);

    protected override void WhenStarted()
    {
        _enterMods = EffectOnEnter.Bonuses.ToDictionary(bonus => bonus.Type, bonus => bonus.Value);
        _stayMods = EffectOnStay.Bonuses.ToDictionary(bonus => bonus.Type, bonus => bonus.Value);
    }

    protected override void OnEnter(Character visitor)
    {
        if (ApplyEnterEffect)
            Apply(visitor, EffectOnEnter.ID, _enterMods, EffectOnEnter.Duration);
    }

    protected override void OnExit(Character visitor) { }

    protected override void OnStay(Character visitor) => Apply(visitor, EffectOnStay.ID, _stayMods, _detectStayStateInterval + Overlap);

    private static void Apply(Character visitor, string id, Dictionary<BonusType, float> mods, float duration) =>
        visitor.Controller.GetModule<BonusesModule>()?.AddMod(id, mods, duration, cleansable: true, adventureOnly: true);

    internal sealed record BonusEntryData(BonusType Type, float Value);

    /// <param name="Bonuses">Each type at most once.</param>
    internal record BonusData(string ID, List<BonusEntryData> Bonuses);

    internal sealed record BonusDataWithDuration(string ID, List<BonusEntryData> Bonuses, float Duration) : BonusData(ID, Bonuses);
}
