using Quendal.Core;
using Quendal.Data;
using Quendal.Meta;

namespace Quendal.UI;

/// <summary>A control that works only while the player owns a perk, and otherwise says what is missing.</summary>
internal sealed class PerkRequiredComponentController : BaseController
{
    internal required int _perkID;
    internal Action? _onAvailableClicked;

    /// <summary>The key of the message.</summary>
    internal required string _locKey;

    /// <summary>The name of the message's parameter.</summary>
    internal string _locParamKey = "";

    /// <summary>The key of the text that takes the parameter's place.</summary>
    internal string _locParamValue = "";

    [Inject] internal PlayerPerksService _perksService = null!;
    [Controller] internal InfoMessageController _infoMessage = null!;

    public ObservableProperty<bool> IsPerkAvailable { get; } = new();
    public Action ClickCommand => HandleClick;

    protected override void Initialize()
    {
        Listen((Perk _) => Refresh(), h => _perksService.OnPerkBoughtUpgraded += h, h => _perksService.OnPerkBoughtUpgraded -= h);
        Refresh();
    }

    private void Refresh() => IsPerkAvailable.Value = _perksService.GetPerkByID(_perkID) is { CurrentLevel.Value: >= 0 };

    private void HandleClick()
    {
        if (IsPerkAvailable.Value)
            _onAvailableClicked?.Invoke();
        else
            _infoMessage.ShowMessage(Localization.Get(_locKey).Replace($"{{{_locParamKey}}}", Localization.Get(_locParamValue)));
    }
}
