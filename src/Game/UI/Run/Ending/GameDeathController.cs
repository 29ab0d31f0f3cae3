using System.Collections;
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;
using Quendal.Meta;
using Quendal.Online;

namespace Quendal.UI;

/// <summary>A dead hero may get up again, for gems, for an advert or for skulls, if the player decides soon enough. Otherwise the run is lost.</summary>
internal sealed class GameDeathController : BaseController
{
    private const float TIMER_DURATION = 5, DelayAfterDeath = 1.5f;
    private const int GemsToRevive = 30;

    /// <summary>Real seconds after the offer in which keys and pad may still have been steering the hero.</summary>
    private const float Hasty = 3;

    /// <summary>The key of what nobody has done but the hero himself.</summary>
    public const string Standing = "ui/blow_standing";

    /// <summary>
    /// Nobody reads notices here. The guild helps up for nothing once in a run, then once for skulls, and only when neither is left the lamp burns gems.
    /// Its offer stands until it is answered: no run is lost because somebody rang at the door.
    /// </summary>
    internal bool _isFreeOfNotices;

    /// <summary>He has been asked whether he gives up, and does not.</summary>
    internal Action? _onStay;

    [Inject(DIConstants.Player)] internal AttributesModule? _attributesModule;
    [Inject(DIConstants.Player)] internal ReviveModule? _reviveModule;
    [Inject(DIConstants.Player)] internal SecondLifeModule? _secondLifeModule;
    [Inject(DIConstants.Player)] internal BonusesModule? _bonusesModule;
    [Inject(DIConstants.Player)] internal HitableModule? _hitableModule;
    [Inject] internal DungeonInventory? _inventory;
    [Inject] internal WindowManager _windowManager = null!;
    [Inject] internal ProductService _productService = null!;
    [Inject] internal GameDesignDatabase _gdd = null!;
    [Inject] internal MapEnemiesModule? _enemies;
    [Inject] internal LevelLoaderModule? _loader;
    [Controller] internal GameResultController? _gameResult;

    private RewardedAdvert? _advert;
    private CreatureData? _lastStriker;
    private bool _wasTrap;
    private string _means = "";
    private Routine? _countdown;
    private bool _pausedCountdown;
    private double _offered;

    static GameDeathController() => Statics.OnReset(() => OnPlayerDeath = null);

    /// <summary>Raised at every death, also when the hero is revived afterwards.</summary>
    public static event Action? OnPlayerDeath;

    /// <summary>Raised at each blow that the hero takes, with the creature that struck, if it was one.</summary>
    public event Action<Hit, EnemyCharacter?>? OnStruck;

    public event Action? OnReviveOffered;

    public ObservableProperty<bool> BuyButtonVisible { get; } = new();

    /// <summary>Whether the gems are there, and a revive for them is still allowed in this run.</summary>
    public ObservableProperty<bool> CanUseBuyButton { get; } = new();

    public ObservableProperty<bool> VideoButtonVisible { get; } = new();

    public ObservableProperty<bool> CanUseAdButton { get; } = new();

    public ObservableProperty<bool> CancelButtonVisible { get; } = new();

    public ObservableProperty<bool> CanUseExtraReviveButton { get; } = new();

    public ObservableProperty<bool> ExtraReviveVisible { get; } = new();

    public PaymentData RevivePrice { get; } = new(PaymentType.Product, new ProductStack(ProductID.Gems, GemsToRevive));

    public PaymentData AdsRevivePrice { get; } = new(PaymentType.Ad);

    public ObservableProperty<PaymentData> ExtraRevivePrice { get; } = new();

    public int Gems => _productService.GetProductCount(ProductID.Gems);

    /// <summary>The skulls to put by for the next fall; 0 when they would not help.</summary>
    public ObservableProperty<int> SkullsForNextTime { get; } = new();

