/*
 * Checks the crafting systems for fusing, dismantling, brewing, forging and cooking against one
 * test account. They share a workflow: UpdateRecipe chooses the working recipe, AddResources fills
 * the workbench slots, and Create consumes the materials and hands out the products. Lay performs
 * the first two steps, and Stock also grants what the recipe asks for. Results are read from the
 * inventory, the product counts and the badges, so a test covers both the workbench and what the
 * player ends up owning.
 */
using Quendal.Abilities;
using Quendal.Data;
using Quendal.Meta;
using static Quendal.Data.ItemRarity;

namespace Game.Tests.Meta;

public sealed class CraftingTests : IDisposable
{
    private const int Sword = 1001002;
    private const int Mace = 1001003;
    private const int MeleeInsignia = 900005;
    private const int RareOre = 900102;
    private const int Herb = 900131;
    private const int Keepsake = 900500;
    private const int BrownPotion = 910002;
    private const int SetMace = 1001013;
    private const int EngineeringPerk = 21;
    private const int AlchemyPerk = 22;

    private readonly Account _account = new();

    private FuseItemCraftingSystem Fuse => _account.Get<FuseItemCraftingSystem>();

    private DismantleItemCraftingSystem Dismantle => _account.Get<DismantleItemCraftingSystem>();

    private AlchemyCraftingSystem Still => _account.Get<AlchemyCraftingSystem>();

    private CraftItemCraftingSystem Forge => _account.Get<CraftItemCraftingSystem>();

    public void Dispose() => _account.Dispose();

    [Fact]
    public void Three_equal_items_become_one_that_keeps_the_best_level_and_the_place_of_the_worn_one()
    {
        var slots = _account.Get<EquipService>().Slots;
        var first = Give(Sword, Common, level: 7);
        // The account already wears a common sword. With this one there are two, and fusing needs
        // three; the next one lights the badge.
        Assert.False(Fuse.ShowBadge.Value);
        var second = Give(Sword, Common, level: 5);
        Assert.True(Fuse.ShowBadge.Value);

        Lay(Fuse, second, second, first);
        // Picking an item chooses the recipe without laying the item down, so two of three slots
        // are filled here.
        Assert.False(Fuse.CanCreate.Value);
        Fuse.AddResources(slots[EquipLayer.MeleeWeapon]!);
        Fuse.Create();
        // A second Create in a row must change nothing: the sword stays Uncommon.
        Fuse.Create();

        // Level 7 is the highest of the three, and the result lands in the slot of the worn sword.
        // Count leaves worn items out, hence 0 below.
        Assert.True(slots[EquipLayer.MeleeWeapon] is { ID: Sword, Rarity: Uncommon, Level: 7 });
        Assert.Equal((0, false), (_account.Inventory.Count(Sword), Fuse.ShowBadge.Value));
    }

    [Fact]
    public void Two_epic_items_need_a_keepsake_and_the_legendary_one_is_the_last()
    {
        var first = Give(Mace, Epic);
        var second = Give(Mace, Epic);
        // The badge goes by the two maces; the keepsakes are granted afterwards.
        Assert.True(Fuse.ShowBadge.Value);
        _account.Products.AddProduct(Keepsake, 2);
        Assert.False(Fuse.IsSupported(Material(Keepsake)));

        Lay(Fuse, first, first, second, Material(Keepsake));
        Fuse.Create();

        var made = Assert.Single(_account.Inventory.Equipments.Value, item => item.ID == Mace);
        // One of the two keepsakes is used up, and the Legendary mace can't be picked for another
        // fusion.
        Assert.Equal((Legendary, 1, false), (made.Rarity, _account.Products.GetProductCount(Keepsake), Fuse.IsSupported(made)));
    }

    [Fact]
    public void One_piece_in_all_slots_is_not_fused()
    {
        var only = Give(Mace, Common);
        // The same object fills the slots, so counting filled slots is not enough: Create has to
        // see that it is one mace and leave it in the bag.
        Lay(Fuse, only, only, only, only);
        Fuse.Create();
        Assert.Same(only, Assert.Single(_account.Inventory.Equipments.Value, item => item.ID == Mace));
    }

    [Fact]
    public void Another_recipe_gives_back_what_lay_on_the_workbench()
    {
        List<BaseItem> released = [];
        Fuse.OnItemReleasedFromWorkbench += released.Add;
        var mace = Give(Mace, Common);
        Lay(Fuse, mace, mace);
        // Picking the rare sword switches the recipe. The mace is released once, and as the sword
        // was picked but not laid, the workbench is empty.
        Lay(Fuse, Give(Sword, Rare));
        Assert.Equal([mace], released);
        Assert.True(Fuse.WorkbenchIsEmpty());
    }

