/*
 * Builds the town page on which a hero is dressed, upgraded and looked at. One
 * InventoryController, the bag, is made in Build and handed to both halves, so that a pressed
 * equipment slot can choose the kind the inventory shows, and a better piece in the bag can change
 * the upgrade button. The two sides otherwise talk through observable values and callbacks set on
 * the views. Views that need a button, and buttons that need a view, are joined in two steps:
 * first the object, then its callback.
 */
using Quendal.Abilities;
using Quendal.Core;
using Quendal.Data;
using Quendal.Meta;
using Quendal.UI;

namespace Quendal.Content;

/// <summary>The selected hero between what he wears, and beside him a sheet with the bag and his statistics.</summary>
internal static class HeroPage
{
    private const float ButtonHeight = 108;

    /// <summary>Of the whole row: each way down from what the hero wears leads to one of them.</summary>
    private const float ButtonsWidth = 860;

    public static TownPage Build()
    {
        var controller = new HeroPageController();
        var bag = new InventoryController();
        var name = Kit.Words("", Fonts.Title, Color.White);
        var tag = Kit.Tag("", Tones.Yes, 54);
        var level = Widgets.Trait(tag, tag.Label);
        var traits = Widgets.Traits(showBonuses: true, showUpgrades: false, level.Controller);
        var badge = new HeroBadgeController();
        var view = new HeroPageView { _heroStats = traits.Controller, _name = name.Label.Localized(), _badge = badge };
        var newHero = new SimpleBadgeController();
        var heroes = Kit.Button("ui/page_heroes", Tones.Other, view.UI_ChangeHeroClick, 256, ButtonHeight).Badged(newHero);
        var upgrade = Kit.Button("ui/upgrade", Tones.Other, view.UI_UpgradeHeroClick, 300, ButtonHeight).Badged(badge);
        // Both handlers below share canUpgrade: the view's call writes it, and a change in the bag
        // reads it again.
        var (isHeroWaiting, canUpgrade) = (new ObservableProperty<bool>(), false);
        heroes.AsMain(isHeroWaiting, Priority.New);
        // Set after the view is made, because the button it colours already needs the view for its
        // click.
        view._callToHeroes = isWaiting =>
        {
            isHeroWaiting.Value = isWaiting;
            newHero.State.Value = isWaiting ? ShowState.ExcalationMark : ShowState.None;
            CallTo(heroes, isWaiting);
        };
        // Upgrading turns gold when it is possible and the bag holds nothing better. With
        // canUpgrade true and HoldsBetter true the button stays in its plain tone; once the better
        // piece is put on, the handler below turns it gold from the remembered value, without
        // another call from the view.
        view._callToUpgrade = can => CallTo(upgrade, (canUpgrade = can) && !bag.HoldsBetter.Value);
        bag.HoldsBetter.OnValueChanged += holdsBetter => CallTo(upgrade, canUpgrade && !holdsBetter);
        var page = Parts.Part("Heroes", [controller, view, new WearByRightClick()], Kit.Page(
            Kit.Box(
                Kit.Halo("#ffb45a", 900).At(Anchor.Center, 0, 80),
                Widgets.Figure(700).At(Anchor.Bottom, 0, 204),
                Kit.Row(16, name, level).At(Anchor.Top),
                Equipment(bag).Over(),
                traits.At(Anchor.Bottom, 0, 130),
                Kit.Row(16,
                    heroes.Growing(),
                    upgrade.Growing(),
                    Kit.Button("ui/crafting", Tones.Other, view.UI_CraftingClick, 256, ButtonHeight).Badged(CraftingWindows.NewBadge()).Growing()
                        .OpensWith(TownPlace.Workshop)).Sized(ButtonsWidth).At(Anchor.Bottom))
                .Put((0, 0, 868, 1004), (40, 0, 936, 950)),
            Sheet(bag).Put((892, 0, 964, 1004), (0, 970, 1016, 570))));
        // The callback gets the tab of this page, which the controller needs as its footer button,
        // and returns the controller of the tab's badge.
        return new TownPage(Icons.Hero, "ui/page_heroes", "#ff9a4a", page, tab =>
        {
            controller._footerButton = tab;
            // Runs at a change of page whichever page was chosen, as the argument is ignored.
            // ShowAll comes before RevealImprovement, so that the better piece is not looked for
            // in a bag narrowed to one kind. Without an InventoryView in the scene the second step
            // does nothing.
            tab._scrollSnapValidator.OnSelectionPageChnaged += _ =>
            {
                bag.ShowAll();
                World.First<InventoryView>()?.RevealImprovement();
            };
            return new HeroPageBadgeController();
        })
        { Worth = 1 };

        // gold is for what is to be done now; before upgrades the hero puts on what he has
        static void CallTo(ButtonNode button, bool isDue) => button.Control.Tone = isDue ? Tones.Main : Tones.Other;
    }

