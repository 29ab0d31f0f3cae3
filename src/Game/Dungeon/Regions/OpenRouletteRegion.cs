using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Core;
using Quendal.Data;
using Quendal.UI;

namespace Quendal.Dungeon;

/// <summary>Offers the hero a free spin of the wheel, and then one more for gems or an advert. Whoever declines may come back.</summary>
internal sealed class OpenRouletteRegion : Component, IGift
{
    private const int Rewards = RouletteView.Slots, SecondSpinGems = 30;

    /// <summary>If null, the wheel offers nothing and logs that.</summary>
    internal DungeonRouletteData? _rouletteData;

    /// <summary>Called after the free spin and after the last one, for what is seen and read in the room.</summary>
    internal Action? _onFreeSpinUsed, _onUsedUp;

    [Inject] internal MapDataModule? _mapDataModule;
    [Inject] internal WindowManager? _windowManager;
    [Inject] internal DungeonInventory? _inventory;
    [Inject] internal MapGiftsModule? _gifts;
    [Inject(DIConstants.Player)] internal BonusesModule? _bonuses;

    private bool _firstSpinUsed, _secondSpinUsed;
    private Push _push;

    /// <summary>The hero, while he is here.</summary>
    private SceneObject? _visitor;

    static OpenRouletteRegion() => Statics.OnReset(() =>
    {
        OnFirstSpinOffered = OnSecondSpinOffered = null;
        OnFirstSpinClaimed = OnSecondSpinClaimed = null;
    });

    public static event Action? OnFirstSpinOffered;

    public static event Action? OnSecondSpinOffered;

    /// <summary>Passes how the spin was paid for, and what was won.</summary>
    public static event Action<OpenRouletteRegion, SpintType, List<ProductStack>>? OnFirstSpinClaimed;

    public static event Action<OpenRouletteRegion, SpintType, List<ProductStack>>? OnSecondSpinClaimed;

    /// <summary>This and the next seed are set when the room is built.</summary>
    public int FirstSpinSeed { get; set; }

    public int SecondSpinSeed { get; set; }

    public bool CanFirstSpin => !_firstSpinUsed && GetSpinData(0) is { Rewards.Count: Rewards };

    public bool CanSecondarySpin => !_secondSpinUsed && GetSpinData(1) is { Rewards.Count: Rewards };

    public bool CanSpin => CanFirstSpin || CanSecondarySpin;

    /// <summary>Tells only of the first spin; for the other there is <see cref="SecondSpin"/>.</summary>
    public bool IsTaken => _firstSpinUsed;

    public bool IsSecondSpinTaken => _secondSpinUsed;

    public void Empty()
    {
        _firstSpinUsed = true;
        _onFreeSpinUsed?.Invoke();
    }

    public void EmptySecondSpin()
    {
        _secondSpinUsed = true;
        _onUsedUp?.Invoke();
    }

    /// <summary>Null where the difficulty or the hero's bonuses do not allow it.</summary>
    public RouletteSpinData? GetSpinData(int spinIndex) =>
        _bonuses is { } bonuses && _mapDataModule is { } map
            ? _rouletteData?.GetSpinData(map.CurrentDifficulty, spinIndex, bonuses)
            : null;

    public void OpenRoulette()
    {
        if (!_firstSpinUsed)
            FirstSpin();
        else
            SecondSpin();
    }

    public void FirstSpin()
    {
        if (!CanFirstSpin)
            return;
        OnFirstSpinOffered?.Invoke();
        Offer(0, new RouletteSpinPrice(), FirstSpinSeed, ClaimFirst, SecondSpin);
    }

    public void SecondSpin()
    {
        if (!CanSecondarySpin)
            return;
        OnSecondSpinOffered?.Invoke();
        Offer(1, new RouletteSpinPrice { Main = new ProductStack(ProductID.Gems, SecondSpinGems), Ad = true }, SecondSpinSeed, ClaimSecond, null);
    }

    /// <summary>For developers: gives what that spin would give, without the window and without its price.</summary>
    public void DebugSpin(int spinIndex)
    {
        var isFirst = spinIndex == 0;
        if (!(isFirst ? CanFirstSpin : CanSecondarySpin) || RunScreens.Get<DungeonRouletteController>() is not { } wheel)
            return;
        var rewards = GetSpinData(isFirst ? 0 : 1)!.Rewards;
        var won = wheel.Unpack(rewards[DungeonRouletteController.GetRewardIndex(rewards, isFirst ? FirstSpinSeed : SecondSpinSeed)].ProductStack);
        _inventory?.Put(won, ignoreAnalytics: false);
        if (isFirst)
            ClaimFirst(SpintType.Free, won);
        else
            ClaimSecond(SpintType.Ad, won);
    }

    protected override void WhenStarted()
    {
        if (_rouletteData is null)
            Log.Error("Missing roulette data in OpenRouletteRegion");
    }

    protected override void WhenEntered(Collider collider)
    {
        if (collider.Object.Tag != Tags.Player)
            return;
        _visitor = collider.Object;
        OpenRoulette();
    }

    protected override void WhenLeft(Collider collider)
    {
        if (collider.Object == _visitor)
            _visitor = null;
    }

    /// <summary>Whoever has closed it and wants the other spin after all need not go away first.</summary>
    protected override void EachFrame()
    {
        if (_visitor.OrNull() is { } hero && _push.Follow(hero, Object.Position, isAnswered: _windowManager is { FocusedWindow: not null }))
            OpenRoulette();
    }

    private void Offer(int spinIndex, RouletteSpinPrice price, int seed, Action<SpintType, List<ProductStack>> spinFinished, Action? completed)
    {
        RunScreens.Get<DungeonRouletteController>()?.InitializeToSpin(spinIndex, GetSpinData(spinIndex)!.Rewards, price, seed, spinFinished, completed);
        _windowManager?.Open(Windows.DungeonRoulette);
    }

    private void ClaimFirst(SpintType type, List<ProductStack> won)
    {
        Empty();
        Tell(OnFirstSpinClaimed, type, won);
    }

    private void ClaimSecond(SpintType type, List<ProductStack> won)
    {
        _secondSpinUsed = true;
        Tell(OnSecondSpinClaimed, type, won);
    }

    private void Tell(Action<OpenRouletteRegion, SpintType, List<ProductStack>>? claimed, SpintType type, List<ProductStack> won)
    {
        claimed?.Invoke(this, type, won);
        _gifts?.Keep();
        if (!CanSpin)
            _onUsedUp?.Invoke();
    }
}
