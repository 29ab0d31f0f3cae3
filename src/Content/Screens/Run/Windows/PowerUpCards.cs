using System.Text.RegularExpressions;
using Quendal.Abilities;
using Quendal.Core;
using Quendal.UI;

namespace Quendal.Content;

/// <summary>Power-ups as cards to choose from, as entries of a list, and as the card that tells about one.</summary>
internal static partial class PowerUpCards
{
    /// <summary>One of an offer that costs nothing.</summary>
    public static readonly Template<PowerUpController> Gift = new("Power-up", () =>
    {
        var card = Card(out var parts, hasPrice: false);
        var (choice, touch) = (new ListItemController(), new SelectableController());
        choice.Selected.OnValueChanged += chosen => card.IsChosen = chosen;
        touch._listItemController = choice;
        card.OfferFree(touch.Turn);
        return Entry(card, [choice, touch, .. parts]);
    });

    /// <summary>One that an altar sells: the price says in what.</summary>
    public static readonly Template<ListItemController> Ware = new("Power-up", () =>
    {
        var card = Card(out var parts, hasPrice: true);
        var (view, item) = (parts.OfType<PowerUpView>().Single(), new ListItemController());
        item.Selected.OnValueChanged += chosen => card.IsChosen = chosen;
        var (skulls, murk) = (Kit.Price("", Icons.Skull, Tones.Yes, 46), Kit.Price("", Icons.Curse, Tones.Corruption, 46));
        skulls.Active = murk.Active = false;
        var pointer = Kit.Icon(Icons.Glove, 120).At(Anchor.Bottom, 14, -70);
        (pointer.Active, view._tutorialClick) = (false, pointer);
        pointer.Components.Add(Motions.Nod(pointer));
        card.Children.Add(pointer);
        (view._coinsParent, view._coins) = (skulls, skulls.GetBelow<Label>(inactiveToo: true).Single());
        (view._curseParent, view._curse) = (murk, murk.GetBelow<Label>(inactiveToo: true).Single());
        Write(card.Price, skulls, murk);
        card.Price.Control.Clicked = card.Control.Clicked = () => item.OnSelectedCommand?.Invoke();
        var entry = Entry(card, [item, .. parts]);
        return entry.Shaped(isWide => entry.Sized(isWide ? CardNode.WideWidth : CardNode.Width, CardNode.Height), AltarWindow.WideFrom);
    });

    /// <summary>One that the hero has.</summary>
    public static readonly Template<ListItemController> Owned = new("Power-up", () =>
    {
        const float side = 112;
        var slot = new SlotNode(side);
        var item = new ListItemView();
        slot.Control.Clicked = item.UI_Click;
        var view = new PowerUpView { _icon = slot.Picture, _level = slot.Text, UseColors = (rarity, _) => slot.Tone = Tones.Of(rarity) };
        return Parts.Part("Power-up", [new ListItemController(), item, new PowerUpController(), view], slot).Sized(side, side);
    });

    /// <summary>Only to be read.</summary>
    public static Node Detail(out PowerUpController controller)
    {
        var card = Card(out var parts, hasPrice: false);
        card.Price.Active = false;
        controller = parts.OfType<PowerUpController>().Single();
        return Entry(card, parts);
    }

    /// <summary>A power-up's description without the tenths of its percentages.</summary>
    public static string InWholePercent(string description) => Tenths().Replace(description, "%");

    /// <summary>The card's button says "Take"; it and the card itself take the press.</summary>
    public static void OfferFree(this CardNode card, Action taken)
    {
        Write(card.Price, new Node { Components = { Kit.Text("ui/take", Fonts.Button(42, Tones.Yes), Color.White) } });
        card.Price.Control.Clicked = card.Control.Clicked = taken;
    }

    public static void DescribePowerUp(this CardNode card, string text) => card.Describe(InWholePercent(text));

    private static CardNode Card(out Component[] parts, bool hasPrice)
    {
        var card = new CardNode(Tones.Of(PowerUpRarity.Common));
        var (name, rarity, level) = (new LocalizeText { _text = card.Title }, new LocalizeText { _text = card.Rarity }, Kit.Text("", Fonts.Outlined(30)));
        card.Picture.Object.Children.Add(Kit.Level(level).At(Anchor.Bottom, 0, -10));
        var smoke = Smoke().Hidden();
        card.Underlay(smoke.Over(17));
        var view = new PowerUpView
        {
            _icon = card.Picture,
            _name = name,
            _level = level,
            _describe = card.DescribePowerUp,
            UseColors = (rare, paidInMurk) =>
            {
                rarity.LocID = $"rarities/{rare}";
                smoke.Active = hasPrice && paidInMurk;
                (card.Tone, card.Price.Control.Tone) = (Tones.Of(rare), smoke.Active ? Tones.Corruption : Tones.Yes);
            },
        };
        parts = [new PowerUpController(), view, name, rarity];
        return card;
    }

    /// <summary>Murk rises from the foot of a card that is paid with it.</summary>
    private static Node Smoke()
    {
        const int puffs = 5;
        var smoke = Kit.Box(Kit.Layer(Shapes.Box(22), ("#8a2fd000", "#9a3cf0b0")).At(Anchor.BottomEdge, 0, 0, 0, 300)).Named("Smoke");
        for (var i = 0; i < puffs; i++)
        {
            var (fade, seconds) = (new FadeGroup { TakesInput = false }, 2.2f + i * 7 % puffs * 0.35f);
            var puff = Kit.Glow("#c070ffa0", 190, 230).At(Anchor.At((i + 0.5f) / puffs, 0));
            smoke.Holding(puff.With(fade, new Feedback
            {
                AtOnce = true,
                Loop = true,
                Effects =
                {
                    new SlideEffect { Target = puff, From = new Vector2(0, -50), To = new Vector2(0, 240), Length = seconds },
                    new FadeEffect { Target = fade, From = 0, To = 1, Length = seconds * 0.25f },
                    new FadeEffect { Target = fade, From = 1, To = 0, At = seconds * 0.25f, Length = seconds * 0.75f },
                },
            }));
        }

        return smoke;
    }

    private static void Write(ButtonNode button, params Node[] words)
    {
        foreach (var word in button.Content.Children)
            word.Active = false;
        button.Content.Children.Add(words);
    }

    private static Node Entry(CardNode card, Component[] parts)
    {
        var dealt = new Dealt(card);
        return Parts.Part("Power-up", [.. parts, dealt, dealt.Motion], card.Over()).Sized(CardNode.Width, CardNode.Height).Translated();
    }

    /// <summary>Items have tenths of a percent; power-ups come in whole ones.</summary>
    [GeneratedRegex("[.,]0%")]
    private static partial Regex Tenths();
}
