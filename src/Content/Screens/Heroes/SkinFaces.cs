/*
 * Makes the small skin portraits, both for the selector in a hero's preview and for the required
 * skin in the talent window. Face builds a bare portrait with lock, badge and tip; Choice turns it
 * into a list entry that can be pressed and shows whether it is worn; Selector hands Choice to a
 * list as the factory for its entries.
 */
using Quendal.Core;
using Quendal.UI;

namespace Quendal.Content;

/// <summary>A hero's skins as small faces.</summary>
internal static class SkinFaces
{
    private const float Side = 120;

    /// <summary>One below the other; the worn one is gold.</summary>
    public static Widget<HeroSkinSelectorController, Node> Selector()
    {
        // The height holds three faces and the two gaps of 16 between them: 3 * 120 + 32 = 392.
        var list = new ListController();
        var faces = Kit.Column(16);
        return new("Looks", new HeroSkinSelectorController(), Kit.Box(faces.At(Anchor.TopEdge)).Sized(Side, 3 * Side + 32),
            list,
            new ListView { _listItem = Parts.Entry("Look", Choice), _itemsParent = faces },
            new HeroSkinSelectorView { _listController = list });
    }

    /// <summary>A press on it does nothing until its plate is made <c>Pressable</c>.</summary>
    public static Widget<HeroSkinListItemController, PlateNode> Face()
    {
        var face = Kit.Picture(null, 100);
        var padlock = Kit.Lock(46);
        var badge = new HeroSkinBadgeController();
        // Starts empty and is filled by the view's _name callback, so the skin's name shows on
        // hovering and takes no room on the face.
        var tip = new HoverTip { Text = "" };
        var plate = Kit.Plate(Tones.Sunk, 26).Sized(Side, Side).With(tip).Holding(face, padlock.At(Anchor.BottomRight, 6, -6)).Badged(badge);
        return new("Look", new HeroSkinListItemController { _portraits = HeroFaces.All, _skinBadgeController = badge }, plate, new HeroSkinListItemView
        {
            _portrait = face.Image,
            _lockParent = padlock,
            _locked = isLocked => face.IsGrey = isLocked,
            _name = key => tip.Text = key,
        });
    }

    private static Node Choice()
    {
        var face = Face();
        var item = new ListItemController();
        var view = new ListItemView();
        // Colour follows the Selected value and not the press, so a choice made in some other way
        // is shown as well.
        item.Selected.OnValueChanged += isWorn => face.Look.Paint(isWorn ? Tones.Lit : Tones.Sunk);
        face.Look.Pressable(view.UI_Click);
        return face.With(item, view);
    }
}
