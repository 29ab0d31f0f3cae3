/*
 * Photographs the heroes in each outfit in two rounds, first on two pages of the town and then in
 * a fight and fallen. Each goes through the table Outfits, dresses the hero through Wear and hands
 * his number and the outfit's name to the round's own action. The town's round has to come first,
 * since the second one leaves the town for an outing.
 */
using Playing;
using Quendal.Abilities;
using Quendal.Data;
using Quendal.Meta;
using static Quendal.Data.ItemRarity;

namespace Tour;

/// <summary>The heroes in all sets and some other clothes, before the gate, on his page, in a fight and after it.</summary>
internal sealed class Clothes : OutingStop
{
    private const int WorldPage = 2, HeroPage = 1;

    private static readonly (string Name, (int ID, ItemRarity Rarity)[] Pieces)[] Outfits =
    [
        ("beginner", [(1003001, Common), (1002001, Common), (1004001, Common), (1005001, Common)]),
        ("knight", [(1003003, Rare), (1002002, Epic), (1004003, Rare), (1006003, Rare)]),
        ("bell", [(1003002, Uncommon), (1002003, Legendary), (1004002, Mythical), (1005002, Epic), (1006004, Epic)]),
        ("night", [(1003011, Set), (1002011, Set), (1004011, Set), (1006011, Set)]),
        ("choir", [(1003012, Set), (1002012, Set), (1005012, Set), (1001013, Set)]),
        ("sky", [(1003014, Set), (1002014, Set), (1005014, Set), (1006014, Set)]),
        ("quarry", [(1003015, Set), (1002015, Set), (1004015, Set), (1001015, Set)]),
        ("drake", [(1003016, Artifact), (1002002, Mythical), (1004003, Mythical), (1005016, Artifact), (1006016, Artifact)]),
    ];

    public override void Visit(Guide guide)
    {
        guide.Town(Past.Beginner);
        Each((hero, name) =>
        {
            Session.Get<HeroService>().SelectHero(hero);
            foreach (var (page, place) in ((int, string)[])[(HeroPage, "page"), (WorldPage, "gate")])
            {
                Session.Pages.GoTo(page);
                guide.Pass(1.2f);
                guide.Picture($"{name}-{place}", 1280, 720);
            }
        });
        // From the second outfit on, the clothes are changed in the session that the outing before
        // has left, and Begin then starts a new one.
        Each((hero, name) =>
        {
            // The length of the name picks a number from 1 to 6, the same on every tour:
            // "beginner" has 8 letters and gives 3, "knight" has 6 and gives 1.
            Begin(guide, new Outing(1 + name.Length % 6, Hero: hero));
            Play(guide, 2.5f);
            guide.Picture($"{name}-run", 1280, 720);
            Health(Hero).Value = 0;
            guide.Run(0.8f);
            guide.Picture($"{name}-fallen", 1280, 720);
        });
    }

    /// <summary>The heroes take turns.</summary>
    private static void Each(Action<int, string> look)
    {
        // The heroes 1, 2 and 3 follow each other by the outfit's place in the table, so "sky", at
        // index 5, falls to hero 3 in both rounds.
        foreach (var (i, (name, pieces)) in Outfits.Index())
        {
            Wear(pieces);
            look(1 + i % 3, name);
        }
    }

    /// <summary>
    /// Takes off the old clothes first, so that nothing of the last outfit shows where the new one
    /// has no piece. The two weapon layers are spared, and the hero keeps his weapon unless a piece
    /// takes its layer.
    /// </summary>
    private static void Wear((int ID, ItemRarity Rarity)[] pieces)
    {
        var equipment = Session.Get<EquipService>();
        // The layers are copied to a list before the loop, as taking a piece off could change the
        // collection they are read from.
        foreach (var layer in equipment.Slots.Keys.Where(layer => layer is not (EquipLayer.MeleeWeapon or EquipLayer.RangedWeapon)).ToList())
            equipment.Unequip(layer);
        foreach (var (id, rarity) in pieces)
        {
            var item = (EquipItem)Session.Get<ItemService>().CreateItem(id, 1, 0, rarity)!;
            // CanEquip also finds the layer for the piece. A piece that the hero cannot wear is
            // passed over without an error.
            if (equipment.CanEquip(item, out var layer))
                equipment.Equip(item, layer);
        }
    }
}
