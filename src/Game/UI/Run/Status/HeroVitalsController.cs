using Quendal.Characters;
using Quendal.Core;
using Quendal.Data;

namespace Quendal.UI;

/// <summary>The hero's health, armour and holy shield, for the screen's edge.</summary>
internal sealed class HeroVitalsController : BaseController
{
    [Inject(DIConstants.Player)] internal AttributesModule? _attributesModule;
    [Inject(DIConstants.Player)] internal ArmorModule? _armorModule;
    [Inject(DIConstants.Player)] internal HolyShieldModule? _holyShieldModule;

    public ObservableProperty<Vital> Health { get; } = new();

    public ObservableProperty<Vital> Armor { get; } = new();

    public ObservableProperty<Vital> HolyShield { get; } = new();

    protected override void Initialize()
    {
        Follow(_attributesModule?.Hits, Health);
        Follow(_armorModule?.Hits, Armor);
        Follow(_holyShieldModule?.Hits, HolyShield);
    }

    private void Follow(Trait? trait, ObservableProperty<Vital> shown)
    {
        if (trait is null)
            return;
        Listen(Show, h => trait.OnValueChanged += h, h => trait.OnValueChanged -= h);
        Listen(Show, h => trait.OnMaxValueChanged += h, h => trait.OnMaxValueChanged -= h);
        Show(trait, default);

        void Show(Trait changed, TraitValueChangeEventArgs args) =>
            shown.Value = new Vital(changed.Value, changed.MaxValue, shown == Health ? _attributesModule!.Cracked : 0);
    }
}

/// <summary>A value and its maximum, and the share that is missing from that.</summary>
internal readonly record struct Vital(float Value, float Max, float Cracked = 0)
{
    /// <summary>0 to 1; 0 when the maximum is 0.</summary>
    public float Share => Max > 0 ? Value / Max : 0;

    /// <summary>The next whole number as a text, as in the town; whoever is alive has at least 1.</summary>
    public static string Whole(float value) => TextFormat.Number(value > 0 ? Math.Max(MathF.Ceiling(value - 0.01f), 1) : 0, 0);
}
