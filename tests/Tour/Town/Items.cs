/*
 * Photographs the hero page and the item detail window, with items made for the purpose. Arrive
 * enters a town and turns to the hero page, Give puts a new item into the bag, and Wear equips it
 * through the detail controller. Show opens the detail window, may run one more command in it, and
 * takes the picture through Look. What is worn or learnt stays until the next Arrive, so later
 * pictures in a town build on earlier steps.
 */
using Playing;
using Quendal.Abilities;
using Quendal.Core;
using Quendal.Data;
using Quendal.Meta;
using Quendal.UI;
using static Quendal.Data.ItemRarity;

namespace Tour;

/// <summary>The hero page empty, ordinary and full, and the windows about items of each kind.</summary>
internal sealed class Items : Stop
{
    private const int HeroPage = 1;
    private const int Bow = 1001006;
    private const int Ring = 1005002;
    private const int SetMace = 1001013;
    private const int Visor = 1003003;
    private const int SetMask = 1003012;
    private const int ArtifactBow = 1001017;

    private static InventoryService Bag => Session.Get<InventoryService>();

    private static InventoryItemDetailController Detail => Workflow.Instance.ControllerLocator.Get<InventoryItemDetailController>()!;

    public override void Visit(Guide guide)
    {
        Arrive(guide, Past.Beginner);
        // The list is copied first, so that removing does not change the collection that is being
        // read.
        Bag.Remove([.. Bag.Equipments.Value]);
        Look(guide, "page-empty");

        Arrive(guide, Past.Veteran);
        // The whole array is built before anything is worn, so all five items are in the bag
        // first.
        Array.ForEach([Give(SetMask, Set, 20), Give(SetMace, Set, 20), Give(1005001, Uncommon, 17), Give(1005003, Rare, 8), Give(1002002, Rare, 24)], Wear);
        Look(guide, "page");
        Show(guide, "weapon", Give(Bow, Epic, 23));
        // Takes what is worn, not a new item, so a melee weapon must have been equipped above.
        Show(guide, "set-piece", Session.Get<EquipService>().Slots[EquipLayer.MeleeWeapon]!);
        Show(guide, "ring-at-its-limit", Give(Ring, Common, 19));
        // This and the next line index the bag directly, so the veteran must own at least one
        // consumable and one material.
        Show(guide, "potion", Bag.Consumables.Value[0]);
        Show(guide, "material", Bag.Materials.Value[^1]);
        Show(guide, "compare", Give(Bow, Epic, 23), () => Detail.ShowCompareSlotCommand(0));
        Show(guide, "respec", Give(Bow, Epic, 43), Detail.RespecCommand);
        // The same command as for the picture before, but on a legendary bow of level 0 instead of
        // an epic one of level 43.
        Show(guide, "dismantle", Give(Bow, Legendary, 0), Detail.RespecCommand);
        UpgradingAndWearing(guide);

        Arrive(guide, Past.Hoarder);
        guide.SpeakAtLength();
        Look(guide, "page-full");
        Show(guide, "artifact", Give(ArtifactBow, Artifact, 60));
        // Perks at their highest and three strong items come before the statistics, which then
        // show high values.
        Session.Get<PlayerPerksService>().Perks.ForEach(perk => perk.CurrentLevel.Value = perk.MaxLevel);
        Array.ForEach([Give(SetMace, Set, 20), Give(Bow, Legendary, 60), Give(1002002, Legendary, 60)], Wear);
        // The tab panel is sought among inactive objects too, and Single demands exactly one. The
        // scroller below is sought among active ones, so the tab has to be selected and given a
        // moment first.
        World.First<HeroPageView>()!.Object.GetBelow<TabsPanelController>(inactiveToo: true).Single().Select(1);
        guide.Pass(0.2f);
        var sheet = World.First<CurrentStatsView>()!.Object.GetBelow<Scroller>(inactiveToo: false).Single();
        foreach (var (name, position) in ((string, float)[])[("statistics", 0.87f), ("statistics-defence", 0.2f)])
        {
            sheet.VerticalPosition = position;
            Look(guide, name);
        }
    }

    private static void UpgradingAndWearing(Guide guide)
    {
        using var film = new Film(4, 640, 360);
        guide.Resize(640, 360);
        Detail.Open(Give(Visor, Epic, 23), viewOnly: false);
        guide.Pass(0.7f);
        // The buttons are looked up afresh for each deed, since the upgrade may change the window
        // before the item is equipped. Each click is filmed at once, to catch its effect from the
        // start, and eight moments go into one film.
        foreach (var deed in (string[])["ui/upgrade", "ui/equip"])
        {
            Hands.ButtonsFor(deed).First().Clicked!();
            guide.Shoot(film, moments: 4, interval: 0.08f);
            guide.Pass(0.5f);
        }

        film.Save("items-upgrading-and-wearing");
    }

    private static void Arrive(Guide guide, Past past)
    {
        guide.Town(past);
        Session.Pages.GoTo(HeroPage);
    }

    private static EquipItem Give(int id, ItemRarity rarity, int level)
    {
        // The cast demands the id of a wearable item; any other id fails here.
        var item = (EquipItem)Session.Get<ItemService>().CreateItem(id, 1, level, rarity)!;
        Bag.Add(item);
        return item;
    }

    private static void Wear(EquipItem item)
    {
        // The detail controller is given the item without its window being opened, as EquipCommand
        // acts on the item set last.
        Detail.SetItem(item, viewOnly: false, null);
        Detail.EquipCommand();
    }

    private static void Show(Guide guide, string name, BaseItem item, Action? then = null)
    {
        Detail.Open(item, viewOnly: false);
        then?.Invoke();
        Look(guide, name);
        guide.CloseWindows();
    }

    private static void Look(Guide guide, string name)
    {
        guide.Pass(0.7f);
        guide.TallAndWide(name);
    }
}
