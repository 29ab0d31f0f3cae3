/*
 * Holds the hero on show and the skin he wears, and decides what a choice in the skin selector
 * leads to. SetHero publishes both and then follows the hero's own skin event, so a change made
 * elsewhere arrives here too. A choice ends in a message, the skin's detail window or a saved
 * change, and the worn skin is announced again after each.
 */
using Quendal.Core;
using Quendal.Data;
using Quendal.Meta;

namespace Quendal.UI;

/// <summary>The panel that shows one hero, and the rule for choosing his skin there.</summary>
internal sealed class HeroPreviewController : BaseController
{
    [Inject] internal HeroService _heroService = null!;
    [Inject] internal WindowManager _windowManager = null!;
    [Controller] internal HeroSkinDetailController _heroSkinDetailController = null!;
    [Controller] internal InfoMessageController _infoMessage = null!;

    private readonly Subscriptions _heroSubscriptions = new();

    public ObservableProperty<Hero?> Hero { get; } = new();
    public ObservableProperty<HeroSkin?> Skin { get; } = new();
    public Action<int> SelectHeroSkinCommand => SetHeroSkin;

    public void SetHero(Hero? hero)
    {
        // The former hero is let go even when null comes in; Hero and Skin then keep their last
        // values.
        _heroSubscriptions.End();
        if (hero is null)
            return;
        // The hero goes out before his skin, because the view fills its skin selector on the first
        // and sets the selected index on the second.
        Hero.Value = hero;
        Skin.Value = hero.CurrentSkin;
        _heroSubscriptions.Add((HeroSkin skin) => { Skin.Value = skin; }, h => hero.OnSkinChanged += h, h => hero.OnSkinChanged -= h);
    }

    protected override void Deinitialize() => _heroSubscriptions.End();

    private void SetHeroSkin(int skinID)
    {
        if (Hero.Value is not { } hero)
            return;
        // The hero's lock is checked before the skin's, so a locked hero brings the message even
        // if the skin is locked as well.
        if (hero.Locked.Value)
            _infoMessage.ShowMessage(Localization.Get("ui/unlock_hero_at_first"));
        else if (_heroService.IsHeroSkinLocked(hero.HeroID, skinID))
        {
            // The identifier is used as an index, so a skin must stand in Skins at the place of
            // its own SkinID.
            _heroSkinDetailController.SetData(hero.Skins[skinID]);
            _windowManager.OpenWithouthCloseFocussed(MainMenuWindows.HeroSkinDetail);
        }
        else
        {
            _heroService.SelectHeroSkin(hero.HeroID, skinID);
            SaveSystem.Save();
        }
        // after a refusal this brings the selector back to the worn skin
        Skin.SetValueLaudly(hero.CurrentSkin);
    }
}