    [Theory]
    [InlineData(Common, -1, 1, 0)]
    [InlineData(Rare, -1, 9, 1)]
    [InlineData(Rare, 4, 9, 3)]
    [InlineData(Legendary, 4, 81, 0)]
    [InlineData(Mythical, -1, 1, 0)]
    public void Dismantling_gives_loot_by_rarity_and_engineering(ItemRarity rarity, int rank, int insignia, int rareOre)
    {
        SetRank(EngineeringPerk, rank);
        var mace = Give(Mace, rarity);
        Lay(Dismantle, mace, mace);
        Dismantle.Create();
        Assert.Equal((0, insignia, rareOre), (_account.Inventory.Count(Mace), _account.Inventory.Count(MeleeInsignia), _account.Inventory.Count(RareOre)));
    }

    [Theory]
    [InlineData(-1, false, 25)]
    [InlineData(4, false, 60)]
    [InlineData(-1, true, 100)]
    public void A_share_of_the_upgrade_materials_comes_back(int rank, bool byToken, int percent)
    {
        SetRank(EngineeringPerk, rank);
        var mace = Give(Mace, Rare, level: 30);
        // Level 30 was paid for with the rows 1 to 30; row 0 is not a step anyone pays for.
        var spent = Enumerable.Range(1, 30).Sum(level => mace.Data.LevelsPrice[level].Material.Count);

        var preview = Dismantle.GetOrUpdateRecipe(mace, addItem: true, 0, ignoreEngineering: byToken, onlyInsignia: true)!;

        // Integer division rounds the share down. The nine insignia that a rare mace yields by its
        // rarity are not part of this preview.
        Assert.Equal([new ItemStack(MeleeInsignia, spent * percent / 100)], preview.Products);
        // Asking for a preview must leave the workbench without a working recipe.
        Assert.Null(Dismantle.WorkingRecipe.Value);
    }

    [Fact]
    public void An_item_taken_back_from_dismantling_takes_its_products_along()
    {
        EquipItem[] maces = [Give(Mace, Common), Give(Mace, Uncommon), Give(Mace, Common)];
        foreach (var mace in maces)
            Lay(Dismantle, mace, mace);
        // Unlike fusing, picking another item here extends the recipe. The products merge into one
        // stack: 1 + 3 + 1 = 5 insignia.
        Assert.Equal([new ItemStack(MeleeInsignia, 5)], Dismantle.WorkingRecipe.Value!.Products);

        Dismantle.TakeBack(0);
        // Taking back slot 0 moves the other two maces up, and its single insignia leaves the
        // products, so 4 remain.
        Assert.Equal(maces[1..], Dismantle.WorkbenchSlots.Value.Select(slot => slot.Content.Value));
        Dismantle.Create();

        Assert.Same(maces[0], Assert.Single(_account.Inventory.Equipments.Value, item => item.ID == Mace));
        Assert.Equal(4, _account.Inventory.Count(MeleeInsignia));
        Assert.False(Dismantle.IsSupported(_account.Get<EquipService>().Slots[EquipLayer.MeleeWeapon]));
    }

    [Fact]
    public void A_product_that_is_no_item_still_reaches_the_player()
    {
        var mace = Give(Mace, Uncommon);
        List<BaseItem>? created = null;
        Dismantle.OnItemsCreated += items => created = items;
        // The new item service has an empty design, so it can't make an item of the insignia. It
        // is swapped in after Give, which needs the real one to create the mace.
        _account.Services.Set(new ItemService(Account.Design, new ItemFactory(new GameDesignDatabase()), _account.Products));

        Lay(Dismantle, mace, mace);
        Dismantle.Create();

        // The three insignia are still counted for the player. The event is raised too, with an
        // empty list rather than not at all.
        Assert.Equal((3, 0), (_account.Inventory.Count(MeleeInsignia), created?.Count));
    }

    [Theory]
    [InlineData(-1, 8)]
    [InlineData(0, 7)]
    [InlineData(4, 3)]
    public void The_profession_saves_materials(int rank, int herbs)
    {
        SetRank(AlchemyPerk, rank);
        Lay(Still, Recipe(Still, BrownPotion));
        Assert.Equal(new ItemStack(Herb, herbs), Still.WorkbenchSlots.Value[0].RequiredItemStack.Value);
    }

    [Fact]
    public void A_potion_takes_materials_and_price_to_the_last_unit_and_no_further()
    {
        var recipe = Recipe(Still, BrownPotion);
        Stock(Still, recipe);
        // The account starts with 1000 coins and the potion costs 150. Taking 851 leaves 149, one
        // too few, and the next coin makes it possible.
        _account.Products.RemoveProduct(ProductID.Coins, 851);
        Assert.Equal((false, ShowState.None), (Still.CanCreate.Value, recipe.Badge.Value));
        _account.Products.AddProduct(ProductID.Coins, 1);
        // A recipe that can be made marks itself, but does not light the badge of the whole
        // system.
        Assert.Equal((true, ShowState.Craft, false), (Still.CanCreate.Value, recipe.Badge.Value, Still.ShowBadge.Value));

        Still.Create();
        Assert.Equal((1, 0, 0), (_account.Inventory.Count(BrownPotion), _account.Inventory.Count(Herb), _account.Inventory.Count(ProductID.Coins)));

        // The slots still hold the used-up materials.
        _account.Products.AddProduct(ProductID.Coins, 150);
        // The price is there again but the herbs are gone, so Create has to check what the player
        // owns and not just the filled slots.
        Still.Create();
        Assert.Equal((1, 0), (_account.Inventory.Count(BrownPotion), _account.Inventory.Count(Herb)));
    }

