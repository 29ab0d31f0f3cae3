/*
 * Photographs the town's pieces in four windows laid over a veteran's town: samples, a hall, a
 * prompt and a strip. Show gives each window a canvas, takes its picture and destroys it again;
 * for the hall it also takes the tall layout and a moment in the middle of the motions. The small
 * methods at the end make single pieces and write their texts and states by hand.
 */
using Playing;
using Quendal.Content;
using Quendal.Data;
using Quendal.Meta;

namespace Tour;

/// <summary>The town's pieces in every state, its frames, and the motions that answer the player.</summary>
internal sealed class Pieces : Stop
{
    private const int Sword = 1001002, Ore = 900101, Card = 3012, Shard = 5;

    public override void Visit(Guide guide)
    {
        guide.Town(Past.Veteran);
        Show(guide, "", Kit.Moment(Kit.Paint(Kit.Layer(null, Tones.Window)).Over(), Samples()));
        Show(guide, "hall", Hall());
        Show(guide, "prompt", Kit.Prompt(Kit.Icon(Icons.Gift, 160), "ui/redeem", "ui/redeem_text", Kit.TextField(""), Kit.Button("ui/claim", Tones.Yes)));
        Show(guide, "strip", Kit.Strip(Kit.Medal(Icons.Key, Tones.Gold, 170), "ui/lockpicking", "ui/lockpicking_text",
            Kit.Button("ui/unlock", Tones.Main, null, 230, 108).At(Anchor.Right)));
    }

    private static void Show(Guide guide, string name, WindowNode window)
    {
        // Order 9 is meant to lift the window over the town. The canvas is destroyed at the end,
        // so that the next window does not lie on top of this one.
        var canvas = World.Add(new Node { Components = { new Canvas { Order = 9 } }, Children = { window } }.Translated());
        guide.Run(0.4f);
        guide.Picture(name, 1280, 720);
        // Tied to the name given in Visit. Only the hall has the figure, the quest bars and the
        // close button that are needed here.
        if (name == "hall")
        {
            guide.Picture(name, 720, 1280);
            // Back to the wide size first, so that the pointer goes to where the close button lies
            // in the last picture.
            guide.Resize(1280, 720);
            Hand.PointAt(window.CloseButton!);
            guide.Run(0.7f);
            // The figure is the first image with a texture below the stage; icons have sprites
            // instead and are passed over.
            var figure = window.GetBelow<StageFitter>().First().Object.GetBelow<Image>().First(image => image.Texture is not null).Node;
            Motions.Upgrade(figure);
            Motions.Flash(window.GetBelow<ProgressBar>().Select(bar => (Node)bar.Object.Parent!));
            Motions.FlyToPurse(ProductID.Coins, 100, figure);
            // Short on purpose: the picture has to catch the motions while they are still running.
            guide.Run(0.25f);
            guide.Picture("motions", 1280, 720);
            Hand.Away();
        }
        canvas.Destroy();
    }

    /// <summary>
    /// States come from the enums where possible, so new ones appear by themselves; Count is left
    /// out of ShowState. Worn, placed and unfit are parts of the item, so they are switched on
    /// through Weapon's argument instead.
    /// </summary>
    private static Node Samples() => Kit.Column(64,
        Kit.Row(26,
        [
            .. Enum.GetValues<ShowState>().Except([ShowState.Count]).Select(state => Weapon(_ => null).Holding(Kit.Mark(state))),
            Weapon(item => item.Worn),
            Weapon(item => item.Placed),
            Weapon(item => item.Unfit),
            Item(SheetIcons.Product(Ore), count: "3–6"),
            Kit.EmptySlot(Icons.Sword),
            Kit.Loose(SheetIcons.Product(Card), 124, "5", ItemRarity.Rare),
        ]),
        Kit.Row(26,
        [
            .. Enum.GetValues<ClaimState>().Select(Reward),
            Kit.Medal(Icons.Fire, Tones.Teal, 140),
            Kit.Medal(Icons.Fire, Tones.Gold, 140),
            Kit.Medal(Icons.Fire, Tones.Teal, 140, grey: true),
            Kit.Milestone(7, isReached: true),
            Kit.Milestone(8, isReached: false),
            Need(),
        ]),
        Kit.Row(26,
            Kit.PriceButton("530", Icons.Coin),
            Kit.Button("ui/free", Tones.Other, null, 240),
            Kit.Button("ui/free", Tones.Other, null, 260, icon: Icons.Notice),
            Kit.Button("199 tin", Tones.Yes, null, 240)),
        Kit.Row(26,
            Kit.Stat(Icons.Target, "+3% critical chance", "+1%").Sized(520, 48),
            Kit.Stat(Icons.Wind, "+6% attack speed", locked: "rank 3").Sized(520, 48),
            Kit.Trait(Icons.Heart, "612", "+14"),
            Kit.Countdown("7h 12m"),
            Kit.Tag("×2", Tones.Danger, 52)));

