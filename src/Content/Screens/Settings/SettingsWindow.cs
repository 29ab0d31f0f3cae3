/*
 * Builds the windows for settings, language choice and credits as node trees and joins them to
 * their views. Build makes its controls first, hands their components to the view, then lays those
 * same controls out in rows, so the view works on what the player sees. Full screen, notices and
 * quality go past that view: the first two read and write their values directly, and quality is a
 * part with its own controller. No mutable state is held here; it lives in the nodes, the views
 * and the settings they reach.
 */
using Quendal.Core;
using Quendal.UI;

namespace Quendal.Content;

/// <summary>The settings for sound, graphics and language.</summary>
internal static class SettingsWindow
{
    /// <summary>
    /// Five rows of 88 with four gaps of 12 make a column 488 high. The narrow layout stacks on
    /// this sum, with the second column at 500 and the abilities row at 1000, so another row in a
    /// column has to change it.
    /// </summary>
    private const float RowHeight = 88, Gap = 12, ColumnHeight = 5 * RowHeight + 4 * Gap;

    public static Node Build()
    {
        // The controls are locals because each is used twice, in the view below and in its row.
        // Their values here are only what they start with.
        var sound = Kit.Slider(1, width: 360).AsMain();
        var music = Kit.Slider(1, width: 360);
        var figures = Kit.Switch(isOn: false);
        var numbers = Kit.Switch(isOn: false);
        var alert = Kit.Switch(isOn: false);
        var marker = Kit.Switch(isOn: false);
        var claim = Kit.Switch(isOn: false);
        var abilities = Kit.Switch(isOn: false);
        // Made without an action, because the view that supplies it needs this button first.
        var privacy = Kit.Button("ui/settings_privacy", Tones.Neutral, null, 300, 64);
        // Pair these by local variable, as field names and row texts differ: marker is
        // _joystickPointSwitch here but stands under ui/settings_direction_mark.
        var view = new AppSettingsView
        {
            _soundVolumeSlider = sound.Get<Slider>()!,
            _musicVolumeSlider = music.Get<Slider>()!,
            _debugModeSwitch = figures.Get<Toggle>()!,
            _enemyHPNumberSwitch = numbers.Get<Toggle>()!,
            _goblinAlertSwitch = alert.Get<Toggle>()!,
            _joystickPointSwitch = marker.Get<Toggle>()!,
            _rewardsAutoClaim = claim.Get<Toggle>()!,
            _abilitiesAutoCast = abilities.Get<Toggle>()!,
            _privacy = privacy,
        };
        privacy.Control.Clicked = view.UI_PrivacyPolicy;
        // Cloud saving and redeeming are decided once, while the window is built, so there are
        // three to five ways. A later change in availability does not show until Build runs again.
        Node[] ways =
        [
            CurrentLanguage(view.UI_Languages),
            .. Outside.Cloud.IsAvailable ? (Node[])[Way(Icons.Cloud, "ui/settings_cloud", view.UI_CloudSave)] : [],
            .. ServiceSteps.Server == "" ? (Node[])[] : [Way(Icons.Gift, "ui/settings_redeem", view.UI_Redeem)],
            Way(Icons.Question, "ui/help", view.UI_Help),
            Way(Icons.Lantern, "ui/settings_credits", view.UI_Credits),
        ];
        // Each Put takes the place in the wide layout, then in the narrow one. The columns stand
        // side by side at 0 and 742 when wide, and one below the other when narrow.
        var frame = Kit.Window("ui/settings", (1520, 910), ways.Length > 2 ? 1490 : 1390,
            Kit.Column(Gap,
                Row(Icons.Speaker, "ui/settings_sound", sound),
                Row(Icons.Note, "ui/settings_music", music),
                Row(Icons.FullScreen, "ui/help_full_screen", Kit.Row(16, FullScreenKey(), FullScreen())),
                Row(Icons.Sparkle, "ui/settings_quality", Quality()),
                Row(Icons.Clock, "ui/settings_debug", figures))
                .Put((0, 0, 718, ColumnHeight), (0, 0, 956, ColumnHeight)),
            Kit.Column(Gap,
                Row(Icons.Heart, "ui/settings_enemy_health", numbers),
                Row(Icons.Coin, "ui/settings_pocketer_alert", alert),
                Row(Icons.Target, "ui/settings_direction_mark", marker),
                Row(Icons.Chest, "ui/settings_auto_claim", claim),
                Row(Icons.Notice, "ui/settings_notices", Kit.Switch(GuildNotices.AreOn, isOn => GuildNotices.AreOn = isOn).Named("Notices")))
                .Put((742, 0, 718, ColumnHeight), (0, ColumnHeight + Gap, 956, ColumnHeight)),
            Row(Icons.Wind, "ui/settings_abilities", abilities)
                .Put((0, ColumnHeight + Gap, 1460, RowHeight), (0, 2 * (ColumnHeight + Gap), 956, RowHeight)),
            Kit.Cells(ways.Length, 2, 0, RowHeight, ways, Gap, centred: true).Put((0, 614, 1460, RowHeight), (0, 1114, 956, 2 * RowHeight + Gap)),
            Kit.Row(Sizes.Gap, Version(), privacy, Kit.Button("ui/quit", Tones.Neutral, view.UI_Quit, 240, 64)).Sized(0, 64).At(Anchor.Bottom));
        return Parts.Window(MainMenuWindows.Settings, frame, new AppSettingsController(), view);
    }

