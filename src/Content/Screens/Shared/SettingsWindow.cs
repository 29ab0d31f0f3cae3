/*
 * Builds the settings window from two columns of three rows, each a plate with an icon, a title
 * and a control. Build first makes the controls, then hands their sliders, toggles and labels to
 * the views, and lastly lays the same controls out, so the views work on what the player sees.
 * Sound, music and the two switches share one view and controller on the part around both columns,
 * while quality and language each keep their own pair on their stepper.
 */
using Quendal.Core;
using Quendal.UI;

namespace Quendal.Content;

/// <summary>How the game sounds, looks and speaks.</summary>
internal static class SettingsWindow
{
    /// <summary>
    /// Three rows and the two gaps between them: 3 * 104 + 2 * 16 = 344.
    /// </summary>
    private const float RowHeight = 104, Gap = 16, ColumnHeight = 3 * RowHeight + 2 * Gap;

    public static Node Build()
    {
        var sound = Kit.Slider(1, width: 360);
        var music = Kit.Slider(1, width: 360);
        var numbers = Kit.Switch(isOn: false);
        var alert = Kit.Switch(isOn: false);
        var quality = Value();
        var language = Value();
        var level = new QualitySettingsView { _qualityText = quality.Label };
        var speech = new CurrentLanguageView { _text = language.Label };
        var settings = new AppSettingsView
        {
            _soundVolumeSlider = sound.Get<Slider>()!,
            _musicVolumeSlider = music.Get<Slider>()!,
            _enemyHPNumberSwitch = numbers.Get<Toggle>()!,
            _goblinAlertSwitch = alert.Get<Toggle>()!,
        };
        // In a wide window the columns stand side by side, so the height is 344 + 110 = 454; in a
        // tall one the second begins at 344 + 16 = 360, which makes 2 * 344 + 16 + 110 = 814.
        var frame = Kit.Window("ui/settings", (1520, ColumnHeight + 110), 2 * ColumnHeight + Gap + 110,
            Parts.Part("Values", [new AppSettingsController(), settings],
                Kit.Column(Gap,
                    Row(Icons.Speaker, "ui/settings_sound", sound),
                    Row(Icons.Note, "ui/settings_music", music),
                    Row(Icons.Sparkle, "ui/settings_quality", Stepper(quality, level.UI_Decrease, level.UI_Increase, new QualitySettingsController(), level)))
                    .Put((0, 0, 718, ColumnHeight), (0, 0, 956, ColumnHeight)),
                Kit.Column(Gap,
                    Row(Icons.Heart, "ui/settings_enemy_health", numbers),
                    Row(Icons.Coin, "ui/settings_pocketer_alert", alert),
                    Row(Icons.Talk, "ui/settings_language", Stepper(language, speech.UI_Previous, speech.UI_Next, new CurrentLanguageController(), speech)))
                    .Put((742, 0, 718, ColumnHeight), (0, ColumnHeight + Gap, 956, ColumnHeight))).Over());
        return Parts.Window(MainMenuWindows.Settings, frame, new SimpleView());
    }

    private static TextNode Value() => Kit.Words("", Fonts.Outlined(36), "#ffc27a");

    /// <summary>
    /// The margins of 80 keep the value clear of the buttons of 72 at both ends.
    /// </summary>
    private static Node Stepper(TextNode value, Action previous, Action next, params Component[] components) => Parts.Part("Stepper", components,
        Kit.IconButton(Icons.Previous, Tones.Neutral, previous, 72).Tip("ui/previous").At(Anchor.Left),
        value.Over(new Margins(80, 0)),
        Kit.IconButton(Icons.Next, Tones.Neutral, next, 72).Tip("ui/next").At(Anchor.Right)).Sized(380, 72);

    private static Node Row(Sprite icon, string title, Node control) => Kit.Plate(Tones.Raised).Named(title).Sized(0, RowHeight).Holding(
        Kit.Row(16, Kit.Icon(icon, 60), Kit.Words(title, Fonts.Label, align: Align.Left).Sized(0, 84).Growing(), control).Over(new Margins(24, 0)));
}
