/*
 * Builds the page of all heroes: a list of cards, a preview of the one looked at, his description,
 * and a strip to unlock him or else to select or upgrade him. A press on a card goes through its
 * list item; pressing the selected card again moves the cursor to the button that fits his state.
 * HeroesView joins list, preview, description and buttons, while HeroesController shares the
 * unlock and badge controllers with the widgets that show them. Cards are made by a factory given
 * to the list, so all that a card needs is created inside Card.
 */
using Quendal.Core;
using Quendal.UI;

namespace Quendal.Content;

/// <summary>All heroes as cards; the one who is looked at stands beside them.</summary>
internal static class RosterWindow
{
    public static Node Build()
    {
        var list = new ListController();
        var cards = Kit.Cells(3, 3, 0, 440);
        var preview = new HeroPreview(name: null, showUpgrades: false);
        var description = Description();
        var badge = new HeroBadgeController { _ignoreSkins = true };
        var way = Kit.Words("", Fonts.Small, Tones.Text, Align.Left);
        var unlockView = new HeroUnlockView { _way = way.Label.Localized("ui/hero_way") };
        // The click goes to the unlock view, while the price's controller goes to the unlock
        // controller below. Both must belong to this one widget, or the price shown and the price
        // paid could part ways.
        var price = Widgets.Pay("ui/unlock", _ => unlockView.UI_UnlockClick(), 520);
        var unlock = new HeroUnlockController { _priceController = price.Controller };
        var locked = Parts.Part("Unlock", [unlock, unlockView], way.Sized(254, 118).At(Anchor.Left, 8), price.At(Anchor.Right));
        // Made before the buttons, since they call its methods; the fields that need the buttons
        // are filled in once those exist.
        var view = new HeroesView { _listController = list, _preview = preview.Controller, _description = description.Controller };
        var select = Kit.Button("ui/select", Tones.Main, view.UI_SelectClick, 380, Sizes.LargeButton);
        var upgrade = Kit.Button("ui/upgrade", Tones.Other, view.UI_UpgradeClick, 380, Sizes.LargeButton).Badged(badge);
        // Shares one rectangle with the locked strip. The view gets the two as opposite target
        // lists, so a new button belongs in the strip for the state in which it should appear.
        var unlocked = Kit.Box(upgrade.At(Anchor.Left), select.At(Anchor.Right));
        (view._lockedTargets, view._unlockedTargets) = ([locked], [unlocked]);
        (view._selectButton, view._selectText) = (select.Control, select.Label.Localized());
        var frame = Kit.Hall("ui/page_heroes",
            preview.Node.Put((0, 0, 790, 780), (0, 0, 956, 700)),
            Kit.Box(locked.Over(), unlocked.Over()).Put((0, 802, 790, 118), (0, 716, 956, 118)),
            Parts.Part("Cards", [list, new ListView { _listItem = Parts.Entry("Hero", () => Card(GoOn)), _itemsParent = cards }], cards.Over())
                .Put((814, 0, 982, 440), (0, 856, 956, 440)),
            description.Put((814, 464, 982, 462), (0, 1312, 956, 298)));
        return Parts.Window(MainMenuWindows.Heroes, frame, new HeroesController { _heroUnlockController = unlock, _heroBadgeController = badge }, view);

        // Picks the target by state: the price while the locked strip is active, then the select
        // button if it can be pressed, and the upgrade button if it cannot.
        void GoOn() => CursorHome.LeadTo(locked.Active ? price.Look.Control : select.Control.Interactable ? select.Control : upgrade.Control);
    }

