using Quendal.Abilities;
using Quendal.Core;
using Quendal.Data;
using Quendal.Meta;

namespace Quendal.UI;

/// <summary>Whoever has learnt a trade sees before the gate who keeps the bench for it, until he has been in the workshop.</summary>
internal sealed class NewBenchController : BaseController
{
    /// <summary>Called at once, and again with each change.</summary>
    internal required Action<bool> _show;

    [Inject] internal TownTalk _talk = null!;
    [Inject] internal PlayerPerksService _perks = null!;
    [Inject] internal WindowManager _windows = null!;

    private bool IsThere => _windows.IsOpen(MainMenuWindows.CraftingMenu);

    protected override void Initialize()
    {
        Listen(Learn, h => _perks.OnPerkBoughtUpgraded += h, h => _perks.OnPerkBoughtUpgraded -= h);
        Listen(Look, h => _windows.OnOpened += h, h => _windows.OnOpened -= h);
        Listen(_talk.HasNewBench, _show);
        _show(_talk.HasNewBench.Value);
    }

    private void Look(WindowView window) => _talk.HasNewBench.Value &= !IsThere;

    /// <summary>In the workshop itself he sees the bench that he pays for.</summary>
    private void Learn(Perk perk)
    {
        var trade = perk.GetLevelData(0).BonusType;
        if (perk.CurrentLevel.Value == 0 && trade is BonusType.Blacksmithing or BonusType.Alchemy or BonusType.Cooking && !IsThere)
            _talk.OpenBench(trade);
    }
}