    /// <summary>The striker of the last blow and what it was struck with, as "Cantor: bomb"; empty when nobody is to blame.</summary>
    public string NameOfLastBlow => _lastStriker is not null ? LastBlow.Told(NameOfLastStriker, _means)
        : _wasTrap ? LastBlow.Told(Localization.Get("ui/trap"), _means)
        : _means == Standing ? Localization.Get("combat/roots") : "";

    /// <summary>The same for all of a kind, in any language.</summary>
    public string KindOfLastBlow => $"{_lastStriker?.Name} {_means}";

    /// <summary>As "Glint the Echo"; empty when it was no creature.</summary>
    public string NameOfLastStriker => _lastStriker is { Name: var striker }
        ? LastBlow.Named(Localization.Get(striker), means: "", TraitOfLastStriker) : "";

    /// <summary>The key of what an elite is called, to tell him from others of his kind; empty for all others.</summary>
    public string TraitOfLastStriker { get; private set; } = "";

    /// <summary>The countdown: seconds that are left to decide.</summary>
    public ObservableProperty<float> CoundownTime { get; } = new();

    /// <summary>The creature that struck the hero down; null when it was none, and while he lives.</summary>
    public CreatureData? LastBlowBy => _attributesModule is { Hits.Value: <= 0 } ? _lastStriker : null;

    public bool WasLastBlowByTrap => _attributesModule is { Hits.Value: <= 0 } && _wasTrap;

    /// <summary>The key of the word for what that creature or trap did it with; empty if there is none.</summary>
    public string MeansOfLastBlow => LastBlowBy is null && !WasLastBlowByTrap ? "" : _means;

    public Action? OnReviveBuyCommand { get; set; }

    public Action? OnReviveVideoCommand { get; set; }

    public Action? OnExtraReviveCommand { get; private set; }

    public Action? OnCanceledCommand { get; set; }

    /// <summary>Whoever is in a haste is asked first: he may have led the cursor there as he still led the hero.</summary>
    public Action GiveUpCommand => () =>
    {
        if (Devices.LastUsed is not (InputDevice.Keyboard or InputDevice.Pad) || Clock.RealTime - _offered > Hasty)
            OnCanceledCommand?.Invoke();
        else
            _windowManager.OpenDialog(
                Localization.Get("ui/can_still_get_up"), Dialog.ResultType.YesOrNo, OnCanceledCommand, _onStay,
                Localization.Get("ui/yes"), Localization.Get("ui/no"), Localization.Get("ui/game_pause_exit_title"), loses: Dialog.ButtonType.Positive);
    };

    public Action? RefreshCommand { get; private set; }

    /// <summary>For whoever needs longer: the countdown stands still below this message.</summary>
    public Action WaitCommand => () => _windowManager.OpenDialog(
        Localization.Get("ui/lamp_waits_text"), Dialog.ResultType.OK, positiveText: Localization.Get("ui/continue"), title: Localization.Get("ui/lamp_waits"));

    private int ExtraReviveSkullsRequired => (int)(_bonusesModule?.GetBonusValue(BonusType.ExtraReviveForSkulls) ?? 0);

    private bool CanReviveForAdOrGems => _reviveModule is { } revive && revive.CanReviveForAdOrGems();

    private bool CanReviveForAd => CanReviveForAdOrGems && !(_isFreeOfNotices && _reviveModule!.IsFreeHelpSpent);

    private bool CanBuyByGems => CanReviveForAdOrGems && Gems >= GemsToRevive;

    private bool CanBuyBySkulls => _inventory is { } inventory && inventory.ContainsCommonProduct(ProductID.Skull, ExtraReviveSkullsRequired);

    private bool CanRevive => CanReviveForAd || CanBuyByGems || IsExtraReviveAvailable(checkProducts: true);

