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
        var heroes = Kit.Button("ui/page_heroes", Tones.Other, view.UI_ChangeHeroClick, 256, ButtonHeight).Badged(new HeroesBadgeController());
        var upgrade = Kit.Button("ui/upgrade", Tones.Other, view.UI_UpgradeHeroClick, 300, ButtonHeight).Badged(badge);
        var isHeroWaiting = new ObservableProperty<bool>();
        heroes.AsMain(isHeroWaiting, Priority.New);
        (view._callToUpgrade, view._callToHeroes) = (CallTo(upgrade), CallTo(heroes) + (isWaiting => isHeroWaiting.Value = isWaiting));
        var tabBadge = new HeroPageBadgeController();
        var preparation = new PreparationController { _badge = tabBadge };
        var page = Parts.Part("Heroes", [controller, preparation, view, new WearByRightClick()], Kit.Page(
            Kit.Box(
                Kit.Halo("#ffb45a", 900).At(Anchor.Center, 0, 80),
                Widgets.Figure(700).At(Anchor.Bottom, 0, 204),
                Kit.Row(16, name, level).At(Anchor.Top),
                Equipment(bag).Over(),
                traits.At(Anchor.Bottom, 0, 130),
                Kit.Row(16,
                    heroes,
                    upgrade,
                    Kit.Button("ui/crafting", Tones.Other, view.UI_CraftingClick, 256, ButtonHeight).Badged(CraftingWindows.NewBadge())
                        .OpensWith(TownPlace.Workshop)).At(Anchor.Bottom))
                .Put((0, 0, 868, 1004), (40, 0, 936, 950)),
            Sheet(bag).Put((892, 0, 964, 1004), (0, 970, 1016, 570))));
        return new TownPage(Icons.Hero, "ui/page_heroes", "#ff9a4a", page, tab =>
        {
            controller._footerButton = tab;
            tab._scrollSnapValidator.OnSelectionPageChnaged += _ =>
            {
                preparation.Decide();
                bag.ShowAll();
                World.First<InventoryView>()?.RevealImprovement();
            };
            return tabBadge;
        })
        { IsMain = preparation.IsAdvised, Worth = 1 };

        // gold is for what can be done now
        static Action<bool> CallTo(ButtonNode button) => isOfUse => button.Control.Tone = isOfUse ? Tones.Main : Tones.Other;
    }

    private static Node Equipment(InventoryController bag)
    {
        List<(EquipSlotController Slot, ItemThumbnailController Item, ObservableProperty<bool> IsAdvised)> places = [];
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
        var view = new EquipInventoryView { _slots = [.. places.Select(place => place.Slot)] };
        foreach (var (_, item, _) in places)
        {
            item.ShowLevelUp.OnValueChanged += _ => Advise();
            item.Level.OnValueChanged += _ => Advise();
        }

        return Parts.Part("Equipment", [new EquipInventoryController(), view],
            Kit.Column(22, left).At(Anchor.BottomLeft, 12, 290),
            Kit.Column(22, right).At(Anchor.BottomRight, -12, 290));

        // the piece that has grown least gains most by the next level, and costs least
        void Advise()
        {
            var growing = places.Where(place => place.Slot.Item.Value is not null && place.Item.ShowLevelUp.Value);
            var best = growing.OrderBy(place => place.Item.Level.Value).Select(place => place.IsAdvised).FirstOrDefault();
            foreach (var place in places)
                place.IsAdvised.Value = place.IsAdvised == best;
        }
    }

    /// <summary>Pressed while it is empty, it shows what there is for it.</summary>
    private static Widget<EquipSlotController, Node> Slot(
        InventoryController bag,
        List<(EquipSlotController Slot, ItemThumbnailController Item, ObservableProperty<bool> IsAdvised)> places,
        ItemType type,
        EquipLayer layer)
    {
        var empty = Kit.EmptySlot(Icons.Question).Pressable(() => bag.ToggleKind(type));
        bag.Kind.OnValueChanged += kind => empty.Ring.Enabled = kind == type;
        var tile = Widgets.Thumbnail().Introduced();
        var tileView = tile.Get<ItemThumbnailView>()!;
        // here everything is worn
        tileView._equipedParent = null;
        var kind = empty.Children.OfType<PictureNode>().Single();
        var view = new EquipSlotView { _itemTypeIcon = kind.Image, _itemControler = tile.Controller, _itemView = tileView };
        var controller = new EquipSlotController { _itemTypeIcons = SheetIcons.ItemTypes, Type = type, Layer = layer };
        var isAdvised = new ObservableProperty<bool>();
        tile.AsMain(isAdvised, Priority.AfterGold);
        places.Add((controller, tile.Controller, isAdvised));
        return new($"{layer}", controller, Kit.Box(empty, tile).Sized(Sizes.Tile, Sizes.Tile), view);
    }

    private static Node Sheet(InventoryController bag)
    {
        var inventory = Inventory(bag);
        var statistics = StatisticsSheet.Build();
        var tabs = Widgets.Tabs(440, ("ui/inventory", inventory, null), ("ui/statistics", statistics, null));
        tabs.Get<TabsPanelView>()!.SelectIndexOnShow = 0;
        // the page keys turn the town's pages, not these tabs
        tabs.Controller.Enabled = false;
        var room = new Margins(36, 122, 36, 12);
        return Kit.Panel(0, 0, tabs.At(Anchor.Top, 0, -24), inventory.Unshown().Over(room), statistics.Unshown().Over(room));
    }

    private static Node Inventory(InventoryController bag)
    {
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
        var all = Kit.Button("ui/inventory_all", Tones.Other, view.UI_ShowAllClick, 250, 68).Hidden();
        view._showAll = all;
        return Parts.Part("Inventory", [bag, view],
            Kit.Scroll(
                Widgets.Shelf(Kit.Heading("ui/inventory_equipment", all, sort), view._itemsController, begins: tile => tile.IsNext.Value),
                empty,
                Widgets.Shelf(Kit.Heading("ui/inventory_materials"), view._materialsController),
                Widgets.Shelf(Kit.Heading("ui/inventory_hero_materials"), view._heroMaterialsController),
                Widgets.Shelf(Kit.Heading("ui/inventory_consumables"), view._consumablesController)).Over());
    }
}
