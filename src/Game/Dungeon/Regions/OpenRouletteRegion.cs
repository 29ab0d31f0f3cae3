using Quendal.Abilities;
using Quendal.Core;
using Quendal.Data;

namespace Quendal.Dungeon;

/// <summary>Offers the hero a free spin of the wheel, and then one more for gems or an advert. Whoever declines may come back.</summary>
internal sealed class OpenRouletteRegion : Component
{
    private const string Window = "DungeonRoulette";
    private const int Rewards = 8, SecondSpinGems = 30;

    internal required DungeonRouletteData _rouletteData;

    [Inject] internal MapDataModule? _mapDataModule;

    private bool _firstSpinUsed, _secondSpinUsed;

    static OpenRouletteRegion() => Statics.OnReset(() =>
    {
        OnFirstSpinOffered = OnSecondSpinOffered = null;
        OnFirstSpinClaimed = OnSecondSpinClaimed = null;
    });

    public static event Action? OnFirstSpinOffered;

    public static event Action? OnSecondSpinOffered;

    /// <summary>How it was paid for, and what was won.</summary>
    public static event Action<OpenRouletteRegion, SpintType, List<ProductStack>>? OnFirstSpinClaimed;

    public static event Action<OpenRouletteRegion, SpintType, List<ProductStack>>? OnSecondSpinClaimed;

    /// <summary>Given to it with the room, as the next.</summary>
    public int FirstSpinSeed { get; set; }

    public int SecondSpinSeed { get; set; }

    public bool CanFirstSpin => !_firstSpinUsed && GetSpinData(0) is { Rewards.Count: Rewards };

    public bool CanSecondarySpin => !_secondSpinUsed && GetSpinData(1) is { Rewards.Count: Rewards };

    public bool CanSpin => CanFirstSpin || CanSecondarySpin;

    /// <summary>None where the difficulty or the hero's bonuses do not allow it.</summary>
    public RouletteSpinData? GetSpinData(int spinIndex) =>
        Workflow.Instance.DIContainer.Get<BonusesModule>(DIConstants.Player) is { } bonuses && _mapDataModule is { } map
            ? _rouletteData.GetSpinData(map.CurrentDifficulty, spinIndex, bonuses)
            : null;

    protected override void WhenEntered(Collider collider)
    {
        if (collider.Object.Tag != Tags.Player || !CanSpin)
            return;
        if (!_firstSpinUsed)
            FirstSpin();
        else
            SecondSpin();
    }

    private void FirstSpin()
    {
        if (!CanFirstSpin)
            return;
        OnFirstSpinOffered?.Invoke();
        Offer(0, new RouletteSpinPrice(), FirstSpinSeed, Claim, SecondSpin);

        void Claim(SpintType type, List<ProductStack> won)
        {
            _firstSpinUsed = true;
            OnFirstSpinClaimed?.Invoke(this, type, won);
        }
    }

    private void SecondSpin()
    {
        if (!CanSecondarySpin)
            return;
        OnSecondSpinOffered?.Invoke();
        Offer(1, new RouletteSpinPrice { Main = new ProductStack(ProductID.Gems, SecondSpinGems), Ad = true }, SecondSpinSeed, Claim, null);

        void Claim(SpintType type, List<ProductStack> won)
        {
            _secondSpinUsed = true;
            OnSecondSpinClaimed?.Invoke(this, type, won);
        }
    }

    private void Offer(int spinIndex, RouletteSpinPrice price, int seed, Action<SpintType, List<ProductStack>> spinFinished, Action? completed)
    {
        Workflow.Instance.ControllerLocator.Get<IDungeonRoulette>()?.InitializeToSpin(
            spinIndex, GetSpinData(spinIndex)!.Rewards, price, seed, spinFinished, completed);
        Workflow.Instance.DIContainer.Get<WindowManager>()?.Open(Window);
    }
}
