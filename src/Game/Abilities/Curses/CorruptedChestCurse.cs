/*
 * While active, raises the worth of dropped coins through a named bonus and listens to the static
 * chest event, so that any opened chest passes its corruption to CurseModule, which ignores it in
 * a Survivor dungeon or once all slots are open.
 */
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;

namespace Quendal.Abilities;

/// <summary>More coins drop, but every chest corrupts the hero who opens it.</summary>
internal sealed class CorruptedChestCurse : BaseCurse
{
    private const string CoinsMod = "CorruptedChestCurse_CoinsDropValue";

    [Inject] internal CurseModule? _curseModule;
    [Inject(DIConstants.Player)] internal BonusesModule? _bonuses;

    static CorruptedChestCurse() => Statics.OnReset(() => OnActivatedStateChanged = null);

    public static event Action<bool>? OnActivatedStateChanged;

    public float CoinsBonus { get; set; }

    public int Corruption { get; set; }

    public override void Activate()
    {
        OnActivatedStateChanged?.Invoke(true);
        ChestModule.OnOpened += HandleOpened;
        _bonuses?.AddMod(CoinsMod, BonusType.CoinDropValue, CoinsBonus, adventureOnly: true);
    }

    public override void Deactivate()
    {
        OnActivatedStateChanged?.Invoke(false);
        // The event is static and outlives this curse: without this line chests would go on
        // corrupting after a cleanse.
        ChestModule.OnOpened -= HandleOpened;
        _bonuses?.RemoveMod(CoinsMod);
    }

    private void HandleOpened(ChestModule chest) => _curseModule?.TryCorrupt(Corruption);
}
