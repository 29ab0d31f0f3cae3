using System.Text.RegularExpressions;
using Playing;
using Quendal.Abilities;
using Quendal.Content;
using Quendal.Core;
using Quendal.Data;
using Quendal.Meta;
using Quendal.UI;

namespace Game.Tests.Town;

/// <summary>The real town with the hero page open, and what a player does there with the mouse. He scrolls without a wheel.</summary>
public abstract class RealHeroPage : RealTown
{
    private protected const int Axe = 1001001;
    private protected const int Sword = 1001002;
    private protected const int MeleeInsignia = 900005;
    private protected const int RedPotion = 910001;

    private protected RealHeroPage(Past past) : base(past) => GoToHeroes();

    private protected static List<EquipItem> Bag => Get<InventoryService>().Equipments.Value;

    private protected static SceneObject Page => World.First<HeroPageView>()!.Object;

    /// <summary>The lines of the focused window or else of the page, as the player reads them.</summary>
    private protected static List<string> Lines => [.. Stats.Select(line => Plain(line.Label))];

    /// <summary>What stands at the right end of each line: the difference to what is worn.</summary>
    private protected static List<string> Differences =>
        [.. Stats.Select(line => string.Concat(line.GetBelow<Label>(inactiveToo: false).Where(label => label != line.Label).Select(Plain)))];

    private static IEnumerable<StatNode> Stats =>
        (Manager.FocusedWindow?.Object ?? Page).GetBelow<Label>(inactiveToo: false).Select(label => label.Object.Parent).OfType<StatNode>().Distinct();

    private protected static EquipItem? Worn(EquipLayer layer) => Get<EquipService>().Slots.GetValueOrDefault(layer);

    private protected static EquipItem Find(int id, ItemRarity rarity, int level)
    {
        var item = (EquipItem)Get<ItemService>().CreateItem(id, 1, level, rarity)!;
        Get<InventoryService>().Add(item);
        return item;
    }

    private protected void GoToHeroes()
    {
        Click("ui/page_heroes");
        Wait(0.4f);
    }

    /// <summary>Clicks the item's tile, in the bag or on the hero.</summary>
    private protected void Look(BaseItem item)
    {
        var bag = World.First<InventoryView>()!.Object.GetBelow<Scroller>(inactiveToo: true).Single();
        for (var position = 1f; ; position -= 0.1f)
        {
            Assert.True(position > -0.05f, $"{item.Title} cannot be reached");
            bag.VerticalPosition = MathF.Max(0, position);
            Host.Step(2);
            if (Page.GetBelow<ItemThumbnailController>(inactiveToo: false).FirstOrDefault(tile => tile.Item == item)?.Object is Node tile
                && NextSelectable.IsInFront(tile))
            {
                Click(tile);
                return;
            }
        }
    }

    private protected void Wear(EquipItem item)
    {
        Look(item);
        Click("ui/equip");
    }

    private protected void Drink(int potion)
    {
        Look(Get<InventoryService>().Consumables.Value.Single(item => item.ID == potion));
        DoubleClick("ui/consume");
        Dismiss();
    }

    private protected void GoDown()
    {
        Click("ui/page_world");
        Wait(0.4f);
        Play();
    }

    private static string Plain(Label label) => Regex.Replace(label.Text, "<[^>]*>", "");
}
