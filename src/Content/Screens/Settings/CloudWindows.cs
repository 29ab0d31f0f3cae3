/*
 * Builds two windows for the cloud save. CloudSave shows the account, the automatic switch and the
 * buttons to synchronise or delete, and hands its view pairs of nodes for states that exclude each
 * other. Conflict sets two cards from Side next to each other, and a button on each tells the
 * dialog which save to use. Side builds its three figures with Fact, which hands back the label so
 * that a CloudSavePreview can fill it in.
 */
using Quendal.Core;
using Quendal.UI;

namespace Quendal.Content;

/// <summary>The save's copy in the cloud, and the choice between the two where they differ.</summary>
internal static class CloudWindows
{
    /// <summary>
    /// Two buttons and the gap of 20 between them make 2 * 354 + 20 = 728, the width of the column
    /// that holds them.
    /// </summary>
    private const float ButtonWidth = 354;

    public static Node CloudSave()
    {
        var user = Kit.Words("", Fonts.Label, Color.White).Sized(0, 48);
        var saved = Kit.Words("", Fonts.Text, Tones.Quiet).Sized(0, 96);
        var automatic = Kit.Switch(isOn: false);
        var busy = Kit.Icon(Icons.Hourglass, 72);
        var synchronise = Kit.Button("ui/cloud_sync", Tones.Other, width: ButtonWidth);
        // Looks like synchronise and lies in the same box, but can't be pressed. The view gets it
        // as the inactive content, so the row keeps its shape when there is nothing to press.
        var resting = Kit.Button("ui/cloud_sync", Tones.Other, width: ButtonWidth);
        var delete = Kit.Button("ui/cloud_delete", Tones.Danger, width: ButtonWidth);
        var none = Kit.Words("ui/cloud_none", Fonts.Text).Sized(0, 84);
        // Everything that needs a user is in this one column, so the view can swap it as a whole
        // for the line in none.
        var account = Kit.Column(16,
            user,
            saved,
            SettingsWindow.Row(Icons.Reroll, "ui/cloud_auto", automatic),
            Kit.Row(20, delete, Kit.Box(busy, synchronise.Over(), resting.Over()).Sized(ButtonWidth, Sizes.Button)));
        var view = new CloudSaveView
        {
            _userID = user.Label.Localized("ui/cloud_user"),
            _saved = saved.Label.Localized("ui/cloud_saved"),
            _autoSync = automatic.Get<Toggle>()!,
            _loading = busy,
            _activeContent = synchronise,
            _inactiveContent = resting,
            _validUserContent = account,
            _invalidUserContent = none,
        };
        // Breaks the line after a full stop that directly follows a closing brace: "{0}. Next"
        // becomes two lines, while "Done. Next" stays as it is. It therefore relies on text in
        // which the parameters still stand in their braces.
        view._saved.ValidateText = text => text.Replace("}. ", "}.\n");
        synchronise.Control.Clicked = view.UI_Synchronize;
        delete.Control.Clicked = view.UI_ClearCloudData;
        resting.Control.Interactable = false;
        var frame = Kit.Prompt(Kit.Icon(Icons.Cloud, 160), "ui/settings_cloud", null, Kit.Column(0, account, none).Sized(728), Kit.BackButton());
        return Parts.Window(Windows.CloudSave, frame, new CloudSaveController(), view);
    }

    /// <summary>It has no cross: the player has to choose.</summary>
    public static Node Conflict()
    {
        var info = Kit.Words("", Fonts.Text);
        var local = Side(Icons.Lantern, "ui/cloud_side_local", Tones.Ember, out var keepLocal);
        var cloud = Side(Icons.Cloud, "ui/cloud_side_cloud", Tones.Other, out var keepCloud);
        var dialog = new CloudSaveConflictDialog
        {
            _info = info.Label.Localized("ui/cloud_conflict"),
            _local = local.Get<CloudSavePreview>()!,
            _cloud = cloud.Get<CloudSavePreview>()!,
        };
        // The buttons come out of Side without a handler, since the dialog needs the previews from
        // both sides before it can be made.
        keepLocal.AsMain().Control.Clicked = dialog.UI_UseLocal;
        keepCloud.Control.Clicked = dialog.UI_UseCloud;
        // In a wide window the cards stand beside each other, 600 + 24 + 600 = 1224. In a tall one
        // the second starts at 98 + 692 + 24 = 814, and 178 centres a card of 600 in 956.
        var frame = Kit.Window("ui/cloud_conflict_title", (1284, 900), 1616,
            info.Put((0, 0, 1224, 84), (0, 0, 956, 84)),
            local.Put((0, 98, 600, 692), (178, 98, 600, 692)),
            cloud.Put((624, 98, 600, 692), (178, 814, 600, 692)));
        // Works together with ignoreBackButton below. The cross and the back action are separate
        // ways out, and with either left open the window could close without a choice.
        frame.CloseButton!.Active = false;
        return Parts.Window(CloudSaveConflictDialog.WindowID, frame, ignoreBackButton: true, dialog, new SimpleView());
    }

    private static Node Side(Sprite icon, string title, Tone tone, out ButtonNode keep)
    {
        var saved = Kit.Words("", Fonts.Text);
        // Hidden from the start and as high as the button, near the card's lower edge as well. The
        // preview gets both, so that it can show this one in the button's place.
        var newer = Kit.Words("ui/cloud_invalid_version", Fonts.Text, Tones.Bad).Hidden();
        // Both sides have the same words on their button, so the side's title serves as the name
        // that tells the two apart.
        keep = Kit.Button("ui/cloud_keep", Tones.Yes, width: 440, height: Sizes.LargeButton).Named(title);
        // Three facts of 64 with two gaps of 8 make 208, the height given to their column below. A
        // fourth fact would need more room there.
        var level = Fact(Icons.Star, "ui/cloud_level", Tones.Text, out var levelValue);
        var coins = Fact(Icons.Coin, "items/coins", Tones.Coins, out var coinsValue);
        var gems = Fact(Icons.Gem, "items/gems", Tones.Gems, out var gemsValue);
        return Kit.Showcase(tone)
            .With(new CloudSavePreview
            {
                _saved = saved.Label.Localized("ui/cloud_created"),
                _level = levelValue,
                _coins = coinsValue,
                _gems = gemsValue,
                _invalidVersionInfo = newer,
                _button = keep,
            })
            .Holding(
                Kit.Halo(tone.Upper, 260, Kit.Icon(icon, 150)).At(Anchor.Top, 0, 24),
                Kit.Words(title, Fonts.Heading, Color.White).Put(30, 196, 540, 60),
                saved.Put(30, 256, 540, 44),
                Kit.Column(8, level, coins, gems).Put(40, 318, 520, 208),
                keep.At(Anchor.Bottom, 0, 24),
                newer.Put(40, 550, 520, Sizes.LargeButton));
    }

    /// <summary>
    /// The caller gets the number's label through value and the row as the result, so it can place
    /// the row and still fill in the number later.
    /// </summary>
    private static Node Fact(Sprite icon, string title, Color color, out Label value)
    {
        var number = Kit.Words("", Fonts.Outlined(36), color, Align.Right);
        value = number.Label;
        return Kit.Paint(Kit.Layer(Shapes.Box(20), Tones.Edge.Fade(0.5f))).Sized(0, 64).Holding(
            Kit.Icon(icon, 48).At(Anchor.Left, 14),
            Kit.Words(title, Fonts.Text, align: Align.Left).Put(76, 8, 200, 48),
            number.Put(280, 8, 220, 48));
    }
}
