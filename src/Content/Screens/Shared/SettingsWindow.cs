using Quendal.Core;
using Quendal.UI;

namespace Quendal.Content;

/// <summary>How the game sounds, looks and speaks.</summary>
internal static class SettingsWindow
{
    private const float Width = 860;

    private static readonly Font Value = Fonts.Outlined(40) with { LowerColor = "#ff9a4a" };

    public static Node Build()
    {
        var (sound, music) = (Kit.Slider(1, width: 460), Kit.Slider(1, width: 460));
        var (numbers, alert) = (Kit.Switch(isOn: false), Kit.Switch(isOn: false));
        var settings = new AppSettingsView
        {
            _soundVolumeSlider = sound.Get<Slider>()!,
            _musicVolumeSlider = music.Get<Slider>()!,
            _enemyHPNumberSwitch = numbers.Get<Toggle>()!,
            _goblinAlertSwitch = alert.Get<Toggle>()!,
        };
        var (quality, language) = (Kit.Text("", Value, "#ffd7a0"), Kit.Text("", Value, "#ffd7a0"));
        var (level, speech) = (new QualitySettingsView { _qualityText = quality }, new CurrentLanguageView { _text = language });
        var frame = Kit.Window("ui/settings", 850, SceneParts.CloseWindow);
        frame.Body.Children.Add(new Node
        {
            Name = "Settings",
            Components = { new ColumnLayout { Gap = 22, Align = Align.Center } },
            Children =
            {
                Parts.Part("Values", [new AppSettingsController(), settings], new Node
                {
                    Components = { new ColumnLayout { Gap = 22, Align = Align.Top } },
                    Children =
                    {
                        Row(Icons.Speaker, "ui/settings_sound", sound), Row(Icons.Note, "ui/settings_music", music),
                        Row(Icons.Heart, "ui/settings_enemy_health", numbers), Row(Icons.Coin, "ui/settings_pocketer_alert", alert),
                    },
                }.Over()).Sized(Width, 4 * 84 + 3 * 22),
                Parts.Part("Quality", [new QualitySettingsController(), level],
                    Kit.Stepper("ui/settings_quality", quality, level.UI_Decrease, level.UI_Increase, Width)).Sized(Width, 98),
                Parts.Part("Language", [new CurrentLanguageController(), speech],
                    Kit.Stepper("ui/settings_language", language, speech.UI_Previous, speech.UI_Next, Width)).Sized(Width, 98),
            },
        }.Over());
        return Parts.Window(MainMenuWindows.Settings, frame, new SimpleView());
    }

    private static Node Row(Sprite icon, string title, Node control) => new Node
    {
        Name = title,
        Components = { Kit.PanelLayers(("#4b3a6c", "#31244f"), Tones.Line, 30) },
        Children = { Kit.Icon(icon, 60).At(Anchor.Left, 26), Kit.Text(title, Fonts.Label, null, Align.Left).At(Anchor.Left, 108), control.At(Anchor.Right, -34) },
    }.Sized(Width, 84);
}
