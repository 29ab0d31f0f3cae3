using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Core;

namespace Quendal.UI;

/// <summary>The hero's corruption bar. A full meter is emptied at once, but the bar stays full for a moment so that the player sees it.</summary>
internal sealed class CurseBarController : BaseController
{
    /// <summary>The smallest meter; a bonus makes it larger.</summary>
    private const float Full = 100;

    private const float FullShownFor = 0.75f, ChangesIgnoredFor = 0.5f;

    [Inject] internal CurseModule? _curseModule;

    private bool _waitingOnFull;
    private double _startWaiting;

    /// <summary>A whole number.</summary>
    public ObservableProperty<float> Value { get; } = new();

    public ObservableProperty<float> MaxValue { get; } = new();

    /// <summary>0 to 1.</summary>
    public ObservableProperty<float> Progress { get; } = new();

    public Action? RefreshCommand { get; private set; }

    /// <summary>Set it before the corruption changes to say that the next rise is a price.</summary>
    public bool HandleBuyForCorruption { get; set; }

    /// <summary>Set it before the corruption changes to say that it is being cleansed.</summary>
    public bool HandleCleanseCorruption { get; set; }

    /// <summary>Ignores the incoming corruption's effect: the next change is shown without one.</summary>
    public bool IgnoreIncommingCorruptionEffect { get; set; }

    protected override void Initialize()
    {
        RefreshCommand = UpdateBar;
        if (_curseModule is not { } module)
            return;
        Listen(Corruption_OnValueChanged, h => module.Corruption.OnValueChanged += h, h => module.Corruption.OnValueChanged -= h);
        Listen(Corruption_OnMaxValueChanged, h => module.Corruption.OnMaxValueChanged += h, h => module.Corruption.OnMaxValueChanged -= h);
    }

    private void Corruption_OnValueChanged(Trait corruption, TraitValueChangeEventArgs args) => UpdateBar();

    private void Corruption_OnMaxValueChanged(Trait corruption, TraitValueChangeEventArgs args) => UpdateBar();

    private void UpdateBar()
    {
        if (_curseModule is not { Corruption: var corruption })
            return;
        if (_waitingOnFull)
        {
            if (Clock.RealTime - _startWaiting >= ChangesIgnoredFor)
                ShowCorruption(corruption);
            return;
        }

        if (Value.Value < Full || (int)corruption.Value >= Full)
        {
            ShowCorruption(corruption);
            return;
        }

        (_waitingOnFull, _startWaiting) = (true, Clock.RealTime);
        (IgnoreIncommingCorruptionEffect, HandleBuyForCorruption) = (true, false);
        CallLater(FullShownFor, () => ShowCorruption(corruption));
    }

    /// <summary>The flags are reset last: the view reads them while the values change.</summary>
    private void ShowCorruption(Trait corruption)
    {
        var (value, max) = ((int)corruption.Value, (int)corruption.MaxValue);
        IgnoreIncommingCorruptionEffect |= value == 0;
        Value.Value = Math.Clamp(value, 0, max);
        MaxValue.Value = max;
        Progress.Value = corruption.Progress;
        HandleBuyForCorruption = HandleCleanseCorruption = IgnoreIncommingCorruptionEffect = _waitingOnFull = false;
    }
}
