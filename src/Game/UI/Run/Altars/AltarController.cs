using Quendal.Abilities;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;
using Quendal.Meta;

namespace Quendal.UI;

/// <summary>
/// The offer of an altar, paid for with skulls or with corruption. All altars of a kind share one controller, so it remembers what each of them offered.
/// </summary>
internal sealed class AltarController : BaseController
{
    /// <summary>The index of the card whose price is corruption.</summary>
    public const int CorruptedCard = 2;

    [Inject] internal GameDesignDatabase _gdd = null!;
    [Inject] internal WindowManager _windowManager = null!;
    [Inject] internal DungeonInventory? _inventory;
    [Inject] internal PowerUpModule? _powerUpModule;
    [Inject] internal CurseModule? _curseModule;
    [Inject] internal AdventureService? _adventureService;
    [Inject] internal DungeonService? _dungeonService;
    [Inject] internal TutorialService? _tutorialService;
    [Inject] internal HintService? _hintService;
    [Controller] internal InfoMessageController? _infoMessage;
    [Controller] internal CurseBarController? _curseBar;

    /// <summary>The controls that close the window; hidden where it may not be left without a choice.</summary>
    internal List<SceneObject> _closeHandlers = [];

    /// <summary>Whether the player may have pressed a card without a look at its price; murk is then taken only after a question.</summary>
    internal Func<bool>? _isHasty;

    private readonly Dictionary<object, List<PowerUpID>> _offers = [];
    private object? _altar;
    private Action? _onBought;
    private PowerUpID? _chosen;
    private bool _bought;

    /// <summary>In the order of the cards.</summary>
    public ObservableProperty<List<PowerUpID>> Powerups { get; } = new() { Value = [] };

    /// <summary>The card last chosen, -1 for none.</summary>
    public ObservableProperty<int> SelectedPowerup { get; } = new() { Value = -1 };

    /// <summary>The only card that a new player may take.</summary>
    public ObservableProperty<int?> RequiredSelectedPowerup { get; } = new();

    /// <summary>This and the next property say what a new player has to pay with.</summary>
    public ObservableProperty<bool> RequiredUseCoins { get; } = new();

    public ObservableProperty<bool> RequiredUseCorruption { get; } = new();

    /// <summary>This and the next three serve a window with pay buttons of its own. They stay 0 and false: each card takes its own price.</summary>
    public ObservableProperty<int> Coins { get; } = new();

    public ObservableProperty<int> Corruption { get; } = new();

    public ObservableProperty<bool> CanUseCoins { get; } = new();

    public ObservableProperty<bool> CanUseCorruption { get; } = new();

    public ObservableProperty<bool> CoinsOfferForFree { get; } = new();

    public ObservableProperty<bool> CorruptionOfferForFree { get; } = new();

    public Action? RefreshCommand { get; private set; }

    public Action? CloseCommand { get; private set; }

    /// <summary>Takes a card and pays what it asks for.</summary>
    public Action<int, PowerUpController>? SelectCommand { get; private set; }

    /// <summary>Buys the chosen card, true pays in skulls, false in corruption.</summary>
    public Action<bool> BuyCommand => Buy;

    /// <summary>Nobody has told the player yet what murk does, which he is to pay with.</summary>
    public bool ExplainsMurk => _hintService?.HasSeen(HintType.Corruption) == false;

    /// <summary>Whether the hero's skulls pay for one of the cards.</summary>
    public bool TakesSkulls => Lesson?.PayInSkulls ?? Powerups.Value.Take(CorruptedCard).Any(card => SkullPrice(card) <= Skulls);

    private int Difficulty => _adventureService?.Data?.Difficulty ?? 0;

    private bool IsSurvivor => _adventureService?.Data is { } run && _dungeonService?.GetDungeon(run.DungeonID) is { Survivor: true };

    private bool CanLeave => !IsSurvivor && ActiveLesson is null;

    private static AltarTutorialData? Lesson => World.First<AltarTutorialData>();

    private AltarTutorialData? ActiveLesson =>
        Lesson is { } lesson && _tutorialService?.Tutorial.ForestTutorialPart is { } part && !part.IsDone() ? lesson : null;

    private int Skulls => _inventory?.CommonProductCount(ProductID.Skull) ?? 0;

    /// <summary>A new offer, of which one power-up can be bought.</summary>
    /// <param name="altar">Whose offer it is; null replaces the one that is shown, as a reroll does.</param>
    public void SetPowerups(List<PowerUpID> offer, object? altar = null) => Offer(Validate(offer), altar ?? _altar);

    /// <summary>For an altar that is entered again: its cards are as they were left, whatever other altar was visited in between.</summary>
    public void ReturnTo(object altar)
    {
        if (altar != _altar && _offers.TryGetValue(altar, out var offer))
            Offer(offer, altar);
    }

    /// <summary>The callback is called after a purchase. Every altar sets its own when it is entered.</summary>
    public void SetBuyCallback(Action onBought) => _onBought = onBought;

