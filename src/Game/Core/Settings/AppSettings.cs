using System.Globalization;

namespace Quendal.Core;

/// <summary>The player's settings. Setting a value stores and applies it at once.</summary>
internal sealed class AppSettings : SceneSingleton<AppSettings>
{
    /// <summary>Seconds that a slider has to rest before its value is written.</summary>
    private const float SliderRest = 0.5f;

    /// <summary>Set once the player has chosen a level of graphics himself.</summary>
    private const string GraphicsChosen = "GraphicsChosen", AbilitiesTakenOver = "AbilitiesTakenOver";

    private readonly List<Action> _loaders = [];
    private double _flushAt = double.MaxValue;
    private float _cachedMusicVolume, _cachedSoundVolume;

    public ObservableProperty<float> SoundVolume { get; } = new();

    public ObservableProperty<float> MusicVolume { get; } = new();

    public ObservableProperty<bool> HapticFeedback { get; } = new();

    public ObservableProperty<bool> FixedJoystick { get; } = new();

    public ObservableProperty<bool> JoystickPoint { get; } = new();

    /// <summary>An index into <see cref="Host.Levels"/>.</summary>
    public ObservableProperty<int> GraphicsQuality { get; } = new();

    /// <summary>The system's number for the language.</summary>
    public ObservableProperty<int> Language { get; } = new();

    public ObservableProperty<bool> SkipRouletteAnimation { get; } = new();

    public ObservableProperty<bool> ShowEnemyHPNumber { get; } = new();

    public ObservableProperty<bool> GoblinAlert { get; } = new();

    public ObservableProperty<bool> RewardsAutoClaim { get; } = new();

    /// <summary>Whether the hero's abilities go off by themselves, too, and not only when their buttons are pressed.</summary>
    public ObservableProperty<bool> AbilitiesAutoCast { get; } = new();

    /// <summary>From 0, silent, to 1.</summary>
    public void SetVolume(string key, float value) => Mixer.Main.SetLevel(key, 20 * MathF.Log10(Math.Clamp(value, 0.00001f, 1)));

    /// <summary>The player has pressed an ability's button. The first time, that says how he wants it from now on; later on he has the setting.</summary>
    /// <returns>Whether they went off by themselves until now.</returns>
    public bool TakeAbilitiesOver()
    {
        if (Preferences.Has(AbilitiesTakenOver))
            return false;
        Preferences.Set(AbilitiesTakenOver, 1);
        var wentOff = AbilitiesAutoCast.Value;
        AbilitiesAutoCast.Value = false;
        return wentOff;
    }

    /// <summary>Silence until <see cref="Unmute"/>; the settings stay as they are.</summary>
    public void Mute()
    {
        (_cachedMusicVolume, _cachedSoundVolume) = (MusicVolume.Value, SoundVolume.Value);
        SetVolume(nameof(MusicVolume), 0);
        SetVolume(nameof(SoundVolume), 0);
    }

    public void Unmute()
    {
        SetVolume(nameof(MusicVolume), _cachedMusicVolume);
        SetVolume(nameof(SoundVolume), _cachedSoundVolume);
    }

    protected override void WhenCreated()
    {
        base.WhenCreated();
        Keep(SoundVolume, nameof(SoundVolume), () => 1, volume => SetVolume(nameof(SoundVolume), volume));
        Keep(MusicVolume, nameof(MusicVolume), () => 1, volume => SetVolume(nameof(MusicVolume), volume));
        Keep(HapticFeedback, nameof(HapticFeedback), () => true, on => Outside.Haptics.Enabled = on);
        Keep(FixedJoystick, nameof(FixedJoystick), () => true);
        Keep(JoystickPoint, nameof(JoystickPoint), () => true);
        Keep(GraphicsQuality, nameof(GraphicsQuality), () => Host.Level, level => Host.Level = level, atEveryStart: true);
        Keep(Language, nameof(Language), () => Host.Language, Localization.SetLanguage, atEveryStart: true);
        Keep(SkipRouletteAnimation, nameof(SkipRouletteAnimation), () => false);
        Keep(ShowEnemyHPNumber, nameof(ShowEnemyHPNumber), () => false);
        Keep(GoblinAlert, nameof(GoblinAlert), () => true);
        Keep(RewardsAutoClaim, nameof(RewardsAutoClaim), () => false);
        Keep(AbilitiesAutoCast, nameof(AbilitiesAutoCast), () => true);
    }

    protected override void WhenStarted()
    {
        // a level that this version does not have counts as the nearest one
        if (Preferences.Has(nameof(GraphicsQuality)))
            Preferences.Set(nameof(GraphicsQuality), Math.Clamp(Preferences.Int(nameof(GraphicsQuality)), 0, Host.Levels.Count - 1));
        _loaders.ForEach(load => load());
        if (Preferences.Has(GraphicsChosen))
            return;
        GraphicsQuality.OnValueChanged += RememberChoice;
        Host.LevelFound = level =>
        {
            GraphicsQuality.OnValueChanged -= RememberChoice;
            GraphicsQuality.Value = level;
            GraphicsQuality.OnValueChanged += RememberChoice;
        };
    }

    protected override void EachFrame()
    {
        if (Clock.RealTime < _flushAt)
            return;
        _flushAt = double.MaxValue;
        Preferences.Flush();
    }

    protected override void WhenDestroyed()
    {
        base.WhenDestroyed();
        Preferences.Flush();
    }

    /// <summary>From now on the machine's pace changes nothing.</summary>
    private void RememberChoice(int level)
    {
        Preferences.Set(GraphicsChosen, 1);
        Host.LevelFound = null;
    }

    /// <summary>
    /// Loads a setting and stores its changes. A stored value is applied at every start. Without one, the value comes from <paramref name="otherwise"/>; it is
    /// then stored and applied only if it differs from the type's default or <paramref name="atEveryStart"/> is set.
    /// </summary>
    private void Keep<T>(ObservableProperty<T> setting, string key, Func<T> otherwise, Action<T>? apply = null, bool atEveryStart = false)
    {
        setting.OnValueChanged += value => Store(key, value);
        setting.OnValueChanged += apply;
        _loaders.Add(() =>
        {
            var stored = Preferences.Has(key);
            if (stored || atEveryStart)
                setting.SetValueLaudly(stored ? Stored<T>(key) : otherwise());
            else
                setting.Value = otherwise();
        });
    }

    private void Store<T>(string key, T value)
    {
        if (value is not float fraction)
        {
            Preferences.Set(key, Convert.ToInt32(value, CultureInfo.InvariantCulture));
            return;
        }

        Preferences.SetUnflushed(key, fraction);
        _flushAt = Clock.RealTime + SliderRest;
    }

    private static T Stored<T>(string key)
    {
        object value = default(T) switch
        {
            float => Preferences.Float(key),
            bool => Preferences.Int(key) == 1,
            _ => Preferences.Int(key),
        };
        return (T)value;
    }
}
