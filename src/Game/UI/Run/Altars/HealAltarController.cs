using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Core;
using Quendal.Data;
using Quendal.Meta;

namespace Quendal.UI;

/// <summary>Sells health for corruption, as long as the hero is hurt and can take more corruption.</summary>
internal sealed class HealAltarController : BaseController
{
    /// <summary>A share of the hero's full health.</summary>
    internal float _healPercent = 0.2f;

    internal int _corruptionPrice = 20;

    /// <summary>Whether the player may have meant something else: the window comes up where he clicks to walk.</summary>
    internal Func<bool>? _isHasty;

    [Inject] internal HealModule? _healModule;
    [Inject] internal CurseModule? _curseModule;
    [Inject(DIConstants.Player)] internal AttributesModule? _attributesModule;
    [Inject] internal HintService? _hintService;
    [Inject] internal WindowManager? _windowManager;
    [Controller] internal InfoMessageController? _infoMessage;
    [Controller] internal CurseBarController? _curseBar;

    /// <summary>Below this share of what a heal gives nobody is asked to buy one more, though he may.</summary>
    private const float Worthwhile = 0.25f;

    private Action? _onHealed;
    private bool _hasAgreed;

    public ObservableProperty<ProductStack?> Price { get; } = new();

    public ObservableProperty<bool> CanPay { get; } = new();

    /// <summary>The hero lacks more than a scratch, and the next heal leaves no curse: nobody buys that out of habit.</summary>
    public ObservableProperty<bool> IsWorthIt { get; } = new();

    /// <summary>The next heal fills the meter.</summary>
    public ObservableProperty<bool> LeavesCurse { get; } = new();

    public Action PayCommand => Pay;

    private bool IsHurt => _attributesModule is { Hits.IsFull: false };

    private bool HasRoomForCorruption => _curseModule?.CanAddCurruption() == true;

    /// <summary>The callback is called after each heal.</summary>
    public void SetHealCallback(Action onHealed) => _onHealed = onHealed;

    public void Refresh()
    {
        _hasAgreed = false;
        _hintService?.Show(HintType.Corruption);
        Price.Value = new ProductStack(ProductID.Corruption, _corruptionPrice);
        UpdateCanPay();
    }

    protected override void Initialize()
    {
        Listen(HandleChanged, h => _curseModule?.Corruption.OnValueChanged += h, h => _curseModule?.Corruption.OnValueChanged -= h);
        Listen(HandleChanged, h => _attributesModule?.Hits.OnValueChanged += h, h => _attributesModule?.Hits.OnValueChanged -= h);
    }

    private void Pay()
    {
        if (IsHurt && !HasRoomForCorruption)
        {
            CloseWith("ui/sacrifice_rejected");
            return;
        }

        if (IsHurt && MurkQuestion.LeavesFirstCurse(_hintService, _curseModule, _corruptionPrice) && _windowManager is { } windows)
            MurkQuestion.Ask(windows, "ui/altar_curse", Heal);
        else if (IsHurt && !_hasAgreed && _isHasty?.Invoke() == true && _windowManager is { } manager)
            MurkQuestion.Ask(manager, "ui/well_murk", Heal);
        else if (IsHurt)
            Heal();
        else
            CloseWith("ui/full_of_health");
    }

    private void Heal()
    {
        _hasAgreed = true;
        _curseBar?.HandleBuyForCorruption = true;
        _healModule?.HealPercentOfMax(_healPercent);
        _curseModule!.Corruption.Value += _corruptionPrice;
        _onHealed?.Invoke();
        if (!IsHurt)
            CloseWith("ui/full_of_health");
    }

    private void CloseWith(string message)
    {
        _infoMessage?.ShowMessage(Localization.Get(message));
        CloseWindow();
    }

    private void HandleChanged(Trait trait, TraitValueChangeEventArgs change) => UpdateCanPay();

    private void UpdateCanPay()
    {
        CanPay.Value = IsHurt && HasRoomForCorruption;
        LeavesCurse.Value = CanPay.Value && _curseModule!.LeavesCurse(_corruptionPrice);
        IsWorthIt.Value = CanPay.Value && !LeavesCurse.Value
            && _attributesModule!.Hits is var life && life.MaxValue - life.Value >= Worthwhile * _healPercent * life.MaxValue;
    }
}
