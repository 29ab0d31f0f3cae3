using Quendal.Core;
using Quendal.Meta;
using Quendal.UI;

namespace Quendal.Content;

/// <summary>
/// What the hand leads a new player through: a weapon, the first quest's reward, the first perk. Only the first time does the rest of the town wait for him;
/// afterwards he knows what the hand is, and may do something else.
/// </summary>
internal sealed class TownTutorials(Node town, Node[] windows)
{
    /// <summary>Belongs in front of all windows.</summary>
    public static Node Build(Node town, Node[] windows)
    {
        var tutorials = new TownTutorials(town, windows);
        var (equip, story, perks) = (tutorials.Equip(), tutorials.Story(), tutorials.Perks());
        return TutorialOverlay.Build(
                tutorials.Words(equip._view!, Icons.Sword, "hints/tutorial_equip", until: equip._steps[0]),
                tutorials.Words(story._view!, Icons.Quests, "hints/tutorial_quest", until: story._steps[1]),
                tutorials.Words(perks._view!, Icons.Perks, "hints/tutorial_perk", until: perks._steps[0]))
            .With([equip, .. equip._steps, story, .. story._steps, perks, .. perks._steps, new MagicChestTutorialPartController()]);
    }

    /// <summary>
    /// A reason is given once, at the first control. From then on, and on any other page, the glove leads without words, which would lie over what there is to
    /// read.
    /// </summary>
    private Node Words(BaseView view, Sprite icon, string text, BaseTutorialStep until)
    {
        until.OnCompleted += view.Hide;
        town.GetBelow<HorizontalScrollSnapValidator>(inactiveToo: true).Single().OnSelectionPageChnaged += _ => view.Hide();
        return TutorialOverlay.Caption(view, icon, text);
    }

    private EquipTutorialPartController Equip()
    {
        var bag = One<InventoryView>(town)._itemsController.Object.Get<ShelfView>();
        var wear = Tap(One<InventoryItemDetailView>(Window(MainMenuWindows.ItemDetail))._equipButton);
        return new()
        {
            _view = new EquipTutorialPartView(),
            _steps =
            [
                Page("ui/page_heroes"),
                new OpenEquipmentDetail { _listView = bag, _productID = EquipTutorialPart.ItemID, _rarity = EquipTutorialPart.Rarity },
                wear,
            ],
            _equipAxe = wear,
        };
    }

    private MainStoryTutorialPartController Story()
    {
        var claimAll = Tap(One<QuestsView>(Window(MainMenuWindows.Quests))._claimAllButton.Object);
        return new()
        {
            _view = new MainStoryTutorialPartView(),
            // the window stays open to him: more rewards may wait on its other tabs
            _steps = Offered(Page("ui/page_world"), Tap(Named(town, "ui/quests")), claimAll, new CloseWindow { _windowID = MainMenuWindows.Rewards }),
            _claimAll = claimAll,
        };
    }

    private PerksTutorialPartController Perks()
    {
        var cards = One<PlayerPerksView>(town)._combatListController;
        var detail = Window(Windows.PerkDetail);
        var buy = Tap(One<PerkDetailView>(detail)._paymentPriceController.Object);
        return new()
        {
            _view = new PerksTutorialPartView(),
            _steps = Offered(
                Page("ui/page_perks"),
                new SelectPerk
                {
                    _listController = cards,
                    _listView = cards.Object.Get<ListView>(),
                    _perkID = PerksTutorialPart.PerkID,
                    _perkDetailController = One<PerkDetailController>(detail),
                },
                buy),
            _buyPerk = buy,
        };
    }

    private static List<BaseTutorialStep> Offered(params List<BaseTutorialStep> steps)
    {
        steps.ForEach(step => step._isOffer = true);
        return steps;
    }

    private SelectPage Page(string title)
    {
        var tab = town.GetBelow<FooterMenuButton>(inactiveToo: true).Single(button => button.Object.Name == title);
        return new SelectPage { _scroller = tab._scrollSnapValidator._scrollSnap, _page = tab.Page, _handTarget = tab._button.Node };
    }

    private Node Window(string id) => windows.Single(window => window.Name == id);

    private static TapToButton Tap(SceneObject place)
    {
        var button = place.GetBelow<Button>(inactiveToo: true).First();
        return new TapToButton { _button = button, _handTarget = button.Node };
    }

    private static Node Named(Node screen, string name) => screen.GetBelow<Button>(inactiveToo: true).Single(button => button.Object.Name == name).Node;

    private static T One<T>(Node screen) where T : Component => screen.GetBelow<T>(inactiveToo: true).Single();
}