    protected override void Initialize()
    {
        _advert = new RewardedAdvert(AdPlacement.Revive);
        (OnReviveBuyCommand, OnReviveVideoCommand, OnExtraReviveCommand) = (ReviveForGems, ReviveForAdvert, ReviveForSkulls);
        (OnCanceledCommand, RefreshCommand) = (Cancel, Refresh);
        Listen((ProductCountChangeArgs _) => UpdateGems(), h => _productService.OnProductCountChanged += h, h => _productService.OnProductCountChanged -= h);
        if (_hitableModule is { } hitable)
            Listen(RememberBlow, h => hitable.OnAnyHit += h, h => hitable.OnAnyHit -= h);
        Listen(_hitableModule?.Controller.GetModule<RootsModule>(), RememberStanding, (it, h) => it.OnBitten += h, (it, h) => it.OnBitten -= h);
        if (_secondLifeModule is { } secondLife)
            Listen(OnDeath, h => secondLife.OnFinalDeath += h, h => secondLife.OnFinalDeath -= h);
        else
            Listen(OnDeath, h => _attributesModule?.OnDeath += h, h => _attributesModule?.OnDeath -= h);
    }

    private bool IsExtraReviveAvailable(bool checkProducts) =>
        ExtraReviveSkullsRequired > 0 && (!checkProducts || CanBuyBySkulls) && _reviveModule is { } revive && revive.CanReviveForSkulls();

    /// <summary>What a boss's room does for him is his own blow.</summary>
    private void RememberBlow(Hit hit)
    {
        if (hit.damage + hit.Warded <= 0)
            return;
        var isForBoss = hit.hitter is BaseTrapCombatModule trap && trap.Controller.GetModule<BossTrapModule>() is not null;
        var striker = isForBoss ? World.All<EnemyCharacter>().Find(creature => creature.Boss) : (hit.hitter as IOwnable)?.Owner as EnemyCharacter;
        _lastStriker = striker is null ? null : _gdd.Creatures.GetValueOrDefault(striker.ID);
        TraitOfLastStriker = striker?.Controller.GetModule<EliteDeed>()?.Name ?? "";
        _wasTrap = hit.hitter is BaseTrapCombatModule;
        _means = hit.hitter switch
        {
            BaseTrapCombatModule blow => blow._means,
            BaseAbility { Description: { Length: > 0 } name } => name,
            ChargeAbility when !hit.canBeReflected => "ui/blow_crack", // the way that a rush has left open, long after it
            ChargeAbility or SidingsAbility => "ui/blow_rush",
            LeapAbility => "ui/blow_leap",
            GazeAbility => "ui/blow_gaze",
            RefugeAbility => "ui/blow_refuge",
            ChainAbility => "ui/blow_line",
            ParcelAbility => "ui/blow_parcel",
            _ when hit.damageSource is SentBackProjectile => "ui/blow_own_shot",
            RangedWeaponCombatModule or MultishotAbility => hit.damageSource is BaseProjectile ? "ui/blow_shot" : "ui/blow_bomb",
            _ when hit.IsAnswer => "ui/blow_back",
            MeleeWeaponCombatModule => "", // whoever reads "fire" looks for flames
            _ => hit.damageType == DamageType.Fire ? "ui/blow_fire" : "",
        };
        OnStruck?.Invoke(hit, striker);
    }

    /// <summary>Whoever stays on one spot before a boss is hurt by that alone.</summary>
    private void RememberStanding(float taken)
    {
        var boss = World.All<EnemyCharacter>().Find(static creature => creature.Boss);
        _lastStriker = boss is null ? null : _gdd.Creatures.GetValueOrDefault(boss.ID);
        (TraitOfLastStriker, _wasTrap, _means) = ("", false, Standing);
        OnStruck?.Invoke(new Hit(hitter: null, default, Vector3.UnitY, taken) { IsTimely = true }, boss);
    }

    private void OnDeath()
    {
        OnPlayerDeath?.Invoke();
        BuyButtonVisible.Value = VideoButtonVisible.Value = CancelButtonVisible.Value = true;
        Run(IE_OfferRevive());
    }

