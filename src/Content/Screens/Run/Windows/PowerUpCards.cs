using System.Text.RegularExpressions;
using Quendal.Abilities;
using Quendal.Core;
using Quendal.UI;

namespace Quendal.Content;

/// <summary>Power-ups as cards to choose from, as entries of a list, and as the card that tells about one.</summary>
internal static partial class PowerUpCards
{
    public const float OwnedSide = 112;

    /// <summary>A card of an offer that costs nothing.</summary>
    public static readonly Template<PowerUpController> Gift = Parts.Template<PowerUpController>("Power-up", () =>
    {
        var card = Blank();
        var item = ListItem(card);
        var choice = new SelectableController { _listItemController = item };
        card.OfferFree(choice.Turn);
        return Entry(card, new PowerUpController(), item, choice, View(card));
    });

    /// <summary>A card that an altar sells, with its price. Without one its button says "Take".</summary>
    public static readonly Template<ListItemController> Ware = Parts.Entry("Power-up", () =>
    {
        var card = Blank();
        var item = ListItem(card);
        var skulls = Kit.Price("", Icons.Skull, Tones.Yes, 46).Hidden();
        var murk = Kit.Price("", Icons.Curse, Tones.Corruption, 46).Hidden();
        var take = Take();
        var glove = Kit.Icon(Icons.Glove, 120).At(Anchor.Bottom, 14, -70).Hidden();
        var smoke = Smoke().Hidden();
        var light = new FadeGroup();
        var later = Kit.Chip(Icons.Lock, "ui/altar_later", Tones.Quiet).At(Anchor.Bottom, 0, 44).Hidden();
        card.Underlay(smoke.Over(17));
        card.With(light, new MainButton()).Holding(later, glove.With(Motions.Nod(glove)));
        Write(card.Price, skulls, murk, take);
        Join(card, () => item.OnSelectedCommand?.Invoke());

        var view = View(card);
        view._recommend = isMeant => glove.Active = card.IsChosen = isMeant;
        view._allow = Allow;
        view._coinsParent = skulls;
        view._coins = skulls.Label;
        view._curseParent = murk;
        view._curse = murk.Label;
        view._free = take;
        view.UseColors += (_, isPaidInMurk) =>
        {
            smoke.Active = isPaidInMurk;
            card.Price.Control.Tone = isPaidInMurk ? Tones.Corruption : Tones.Yes;
        };
        var entry = Entry(card, new PowerUpController(), item, view);
        return entry.Shaped(isWide => entry.Size = entry.Size with { X = isWide ? CardNode.WideWidth : CardNode.Width }, AltarWindow.WideFrom);

        // a look at what other altars have, which keys and pad pass by
        void Allow(bool can)
        {
            (card.Control.Interactable, card.Control.Navigation) = (can, can ? Navigation.Automatic : Navigation.None);
            (card.Price.Active, later.Active, light.Opacity) = (can, !can, can ? 1 : 0.7f);
        }
    });

    /// <summary>An entry for a power-up that the hero has.</summary>
    public static readonly Template<ListItemController> Owned = Parts.Entry("Power-up", () =>
    {
        var slot = new SlotNode(OwnedSide);
        var item = new ListItemView();
        slot.Control.Clicked = item.UI_Click;
        var view = new PowerUpView { _icon = slot.Picture, _level = slot.Text, UseColors = (rarity, _) => slot.Tone = Tones.Of(rarity) };
        var powerUp = new PowerUpController();
        return Parts.Part("Power-up", [new ListItemController(), item, powerUp, view], slot.With(GainTip.PowerUp(powerUp))).Sized(OwnedSide, OwnedSide);
    });

    /// <summary>A card that only describes the power-up.</summary>
    public static Node Detail(PowerUpController controller)
    {
        var card = Blank();
        card.Price.Active = false;
        return Entry(card, controller, View(card));
    }

    /// <summary>A power-up's description without the tenths of its percentages.</summary>
    public static string InWholePercent(string description) => Tenths().Replace(description, "");

    /// <summary>The card's button says "Take"; it and the card itself take the press.</summary>
    public static void OfferFree(this CardNode card, Action taken)
    {
        Write(card.Price, Take());
        Join(card, taken);
    }

    public static void DescribePowerUp(this CardNode card, string text) => card.Describe(InWholePercent(text));

    /// <summary>Card and button do the same. Keys and pad pass the button by, or whoever steers to what lies below the card would buy it.</summary>
    private static void Join(CardNode card, Action taken)
    {
        card.Price.Control.Clicked = card.Control.Clicked = taken;
        card.Price.Control.Navigation = Navigation.None;
    }

    private static Node Take() => new() { Components = { Kit.Text("ui/take", Fonts.Button(42, Tones.Yes), Color.White) } };

    private static CardNode Blank() => new(Tones.Of(PowerUpRarity.Common));

    private static ListItemController ListItem(CardNode card)
    {
        var item = new ListItemController();
        item.Selected.OnValueChanged += isChosen => card.IsChosen = isChosen;
        return item;
    }

    private static PowerUpView View(CardNode card)
    {
        var level = Kit.Text("", Fonts.Outlined(30));
        var rarityName = card.Rarity.Localized();
        card.Picture.Node.Holding(Kit.Level(level).At(Anchor.Bottom, 0, -10));
        return new PowerUpView
        {
            _icon = card.Picture,
            _name = card.Title.Localized(),
            _level = level,
            _describe = card.DescribePowerUp,
            UseColors = (rarity, _) =>
            {
                rarityName.LocID = $"rarities/{rarity}";
                card.Tone = Tones.Of(rarity);
            },
        };
    }

    /// <summary>Murk rises from the foot of a card that is paid with it.</summary>
    private static Node Smoke()
    {
        const int puffs = 5;
        return Kit.Box(Kit.Layer(Shapes.Box(22), ("#8a2fd000", "#9a3cf0b0")).At(Anchor.BottomEdge, 0, 0, 0, 300)).Named("Smoke")
            .Holding(Enumerable.Range(0, puffs).Select(Puff));

        static Node Puff(int i)
        {
            var seconds = 2.2f + i * 7 % puffs * 0.35f;
            return Kit.Glow("#c070ffa0", 190, 230).At(Anchor.At((i + 0.5f) / puffs, 0))
                .Drifting(new Vector2(0, -50), new Vector2(0, 240), seconds, fadeIn: seconds / 4);
        }
    }

    private static void Write(ButtonNode button, params Node[] words)
    {
        foreach (var word in button.Content.Children)
            word.Active = false;
        button.Content.Children.Add(words);
    }

    private static Node Entry(CardNode card, params Component[] parts)
    {
        var dealt = new Dealt(card);
        return CardNode.Grow(Parts.Part("Power-up", [.. parts, dealt, dealt.Motion], card.Over()).Sized(CardNode.Width, CardNode.Height));
    }

    /// <summary>Items have tenths of a percent; power-ups come in whole ones.</summary>
    [GeneratedRegex(@"[.,]0(?=\s?%)")]
    private static partial Regex Tenths();
}