    [Fact]
    public void A_set_recipe_is_new_from_finding_its_precursor_until_it_is_opened()
    {
        var recipe = Recipe(Forge, SetMace);
        Assert.Equal(ShowState.None, recipe.Badge.Value);
        Give(Mace, Epic);
        _account.Products.AddProduct(ProductID.Coins, 1);
        Assert.Equal((ShowState.New, true), (recipe.Badge.Value, Forge.ShowBadge.Value));

        // Picking the recipe counts as opening it. A newly built forge knows that as well, because
        // visits are kept in the preferences.
        Lay(Forge, recipe);
        Assert.Equal((ShowState.None, false), (recipe.Badge.Value, Forge.ShowBadge.Value));
        Assert.False(RestartedForge().ShowBadge.Value);

        // Broken JSON counts as no visits: the forge still starts, and the recipe is new again.
        Preferences.Set("VisitedCraftItemRecipes", "[10");
        Assert.True(RestartedForge().ShowBadge.Value);

        CraftItemCraftingSystem RestartedForge() => new(Account.Design, _account.Get<PlayerPerksService>(), _account.Inventory, _account.Products);
    }

    [Fact]
    public void Every_recipe_can_be_made_and_the_forge_works_at_the_level_of_the_account()
    {
        // Raises the account from level 0 to 1, the level expected below for items of Artifact
        // rarity and above; the rest are made at level 0.
        _account.Levels.LevelUp();
        _account.Products.AddProduct(ProductID.Coins, 1_000_000);
        foreach (var system in new BaseCraftingSystem[] { Forge, Still, _account.Get<CookingCraftingSystem>() })
        {
            List<BaseItem> created = [];
            system.OnItemsCreated += created.AddRange;
            foreach (var recipe in system.Recipes.Value)
            {
                Stock(system, recipe);
                system.Create();
            }

            // Without this, a system with no recipes would pass, since two empty lists are equal.
            Assert.NotEmpty(created);
            // Compares in order, so each recipe must have made exactly one item, with its own ID
            // and rarity.
            Assert.Equal(
                system.Recipes.Value.Select(recipe => (recipe.ID, recipe.Rarity, recipe.Rarity >= Artifact ? 1 : 0)),
                created.Select(item => (item.ID, item.Rarity, item.Level)));
        }
    }

    private static CraftRecipeItem Recipe(BaseCraftingSystem system, int id) => system.Recipes.Value.Single(recipe => recipe.ID == id);

    /// <summary>
    /// Chooses the recipe by the picked item, then lays the resources one by one. The picked item
    /// is not laid itself, so a caller that wants it on the workbench passes it again as a
    /// resource.
    /// </summary>
    private static void Lay(BaseCraftingSystem system, BaseItem picked, params BaseItem[] resources)
    {
        system.UpdateRecipe(picked, addItem: true, 0);
        Array.ForEach(resources, system.AddResources);
    }

    /// <summary>Gives the player exactly what the recipe needs, and lays it on the workbench.</summary>
    private void Stock(BaseCraftingSystem system, CraftRecipeItem recipe)
    {
        Lay(system, recipe);
        foreach (var need in system.WorkingRecipe.Value!.Materials)
        {
            // Grant first, because the item looked up next has to be in the bag. A piece of
            // equipment must match in ID and rarity; anything else is found among the materials,
            // where Single throws if it is missing.
            _account.Inventory.Grant(need.ToProductStack());
            system.AddResources(_account.Inventory.Equipments.Value.Find(item => item.ID == need.ID && item.Rarity == need.Rarity) ?? Material(need.ID));
        }
    }

    /// <summary>
    /// Returns the very object that lies in the bag, so tests can compare by reference. An ID
    /// unknown to the design fails here, as CreateItem then gives null.
    /// </summary>
    private EquipItem Give(int id, ItemRarity rarity, int level = 0)
    {
        var item = (EquipItem)_account.Get<ItemService>().CreateItem(id, 1, level, rarity)!;
        _account.Inventory.Add(item);
        return item;
    }

    private BaseItem Material(int id) => _account.Inventory.Materials.Value.Single(item => item.ID == id);

    /// <summary>
    /// Writes the rank directly, past any price or limit. Tests call it before laying a recipe, so
    /// that the amounts are worked out with the new rank.
    /// </summary>
    private void SetRank(int perkID, int rank) => _account.Get<PlayerPerksService>().GetPerkByID(perkID)!.CurrentLevel.Value = rank;
}