    private static Node Equipment(InventoryController bag)
    {
        // Filled by the Slot calls in the two arrays below, so both arrays must be made before the
        // view copies the slots out of it. Its order is theirs: left column from MeleeWeapon to
        // RingRight, then the right one from Helmet to Boots.
        List<(EquipSlotController Slot, ObservableProperty<bool> IsAdvised)> places = [];
        Widget<EquipSlotController, Node>[] left =
        [
            Slot(bag, places, ItemType.MeleeWeapon, EquipLayer.MeleeWeapon),
            Slot(bag, places, ItemType.RangedWeapon, EquipLayer.RangedWeapon),
            Slot(bag, places, ItemType.Ring, EquipLayer.RingLeft),
            Slot(bag, places, ItemType.Ring, EquipLayer.RingRight),
        ];
        Widget<EquipSlotController, Node>[] right =
        [
            Slot(bag, places, ItemType.Helmet, EquipLayer.Helmet),
            Slot(bag, places, ItemType.Armor, EquipLayer.Armor),
            Slot(bag, places, ItemType.Amulet, EquipLayer.Amulet),
            Slot(bag, places, ItemType.Boots, EquipLayer.Boots),
        ];
        var controller = new EquipInventoryController();
        var view = new EquipInventoryView { _slots = [.. places.Select(place => place.Slot)] };
        // Compares the layer and not the item type, because the two ring slots share a type. If
        // RingRight is advised, that slot gets true and the other seven, RingLeft among them, get
        // false.
        controller.Advised.OnValueChanged += layer => places.ForEach(place => place.IsAdvised.Value = place.Slot.Layer == layer);
        return Parts.Part("Equipment", [controller, view],
            Kit.Column(22, left).At(Anchor.BottomLeft, 12, 290),
            Kit.Column(22, right).At(Anchor.BottomRight, -12, 290));
    }

    /// <summary>Pressed while it is empty, it shows what there is for it.</summary>
    private static Widget<EquipSlotController, Node> Slot(
        InventoryController bag,
        List<(EquipSlotController Slot, ObservableProperty<bool> IsAdvised)> places,
        ItemType type,
        EquipLayer layer)
    {
        var empty = Kit.EmptySlot(Icons.Question).Pressable(() => bag.ToggleKind(type));
        // The ring follows the kind chosen in the bag, whichever slot chose it. Choosing
        // ItemType.Ring therefore lights both ring slots.
        bag.Kind.OnValueChanged += kind => empty.Ring.Enabled = kind == type;
        var tile = Widgets.Thumbnail().Introduced();
        var tileView = tile.Get<ItemThumbnailView>()!;
        // here everything is worn, and only one piece asks for an upgrade
        tileView._equipedParent = tileView._levelUpParent = null;
        // Single throws unless the empty slot has exactly one picture among its direct children,
        // so a second picture there would break the building of the page.
        var kind = empty.Children.OfType<PictureNode>().Single();
        var view = new EquipSlotView { _itemTypeIcon = kind.Image, _itemControler = tile.Controller, _itemView = tileView };
        var controller = new EquipSlotController { _itemTypeIcons = SheetIcons.ItemTypes, Type = type, Layer = layer };
        var isAdvised = new ObservableProperty<bool>();
        // One flag drives two things: the rising mark on the tile here, and the tile's place as a
        // main target in the next line. Equipment sets it through the list of places.
        isAdvised.OnValueChanged += isOn => tile.Look.CanRise.Active = isOn;
        tile.AsMain(isAdvised, Priority.AfterGold);
        places.Add((controller, isAdvised));
        // The worn tile lies over the empty slot in the same box. The part is named after the
        // layer, which keeps the two rings apart.
        return new($"{layer}", controller, Kit.Box(empty, tile).Sized(Sizes.Tile, Sizes.Tile), view);
    }

