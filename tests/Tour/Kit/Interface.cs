/*
 * Photographs the kit on five pages: controls, things, messages, footer pages and all icons. Visit
 * gives Show a name and a method that makes the page's nodes; Show sets them into a common sheet,
 * lets the scene run and takes a picture under that name. Nothing is carried over from one page to
 * the next but the guide. States such as locked or marked are set by hand on the nodes, as no game
 * data stands behind them.
 */
using System.Reflection;
using Quendal.Abilities;
using Quendal.Content;
using Quendal.Data;

namespace Tour;

/// <summary>Everything the kit has, in its states.</summary>
internal sealed class Interface : Stop
{
    /// <summary>
    /// Sprites for the rarity and damage rows, picked by the place of the enum value. The rarity
    /// row wraps round with i % 7, so seven have to stay; the damage row does not wrap, so there
    /// must be a sprite for each DamageType.
    /// </summary>
    private static readonly Sprite[] Abilities = [Icons.Physical, Icons.Fire, Icons.Freeze, Icons.Lightning, Icons.Poison, Icons.Dark, Icons.Holy];

    public override void Visit(Guide guide)
    {
        Show(guide, "controls", Controls);
        Show(guide, "things", Things);
        Show(guide, "messages", Messages);
        Show(guide, "pages", Pages);
        Show(guide, "icons", AllIcons);
    }

    private static void Show(Guide guide, string name, Func<Node[]> content)
    {
        // The content is called inside the lambda, so its nodes are made when the guide asks for
        // the scene and not before.
        guide.Open(() => [Sheet(content())]);
        guide.Run(0.5f);
        guide.Picture(name);
    }

    /// <summary>
    /// The column hangs 32 below the top edge, so pages of different height begin on the same line.
    /// </summary>
    private static Node Sheet(Node[] content) => new()
    {
        Components = { new Canvas(), Evening() },
        Children =
        {
            new Node { Components = { new ColumnLayout { Gap = 26, Align = Align.Top } }, Children = { content } }.Sized(1016).At(Anchor.Top, 0, -32),
        },
    };

    private static Node[] Controls()
    {
        var locked = Kit.Button("Locked", Tones.Main);
        // Two disabled looks are shown: this button also carries a lock in its corner, while the
        // price button below is only switched off.
        locked.Interactable = false;
        locked.Children.Add(Kit.Lock().At(Anchor.TopRight, 10, 14));
        var off = Kit.PriceButton("900", Icons.Coin);
        off.Interactable = false;
        return
        [
            Kit.Section("Buttons"),
            Row(Kit.Button("Play", Tones.Main), Kit.Button("Buy", Tones.Yes), Kit.Button("Reroll", Tones.Other), Kit.Button("Back", Tones.Neutral),
                Kit.Button("Delete", Tones.Danger), locked),
            Row(Kit.PriceButton("20", Icons.Skull), off, Kit.IconButton(Icons.Pause, Tones.Neutral), Kit.CloseButton(),
                Kit.Button("Reroll", Tones.Other, height: Sizes.LargeButton, icon: Icons.Reroll)),
            Row(Kit.Button("PLAY", Tones.Main, width: 560, height: 172)),
            Kit.Section("Controls"),
            Row(Kit.Switch(true), Kit.Switch(false), Kit.Slider(0.6f)),
            Row(Kit.TextField("Name your hero")),
            Kit.Tabs(Kit.Tab("Weapons", true), Kit.Tab("Armour", false), Kit.Tab("Rings", false)),
            Kit.Section("Counters"),
            Row(Kit.Counter(Icons.Coin, "52 340", Tones.Coins, 294, 62, () => { }), Kit.Counter(Icons.Gem, "1 275", Tones.Gems, 256, 62, () => { }),
                Kit.Counter(Icons.Skull, "86")),
        ];
    }