    /// <param name="chosenAgain">The player presses the hero that he is looking at already.</param>
    private static Node Card(Action chosenAgain)
    {
        // The main button starts disabled and follows the entry's Selected value further down, so
        // a card takes that role while it is the selected one.
        var (entry, item, begin) = (new ListItemController(), new ListItemView(), new MainButton { Enabled = false });
        var plate = Kit.Plate(Tones.Raised).Pressable(Choose).With(begin);
        var face = Kit.Picture(null, 230);
        var halo = Kit.Halo(HeroPreview.Light, 290, face);
        var name = Kit.Words("", Fonts.Outlined(38), Color.White);
        var number = Kit.Tag("", Tones.Yes, 54);
        var level = Widgets.Trait(number, number.Label);
        var word = Kit.Words("", Fonts.Text, Tones.Quiet);
        var cards = Kit.Progress(Tones.Other, 260, height: 48);
        var padlock = Kit.Lock(72);
        var ready = Kit.Tag("ui/hero_ready", Tones.Yes, 44);
        var selected = Kit.Disc(Tones.Yes, Icons.Tick).Tip("ui/selected");
        var locked = Kit.Box(padlock.At(Anchor.Top, 84, -200), ready.At(Anchor.Top, 0, -226), cards.At(Anchor.Bottom, 0, 34));
        var unlocked = Kit.Row(4, word, level);
        var info = new HeroCommonInfoController();
        var badge = new HeroBadgeController();
        // The word stands alone here; the number beside it is a tag with its own label.
        word.Label.Localized("ui/level_value").SetParam("value", "");
        item._selectedImages = [plate.Ring];
        entry.Selected.OnValueChanged += isShown => begin.Enabled = isShown;
        plate.Holding(
            halo.At(Anchor.Top, 0, -6),
            name.Sized(-32, 56).At(Anchor.TopEdge, 0, -284),
            locked.Over(),
            unlocked.At(Anchor.Bottom, 0, 32),
            selected.At(Anchor.TopLeft, 18, -18)).Badged(badge);
        // The info and badge controllers appear twice: as components or badge of this card and as
        // fields of its HeroListItemController. They must stay the same instances, or the
        // controller would update something that the card does not show.
        Component[] parts =
        [
            entry,
            item,
            info,
            new HeroCommonInfoView { _name = name.Label.Localized(), _currentLevel = level.Controller },
            new HeroListItemController { _portraits = HeroFaces.Large, _commonInfoController = info, _heroBadgeController = badge },
            new HeroListItemView
            {
                _portrait = face.Image,
                _locked = ShowLocked,
                _lockedParent = locked,
                _unlockedParent = unlocked,
                _readyToUnlockParent = ready,
                _notReadyToUnlockParent = padlock,
                _selectedParent = selected,
                _cardsToUnlock = cards.Label.Localized("ui/hero_cards"),
                _cardsBar = cards.Progress,
            },
        ];
        return Parts.Part("Hero", parts, plate.Over());

        void Choose()
        {
            // Has to be asked before UI_Click, which may select the entry. Otherwise the first
            // press on a card would already count as the second and send the cursor away. The
            // click itself follows in both cases.
            if (entry.Selected.Value)
                chosenAgain();
            item.UI_Click();
        }

        // Sets picture, halo and plate for both answers, so a card that is unlocked while on show
        // returns fully to its bright look.
        void ShowLocked(bool isLocked)
        {
            face.IsGrey = isLocked;
            halo.Light = isLocked ? Color.Clear : HeroPreview.Light.Fade(0.5f);
            plate.Paint(isLocked ? Tones.Sunk : Tones.Raised);
        }
    }

    /// <summary>
    /// The well with the hero's text and the power-up he starts with. The power-up's controller is
    /// passed to the description view, which makes it part of the description's data flow and not
    /// of the page's.
    /// </summary>
    private static Widget<HeroDescriptionController, Node> Description()
    {
        var text = Kit.Words("", Fonts.Label);
        var powerUp = PowerUp();
        var well = Kit.Well(0, 0, 32).Shaped(isWide => text.Label.Font = isWide ? Fonts.Label : Fonts.Text).Holding(
            text.Put((40, 24, 902, 130), (28, 10, 900, 84)),
            powerUp.Put((28, 166, 926, 268), (20, 92, 916, 190)));
        return new("Description", new HeroDescriptionController(), well,
            new HeroDescriptionView { _description = text.Label.Localized(), _powerUpController = powerUp.Controller });
    }

    private static Widget<PowerUpController, PlateNode> PowerUp()
    {
        var medal = Kit.Medal(null, Tones.Teal, 150);
        var name = Kit.Words("", Fonts.CardName, Color.White, Align.Left);
        var text = Kit.Words("", Fonts.Text with { LineHeight = 34 }, Tones.Text, Align.TopLeft);
        var plate = Kit.Plate(Tones.Raised).Holding(
            medal.At(Anchor.Left, 24),
            Kit.Words("ui/hero_starts_with", Fonts.Small, Tones.Quiet, Align.Left).Put((198, 34, 700, 34), (198, 14, 690, 32)),
            name.Put((198, 68, 700, 54), (198, 44, 690, 50)),
            text.Put((198, 126, 700, 124), (198, 94, 690, 84)));
        // The description is first put through InWholePercent and then has its numbers marked; the
        // other way round, the conversion would have to cope with the marks. Rarity colours the
        // medal alone, and the second colour argument is ignored.
        return new("Power-up", new PowerUpController(), plate, new PowerUpView
        {
            _icon = medal.Icon,
            _name = name.Label.Localized(),
            _describe = words => text.Label.Text = Kit.MarkNumbers(PowerUpCards.InWholePercent(words), Tones.Coins),
            UseColors = (rarity, _) => medal.Tone = Tones.Of(rarity),
        });
    }
}