    private IEnumerator IE_OfferRevive()
    {
        yield return After.Seconds(DelayAfterDeath);

        // wait while the curtain is closed, between two rooms or after leaving the run: a window there would block the next room
        while (World.First<ScreenFader>() is { Opacity: > 0 })
            yield return null;
        if (!CanRevive)
        {
            EndRun();
            yield break;
        }

        _offered = Clock.RealTime;
        _windowManager.Open(Windows.GameDeath);
        OnReviveOffered?.Invoke();
    }

    private void Refresh()
    {
        ExtraRevivePrice.Value = new PaymentData(PaymentType.Product, new ProductStack(ProductID.Skull, ExtraReviveSkullsRequired));
        ExtraReviveVisible.Value = IsExtraReviveAvailable(checkProducts: false);
        CanUseExtraReviveButton.Value = IsExtraReviveAvailable(checkProducts: true);
        CanUseAdButton.Value = CanReviveForAd;
        if (_isFreeOfNotices)
            OfferCheapestWay();
        UpdateGems();
        StartCountdown();
    }

    private void OfferCheapestWay()
    {
        SkullsForNextTime.Value = CanReviveForAd && ExtraReviveVisible.Value ? ExtraReviveSkullsRequired : 0;
        VideoButtonVisible.Value = CanReviveForAd;
        ExtraReviveVisible.Value = !CanReviveForAd && CanUseExtraReviveButton.Value;
        BuyButtonVisible.Value = !CanReviveForAd && !CanUseExtraReviveButton.Value && CanBuyByGems;
    }

    /// <summary>The player may buy gems while the offer waits.</summary>
    private void UpdateGems() => CanUseBuyButton.Value = CanBuyByGems;

    private void StartCountdown()
    {
        _countdown?.Stop();
        _pausedCountdown = false;
        _countdown = Run(IE_Countdown());
    }

    /// <summary>Counts down in real time, but not before the offer takes keys, nor while another window or an advert hides it.</summary>
    private IEnumerator IE_Countdown()
    {
        for (var remaining = TIMER_DURATION; remaining > 0;)
        {
            CoundownTime.Value = remaining;
            yield return null;
            if (!_isFreeOfNotices && !_pausedCountdown && !KeyGuard.IsUp && _windowManager.IsFocusedWindow(Windows.GameDeath))
                remaining -= Clock.RealDelta;
        }

        OnCanceledCommand?.Invoke();
    }

    private void ReviveForGems()
    {
        if (!CanBuyByGems)
            return;
        _productService.RemoveProduct(ProductID.Gems, GemsToRevive);
        Revive(ReviveModule.ReviveType.AdOrGems);
    }

    private void ReviveForSkulls()
    {
        if (!CanBuyBySkulls)
            return;
        _inventory!.GetCommonProduct(ProductID.Skull, ExtraReviveSkullsRequired);
        Revive(ReviveModule.ReviveType.Skulls);
    }

    private void ReviveForAdvert()
    {
        _pausedCountdown = true;
        _advert!.Claim(watched =>
        {
            _pausedCountdown = false;
            if (watched && _windowManager.IsFocusedWindow(Windows.GameDeath))
                Revive(ReviveModule.ReviveType.AdOrGems);
        });
    }

    private void Revive(ReviveModule.ReviveType type)
    {
        _countdown?.Stop();
        _reviveModule?.Revive(type);
        _windowManager.Close(Windows.GameDeath);
    }

    private void Cancel()
    {
        _countdown?.Stop();
        _reviveModule?.CancelRevive();
        _windowManager.Close(Windows.GameDeath);
        EndRun();
    }

    /// <summary>The hero and his inventory still exist until the end of the frame. If the boss has fallen with him, he has won.</summary>
    private void EndRun()
    {
        if (_enemies is { IsRunWon: true })
            _loader?.ReachEndPortal(left: true, delay: 0);
        else
            _gameResult?.FinishMap(gameOver: true);
    }
}