    private static Node Sheet(InventoryController bag)
    {
        var inventory = Inventory(bag);
        var statistics = StatisticsSheet.Build();
        var tabs = Widgets.Tabs(440, ("ui/inventory", inventory, null), ("ui/statistics", statistics, null));
        // The first tab, the inventory, is the one selected when the tabs are shown.
        tabs.Get<TabsPanelView>()!.SelectIndexOnShow = 0;
        // the page keys turn the town's pages, not these tabs
        tabs.Controller.Enabled = false;
        var room = new Margins(36, 122, 36, 12);
        return Kit.Panel(0, 0, tabs.At(Anchor.Top, 0, -24), inventory.Unshown().Over(room), statistics.Unshown().Over(room));
    }

    private static Node Inventory(InventoryController bag)
    {
        // Made without a click because the view below needs this button's label first; the click
        // is set once the view exists.
        var sort = Kit.Button("ui/sort_by_rarity", Tones.Neutral, null, 340, 68, Icons.Sort);
        var empty = Kit.Row(0, Kit.Empty(Icons.Chest, "ui/inventory_empty_title", "ui/inventory_empty"));
        var view = new InventoryView
        {
            _itemsController = new ListController(),
            _materialsController = new ListController(),
            _heroMaterialsController = new ListController(),
            _consumablesController = new ListController(),
            _equipmentSortType = sort.Label.Localized(),
            _emptyInfo = empty,
        };
        sort.Control.Clicked = view.UI_SortEquipmentClick;
        // Starts hidden and is handed to the view as _showAll, so the view decides when the way
        // back to the whole bag is seen.
        var all = Kit.Button("ui/inventory_all", Tones.Other, view.UI_ShowAllClick, 250, 68).Hidden();
        view._showAll = all;
        var wear = Kit.Button("ui/equip_best", Tones.Main, () => bag.WearBestCommand(), 560, icon: Icons.Rise).AsMain().Hidden();
        var shelves = Kit.Scroll(
            Widgets.Shelf(Kit.Heading("ui/inventory_equipment", all, sort), view._itemsController, begins: tile => tile.Badge.Value == ShowState.Upgrade),
            empty,
            Widgets.Shelf(Kit.Heading("ui/inventory_materials"), view._materialsController),
            Widgets.Shelf(Kit.Heading("ui/inventory_hero_materials"), view._heroMaterialsController),
            Widgets.Shelf(Kit.Heading("ui/inventory_consumables"), view._consumablesController)).Over();
        // The button must be switched before MakeRoom, which reads its Active. When the last
        // better piece is gone the button hides at once, but the shelves keep their margin until
        // the view calls _makeRoom.
        bag.HoldsBetter.OnValueChanged += holdsBetter =>
        {
            wear.Active = holdsBetter;
            if (holdsBetter)
                MakeRoom();
        };
        view._makeRoom = MakeRoom;
        return Parts.Part("Inventory", [bag, view], wear.At(Anchor.Top), shelves);

        // Leaves the button's height and 14 more free above the shelves while the button is shown,
        // and nothing when it is hidden.
        void MakeRoom() => shelves.Over(new Margins(0, wear.Active ? Sizes.Button + 14 : 0, 0, 0));
    }
}