    protected override void Initialize()
    {
        (SelectCommand, RefreshCommand, CloseCommand) = (Select, Refresh, Close);
        if (IsSurvivor)
            CoinsOfferForFree.Value = CorruptionOfferForFree.Value = true;
    }

    private void Offer(List<PowerUpID> offer, object? altar)
    {
        _altar = altar;
        if (altar is not null)
            _offers[altar] = offer;
        _bought = false;
        Publish(offer);
    }

    private void Publish(List<PowerUpID> offer)
    {
        _chosen = null;
        Powerups.SetValueLaudly(offer);
        SelectedPowerup.SetValueLaudly(-1);
    }

    /// <summary>Chooses at random which card costs corruption and puts it last; the others are sorted by price.</summary>
    private List<PowerUpID> Validate(List<PowerUpID> offer)
    {
        if (offer.Count < 2)
            return offer;
        List<PowerUpID> cards = [.. offer];
        if (Lesson is null)
            cards.Shuffle();
        var last = cards[^1];
        cards.RemoveAt(cards.Count - 1);
        return [.. cards.OrderBy(SkullPrice), last];
    }

    private void Refresh()
    {
        Publish(Powerups.Value);
        var active = ActiveLesson;
        RequiredSelectedPowerup.Value = active?.PowerupSlot;
        RequiredUseCoins.Value = active is { PayInSkulls: true };
        RequiredUseCorruption.Value = active is { PayInSkulls: false };
        _closeHandlers.ForEach(handler => handler.Active = CanLeave);
        if (!CoinsOfferForFree.Value)
            _hintService?.Show(TakesSkulls || !_hintService.HasSeen(HintType.AltarSkulls) ? HintType.AltarSkulls : HintType.AltarCorruption);
    }

    private void Select(int index, PowerUpController card)
    {
        SelectedPowerup.SetValueLaudly(index);
        if (index < 0)
            return;
        _chosen = card.PowerUpID;

        // in his first lesson a new player pays what he has: there is no other way out
        var paySkulls = ActiveLesson?.PayInSkulls ?? !card.ShowCurse.Value;
        if (paySkulls || ActiveLesson is not null || CorruptionOfferForFree.Value)
            Buy(paySkulls);
        else if (MurkQuestion.LeavesFirstCurse(_hintService, _curseModule, MurkPrice(card.PowerUpID)))
            AskForMurk("ui/altar_curse");
        else if (_isHasty?.Invoke() == true)
            AskForMurk("ui/altar_murk");
        else
            Buy(paySkulls);
    }

    private void AskForMurk(string question) => MurkQuestion.Ask(_windowManager, question, () => Buy(paySkulls: false));

    private void Buy(bool paySkulls)
    {
        if (_bought || _chosen is not { } powerUp)
            return;
        if (ActiveLesson is { } lesson && (SelectedPowerup.Value != (lesson.PowerupSlot ?? SelectedPowerup.Value) || paySkulls != lesson.PayInSkulls))
            return;
        if (!(paySkulls ? PaySkulls(powerUp) : PayCorruption(powerUp)))
            return;
        if (_adventureService?.Data is { } run)
            run.CountOfUpgradeAltarUsed++;
        _powerUpModule?.AddPowerUp(powerUp, ignoreAnalytics: false);
        _windowManager.Close(ID);
        _bought = true;
        _onBought?.Invoke();
    }

    private bool PaySkulls(PowerUpID powerUp)
    {
        var price = CoinsOfferForFree.Value ? 0 : SkullPrice(powerUp);
        if (Lesson is null && Skulls < price)
        {
            _infoMessage?.ShowMessage(Localization.Get("ui/missing_skulls"));
            return false;
        }

        _inventory?.GetCommonProduct(ProductID.Skull, price);
        return true;
    }

    private bool PayCorruption(PowerUpID powerUp)
    {
        if (CorruptionOfferForFree.Value)
            return true;
        if (_curseModule is not { } curses || !curses.CanAddCurruption())
        {
            _infoMessage?.ShowMessage(Localization.Get("ui/sacrifice_rejected"));
            return false;
        }

        _curseBar?.HandleBuyForCorruption = true;
        curses.Corruption.Value += MurkPrice(powerUp);
        _hintService?.Show(HintType.Corruption);
        return true;
    }

    private int SkullPrice(PowerUpID powerUp) => _gdd.AltarPowerUps.GetValueOrDefault(powerUp.ID)?.GetPriceInCoins(powerUp.Level, Difficulty) ?? 0;

    private int MurkPrice(PowerUpID powerUp) =>
        _gdd.AltarPowerUps.GetValueOrDefault(powerUp.ID)?.GetPriceInCorruption(powerUp.Level, Difficulty) ?? 0;

    private void Close()
    {
        if (CanLeave)
            _windowManager.Close(ID);
    }
}
