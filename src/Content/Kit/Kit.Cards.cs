/*
 * Fills cards and item slots with what the caller gives and returns them ready to be placed.
 * CardNode and SlotNode bring their own parts; the methods here only set pictures, texts, tones
 * and the press action on them.
 */
using Quendal.Abilities;
using Quendal.Data;

namespace Quendal.Content;

internal static partial class Kit
{
    /// <summary>Something to choose, with its price.</summary>
    public static CardNode Card(PowerUpRarity rarity, Sprite icon, string title, string text, string price, Action? clicked = null)
    {
        var card = new CardNode(Tones.Of(rarity));
        card.Rarity.Text = rarity.ToString();
        card.Picture.Sprite = icon;
        card.Title.Text = title;
        card.Describe(text);
        card.Price.Label.Text = price;
        // The card and its price button share one action, so a press on either chooses it.
        card.Price.Control.Clicked = card.Control.Clicked = clicked;
        return card;
    }

    /// <summary>The frame an item lies in.</summary>
    /// <param name="text">Level or amount.</param>
    public static SlotNode Slot(ItemRarity rarity, Sprite? picture, string text = "", float side = 118, Action? clicked = null)
    {
        var slot = new SlotNode(side) { Tone = Tones.Of(rarity) };
        slot.Picture.Sprite = picture;
        // Without a picture the image is switched off, which leaves the frame alone.
        slot.Picture.Enabled = picture != null;
        slot.Text.Text = text;
        slot.Control.Clicked = clicked;
        return slot;
    }

    /// <summary>Colours the words with digits in them: what a player compares.</summary>
    public static string MarkNumbers(string text, Color color)
    {
        // Channels run from 0 to 1 and are cut, not rounded: 0.5 gives 127, written 7f.
        var hex = $"#{(int)(color.R * 255):x2}{(int)(color.G * 255):x2}{(int)(color.B * 255):x2}";
        // In "Deal 20% more" only "20%" is wrapped. A word with '<' stays as it is, so that
        // existing tags are not broken.
        return string.Join(' ', text.Split(' ').Select(word => word.Any(char.IsDigit) && !word.Contains('<') ? $"<color={hex}>{word}</color>" : word));
    }
}