    /// <summary>
    /// Both parts get two places. In the first they stand side by side, 790 wide and then from 814;
    /// in the second one below the other, 700 high and then from 716.
    /// </summary>
    private static WindowNode Hall() => Kit.Hall("ui/quests",
        Kit.Showcase(Tones.Teal).Put((0, 0, 790, 926), (0, 0, 956, 700)).Holding(Kit.Halo("#9dffe8", 640), Widgets.Figure(660)),
        Kit.Scroll(
            Kit.Heading("shop/gems", Kit.Countdown("7h 12m")),
            Kit.Cells(3, 3, 0, 400, Pictures.Gems.Take(3).Select(heap => Kit.Offer("shop/gems", heap, Tones.Other, Kit.Button("9 tin", Tones.Yes), "80", 170))),
            Quest(ClaimState.Ready),
            Quest(ClaimState.Locked),
            Quest(ClaimState.Taken)).Put((814, 0, 972, 926), (0, 716, 956, 894)));

    private static ItemNode Weapon(Func<ItemNode, Node?> mark)
    {
        var item = Item(SheetIcons.Product(Sword), ItemRarity.Rare);
        (item.Level.Label.Text, item.KindIcon.Sprite) = ("22", SheetIcons.ItemTypes.Get((int)ItemType.MeleeWeapon));
        item.Level.Active = item.Kind.Active = true;
        // The callback picks which part of the item to switch on. For null nothing is assigned,
        // which leaves a plain weapon for the caller to put a mark on.
        mark(item)?.Active = true;
        return item;
    }

    private static Node Reward(ClaimState state)
    {
        var cell = Kit.Reward(state);
        (cell.Product.Picture.Sprite, cell.Product.Amount.Count.Text) = (Icons.Coin, "156");
        return cell;
    }

    private static Node Need()
    {
        // The count is only text: nothing compares 12 with 46, so the bad tone is set along with
        // it.
        var need = Kit.Need(Item(SheetIcons.Product(Shard), side: 96), "items/soul_shard");
        (need.Count.Text, need.Count.Color) = ("12/46", Tones.Bad);
        return need;
    }

    private static Node Quest(ClaimState state)
    {
        var quest = Kit.Quest();
        (quest.Title.Text, quest.Text.Text, quest.Bar.Label.Text, quest.State) = ("Sweeping", "Defeat creatures: 80.", "60/80", state);
        // 60 of 80 is 0.75; the bar does not read its label, so the two have to be kept in step.
        quest.Bar.Progress.SetNow(0.75f);
        quest.Rewards.Holding(Kit.Loose(Icons.Medal, 86, "15"), Kit.Loose(Icons.Coin, 86, "104"));
        return quest;
    }

    /// <summary>
    /// The inner braces set values on the slot and amount that the node already has, and make no
    /// new ones. An empty count switches the amount off, so that no empty badge is left on the
    /// tile.
    /// </summary>
    private static ItemNode Item(Sprite? picture, ItemRarity rarity = ItemRarity.Common, string count = "", float side = Sizes.Tile) =>
        new(side) { Rarity = rarity, Slot = { Picture = { Sprite = picture } }, Amount = { Count = { Text = count }, Active = count != "" } };
}
