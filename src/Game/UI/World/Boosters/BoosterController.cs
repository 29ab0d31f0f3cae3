/*
 * Presents one booster to its row: SetBooster copies its texts, icon and expiry into observable
 * properties and follows ForceOn. A change of the switch arrives through
 * ChangeIgnoreEffectCommand, applies or removes the effect at once, and then refreshes the shown
 * state. The two advert boosters also ask for confirmation when switched on, and a refusal
 * switches them off again.
 */
using Quendal.Abilities;
using Quendal.Core;
using Quendal.Meta;

namespace Quendal.UI;

/// <summary>One booster in the hub, with its switch.</summary>
internal sealed class BoosterController : BaseController
{
    internal SpriteStorage? _icons;

    [Inject] internal WindowManager _windowManager = null!;

    private readonly Subscriptions _followed = new();

    public BaseBooster? Booster { get; private set; }
    public ObservableProperty<string> Title { get; } = new() { Value = "" };
    public ObservableProperty<string> Description { get; } = new() { Value = "" };
    public ObservableProperty<Sprite?> Icon { get; } = new();

    /// <summary><see cref="DateTime.MaxValue"/> for never.</summary>
    public ObservableProperty<DateTime> Expire { get; } = new();

    /// <summary>Switched off, and not forced on.</summary>
    public ObservableProperty<bool> IgnoreEffect { get; } = new();

    public ObservableProperty<bool> ShowOnOff { get; } = new();
    public Action<bool> ChangeIgnoreEffectCommand => ChangeIgnoreEffect;

    public void SetBooster(BaseBooster? booster)
    {
        Preinitialize();
        // Ends the watch on the previous booster's ForceOn, which would otherwise keep triggering
        // UpdateSwitch for this row.
        _followed.End();
        Booster = booster;
        if (booster is null)
            return;
        Title.Value = booster.Title;
        // The view's handler also reads GetDescriptionValue, which can differ between boosters
        // with the same key, so Booster must be set before this.
        Description.SetValueLaudly(booster.Description);
        Icon.Value = _icons?.Get(booster.IconID);
        Expire.Value = booster.Expire;
        UpdateSwitch();
        _followed.Add(booster.ForceOn, _ => UpdateSwitch());
    }

    public List<string> GetDescriptionValue(BonusStorage bonusHelper) => Booster?.GetDescriptionValues(bonusHelper) ?? [];

    protected override void Deinitialize() => _followed.End();

    private static string? Warning(BaseBooster booster) => booster.ID switch
    {
        BoosterService.BANNER_AD_BOOSTER_ID => "ui/booster_banner_ad_confirm_text",
        BoosterService.INTERSTICIAL_AD_BOOSTER_ID => "ui/booster_intersticial_ad_confirm_text",
        _ => null,
    };

    private static void Switch(BaseBooster booster, bool ignore)
    {
        if (booster.IgnoreEffect == ignore)
            return;
        booster.IgnoreEffect = ignore;
        if (ignore)
            booster.RemoveEffect();
        else
            booster.TryToApplyEffect();
    }

    /// <summary>The switch also reports values that were only set for display; those are not the player's requests.</summary>
    private void ChangeIgnoreEffect(bool ignore)
    {
        if (Booster is not { } booster || ignore == IgnoreEffect.Value)
            return;
        Switch(booster, ignore);
        UpdateSwitch();
        if (!ignore && Warning(booster) is { } warning)
            Confirm(booster, warning);
    }

    /// <summary>
    /// Works on the booster passed in, because SetBooster may have replaced Booster before the
    /// answer comes. Yes needs no callback: the effect is already on.
    /// </summary>
    private void Confirm(BaseBooster booster, string warning) => _windowManager.OpenDialog(
        Localization.Get(warning),
        Dialog.ResultType.YesOrNo,
        negativeCallback: () =>
        {
            Switch(booster, ignore: true);

            // another booster may have run out meanwhile, and this one moved to another row
            booster.BoosterService?.ActiveBoosters.NotifyChange();
        },
        positiveText: Localization.Get("ui/yes"),
        negativeText: Localization.Get("ui/no"),
        title: Localization.Get("ui/booster_ad_confirm_title"));

    private void UpdateSwitch()
    {
        ShowOnOff.Value = !Booster!.ForceOn.Value;
        // With IgnoreEffect and ForceOn both true, this shows the booster as on and hides the
        // switch; the booster's own flag stays, and counts again once ForceOn ends.
        IgnoreEffect.Value = Booster.IgnoreEffect && !Booster.ForceOn.Value;
    }
}