    public static Node Languages()
    {
        var view = new LanguagesView();
        // The index in Offered is the one sent to UI_SetLanguage, and the tiles add their
        // callbacks to the view in the same order. Sorting the tiles alone would break that match.
        var frame = Kit.Window("ui/settings_language", (1016, 670), 670,
            Kit.Cells(2, 2, 0, 128, [.. LanguagesView.Offered.Select((language, index) => Language(language.LocID, index, view))], Gap).Over());
        return Parts.Window(MainMenuWindows.Languages, frame, new LanguagesController(), view);
    }

    public static Node Credits()
    {
        // Kept in a local because the prompt holds the button and ClosedBeside needs the same one.
        var back = Kit.BackButton();
        return Parts.Window(Windows.Credits,
            Kit.Prompt(Kit.Icon(Icons.Lantern, 160), "QUENDAL", "ui/credits_text", Version(), back).ClosedBeside(back), new SimpleView());
    }

    /// <summary>A setting: its picture, its name and its control on a plate.</summary>
    public static Node Row(Sprite icon, string title, Node control) => Kit.Plate(Tones.Raised).Named(title).Sized(0, RowHeight).Holding(
        Kit.Row(16, Kit.Icon(icon, 60), Kit.Words(title, Fonts.Label, align: Align.Left).Sized(0, 84).Growing(), control).Over(new Margins(24, 0)));

    private static Node FullScreenKey()
    {
        // The component sits on the box and not on the key it is given, and the box has a fixed 80
        // by 46.
        var key = Kit.KeyCap("F11").At(Anchor.Right);
        return Kit.Box(key).With(new ByDevice { Keyboard = key }).Sized(80, 46);
    }

    private static Node FullScreen()
    {
        // Works both ways: a press writes Host.FullScreen, and FullScreenSwitch copies it back
        // every frame. Without that copy the switch would be wrong after F11.
        var control = Kit.Switch(Host.FullScreen, isOn => Host.FullScreen = isOn);
        return control.With(new FullScreenSwitch { Switch = control.Get<Toggle>()! });
    }

    private static TextNode Version()
    {
        var words = Kit.Words("", Fonts.Small, Tones.Faint).Sized(300, 40);
        // The number is a parameter of the localized text, so a translation can place it where it
        // likes.
        words.Label.Localized("ui/version").SetParam("version", Host.Version);
        return words;
    }

    private static Node Quality()
    {
        // The view comes before the buttons because they take its methods, and it writes into this
        // label.
        var level = Kit.Words("", Fonts.Outlined(36), "#ffc27a");
        var view = new QualitySettingsView { _qualityText = level.Label };
        // at its end the one leads to the other, and not to the window's first control
        var less = Kit.IconButton(Icons.Previous, Tones.Neutral, view.UI_Decrease, 72).Tip("ui/previous").AsMain();
        var more = Kit.IconButton(Icons.Next, Tones.Neutral, view.UI_Increase, 72).Tip("ui/next").AsMain();
        var controller = new QualitySettingsController();
        // The event only says when to look; the level itself is read from AppSettings. Subscribed
        // before the controller joins the part, so that no change after that is missed.
        controller.Quality.OnValueChanged += _ => ShowEnds(AppSettings.Instance.GraphicsQuality.Value);
        return Parts.Part("Quality", [controller, view, new Stepper { Less = less.Control, More = more.Control }],
            less.At(Anchor.Left), level.Over(new Margins(80, 0)), more.At(Anchor.Right)).Sized(380, 72);

        // nobody who wants more than the best gets the least
        void ShowEnds(int chosen) => (less.Interactable, more.Interactable) = (chosen > 0, chosen < Host.Levels.Count - 1);
    }

    private static ButtonNode Way(Sprite icon, string title, Action open)
    {
        // The label is held to 220 of the 352 in width, which leaves room for the icon.
        var button = Kit.Button(title, Tones.Other, open, 352, RowHeight, icon);
        button.Label.Font = Fonts.Button(32, Tones.Other);
        button.Label.Node.Sized(220, 80);
        return button;
    }

    /// <summary>Named in the language itself, so that whoever is lost in a foreign one finds the way back.</summary>
    private static Node CurrentLanguage(Action open)
    {
        // The view writes the label, while the node keeps ui/settings_language as its name
        // whatever the label says.
        var button = Way(Icons.Talk, "Language", open).Named("ui/settings_language");
        return Parts.Part("Language", [new CurrentLanguageController(), new CurrentLanguageView { _text = button.Label.Localized() }], button.Over());
    }

    private static Node Language(string name, int index, LanguagesView view)
    {
        var tick = Kit.Icon(Icons.Tick, 56);
        var begin = new MainButton();
        var tile = Kit.Plate(Tones.Raised).Named(name).Pressable(() => view.UI_SetLanguage(index)).With(begin);
        // One flag drives the ring, the tick and the MainButton, so the chosen language is also
        // the tile marked as main. The callback's place in the list must equal index.
        view._languages.Add(isChosen => tile.Ring.Enabled = tick.Active = begin.Enabled = isChosen);
        return tile.Holding(Kit.Words(name, Fonts.CardName, Color.White).Over(new Margins(90, 20)), tick.At(Anchor.Right, -26));
    }
}