    private static Node[] Things()
    {
        var health = Kit.HealthBar(value: 0.7f);
        // The text is not worked out from the bar: 812 of 1 160 is 0.7, so the value above and
        // this line have to be changed together.
        health.Label.Text = "812 / 1 160";
        var action = Kit.ActionKey(Kit.FaceButton(Anchor.Bottom));
        action.GetBelow<Label>().First().Text = "Space"; // no language is loaded here
        // The rows walk through the enums, so a new rarity or damage type shows up by itself. The
        // damage figures are i * 37 + 28, which gives 28, 65 and 102 for the first three, so short
        // and long numbers are both seen.
        return
        [
            Kit.Section("Rarity"),
            Row([.. Enum.GetValues<ItemRarity>().Select((rarity, i) =>
                new SlotNode(110) { Tone = Tones.Of(rarity), Picture = { Sprite = Abilities[i % 7] } })]),
            Kit.Section("Damage"),
            Row([.. Enum.GetValues<Quendal.Abilities.DamageType>().Select((damage, i) => Kit.Row(2, Kit.Icon(Abilities[i], 54),
                Kit.Text($"{i * 37 + 28}", Fonts.Damage(40, damage.GetColorForUI()), damage.GetColorForUI().Mix(Color.White, 0.35f)).At(Anchor.Center)))]),
            Kit.Section("Bars"),
            Row(health, Kit.ArmourBar(value: 0.55f)),
            Row(Kit.ExperienceBar(value: 0.4f), Kit.CorruptionBar(value: 0.58f), Kit.CurseSlot(Icons.Lightning), Kit.CurseSlot(null)),
            Kit.Section("Abilities"),
            Row(Kit.Ability(Icons.Volley, ("#3fd8c4", "#12717c"), 104), action, Kit.FaceButtons(76, Anchor.Bottom), Kit.Portrait(Icons.Hero)),
        ];
    }

    private static Node[] Messages()
    {
        // The texts are plain words and not keys, because no language is loaded.
        return
        [
            Kit.Section("Messages"),
            Kit.Toast(Kit.Text("Not enough skulls"), Icons.Skull),
            Kit.Empty(Icons.Quests, "No quests today", "The guild is asleep. Come back when the lamps are lit.", Kit.Button("To the gate", Tones.Other)),
        ];
    }

    private static Node[] Pages()
    {
        var world = new PageTab(Icons.World, "World") { IsOpen = true };
        var hero = new PageTab(Icons.Hero, "Hero");
        hero.Corner.Holding(Kit.Mark(Quendal.Meta.ShowState.ExcalationMark));
        // Becomes a locked tab only through the next statement, which turns its icon off and its
        // lock on; one without the other would show both or neither.
        var locked = new PageTab(Icons.Events, "Events");
        (locked.Icon.Enabled, locked.Lock.Enabled) = (false, true);
        // Five tabs bring four looks side by side: plain at both ends, then marked, open and
        // locked.
        return
        [
            Kit.Row(170, Kit.SideButton(Icons.Quests, "Quests"), Kit.SideButton(Icons.Daily, "Daily"), Kit.SideButton(Icons.Settings, "Settings")),
            new Node { Size = new Vector2(0, 100) },
            Kit.Footer(new PageTab(Icons.Shop, "Shop"), hero, world, locked, new PageTab(Icons.Perks, "Perks")),
        ];
    }

    private static Node[] AllIcons()
    {
        // Reflection finds the public static fields, so a new icon appears here without being
        // listed. Each of them has to hold a Sprite, or the cast below throws.
        var fields = typeof(Icons).GetFields(BindingFlags.Static | BindingFlags.Public);
        // Sorted by name because reflection promises no order, and the picture should stay the
        // same from run to run. GetValue takes null since static fields belong to no object.
        var icons = fields.OrderBy(field => field.Name).Select(field => Kit.Icon((Sprite)field.GetValue(null)!, 84)).ToArray();
        // Eleven cells of 86 and ten gaps of 6 make 946 + 60 = 1006, which just fits the sheet's
        // 1016.
        return [new Node { Components = { new GridLayout { Columns = 11, Cell = new Vector2(86), Gap = 6 } }, Children = { icons } }];
    }

    private static Node Row(params Node[] nodes) => Kit.Row(18, nodes);
}
