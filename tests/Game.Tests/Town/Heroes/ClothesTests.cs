/*
 * Checks that what a hero wears shows in how he is drawn. Two tests work through the page: they
 * put a piece on, let time pass, and compare the figures of the standing heroes, and in one case
 * the face sprite, with the undressed state or a fixed model. The third builds outfits in memory,
 * one piece at a time, and compares hashes of the resulting meshes.
 */
using Playing;
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Content;
using Quendal.Data;
using Quendal.Meta;

namespace Game.Tests.Town;

public sealed class ClothesTests() : RealHeroPage(Past.Beginner)
{
    private const int IronVisor = 1003003;
    private const int Runners = 1004002;

    private static readonly HeroModel[] Heroes = [HeroModels.Lamplighter, HeroModels.Delver, HeroModels.Bellringer];

    /// <summary>The selected hero before the gate and on his page.</summary>
    private static List<Figure?> Bodies => [.. World.All<StandingHero>().Select(hero => hero.Object.Children.Single().Get<Model>()!.Figure)];

    private static Sprite? Face => World.First<SelectedFace>()!.Face.Sprite;

    [Fact]
    public void What_he_wears_is_seen_on_him_in_the_town_and_in_the_run_and_nothing_stays_when_he_takes_it_off()
    {
        const int portrait = 3101;
        var bareBodies = Bodies;
        Assert.Equal(HeroFaces.Dressed(portrait, Outfit.None), Face);
        // The pieces are found only after the undressed figures are stored, so both later
        // comparisons start from the same state.
        var (visor, shoes) = (Find(IronVisor, ItemRarity.Rare, 0), Find(Runners, ItemRarity.Common, 0));
        Wear(visor);
        Wait(1);
        Assert.All(Bodies.Zip(bareBodies), pair => Assert.NotEqual(pair.Second, pair.First));
        Assert.NotEqual(HeroFaces.Dressed(portrait, Outfit.None), Face);

        Look(visor);
        Click("ui/unequip");
        Wait(1);
        Assert.Equal(bareBodies, Bodies);
        Assert.Equal(HeroFaces.Dressed(portrait, Outfit.None), Face);

        Wear(shoes);
        Wait(1);
        // Distinct and Single together also demand that all standing heroes show one and the same
        // figure.
        var inShoes = Bodies.Distinct().Single()!;
        GoDown();
        // Figures of a single part are passed over; the first active one with several parts is
        // taken as the body.
        Assert.Equal(inShoes, Get<PlayerCharacter>().Object.GetBelow<Model>(inactiveToo: false).First(model => model.Figure!.PartCount > 1).Figure);
    }

    [Fact]
    public void The_coat_that_the_story_ends_with_is_seen_over_a_helmet()
    {
        const int coat = 3102;
        Give(coat, 1);
        Get<HeroService>().SelectHeroSkin(1, 1);
        Wear(Find(IronVisor, ItemRarity.Rare, 0));
        Wait(1);
        Assert.All(Bodies, body => Assert.Same(HeroModels.LamplighterInWhite.Plain, body));
    }

    [Fact]
    public void Every_piece_in_the_sheets_has_a_look_of_its_own_on_every_hero()
    {
        EquipLayer[] worn = [EquipLayer.Armor, EquipLayer.Helmet, EquipLayer.Boots, EquipLayer.Amulet, EquipLayer.RingLeft, EquipLayer.RingRight];
        var pieces = Get<GameDesignDatabase>().EquipItems.Keys.Select(id => (EquipItem)Get<ItemService>().CreateItem(id, 1, 0, ItemRarity.Common)!).ToList();
        foreach (var layer in worn)
        {
            var fitting = pieces.FindAll(piece => EquipService.GetCompatibleSlots(piece.Data.ItemType).Contains(layer));
            Assert.NotEmpty(fitting);
            foreach (var hero in Heroes)
            {
                var looks = fitting.Select(piece => Look(hero.In(Outfit.Of(place => place == layer ? piece : null)))).Append(Look(hero)).ToList();
                // The undressed hero is in the list too, so a piece that changes nothing fails as
                // well: 4 fitting pieces need 5 different hashes.
                Assert.Equal(fitting.Count + 1, looks.Distinct().Count());
            }
        }
    }

    private static int Look(Figure figure)
    {
        // HashCode is seeded per process, so these values may be compared within one run but not
        // stored.
        var look = new HashCode();
        foreach (ref readonly var vertex in figure.Mesh.Vertices)
            look.Add((vertex.Position, vertex.Colour));
        return look.ToHashCode();
    }
}
