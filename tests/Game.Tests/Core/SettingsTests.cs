/*
 * Checks that settings are stored, restored and applied to sound, graphics level and language.
 * Start puts AppSettings on a kept root object and steps once before handing it out. A restart
 * drops the running instance, so tests call Start again and compare what comes back from
 * Preferences. Other tests watch the mixer, Host.Level or Localization for the effect of a changed
 * setting.
 */
using Quendal.Core;

namespace Game.Tests.Core;

public class SettingsTests
{
    /// <summary>
    /// One row per text and one column per language, parted by tabs. The last row has an ID but
    /// blank texts, and there is no German column; the language test needs both.
    /// </summary>
    private const string Texts = "ID\tcs\ten\nitems/coins\tMince\tCoins\nleft\tZbývá {0}\t{0} left\nempty\t\t";

    [Fact]
    public void Settings_are_kept_over_a_restart()
    {
        using var host = new TestHost();
        var settings = Start(host);
        Assert.Equal((1f, true, false), (settings.SoundVolume.Value, settings.GoblinAlert.Value, settings.RewardsAutoClaim.Value));
        // Reading a default must not store it.
        Assert.False(Preferences.Has("RewardsAutoClaim"));

        settings.MusicVolume.Value = 0.5f;
        settings.GoblinAlert.Value = false;
        settings.GraphicsQuality.Value = 0;
        // The mixer works in decibels: 20 * log10(0.5) = -6.02.
        Assert.Equal(-6.02f, Mixer.Main.Level("MusicVolume"), 0.01f);
        host.Restart();
        settings = Start(host);

        Assert.Equal((0.5f, false), (settings.MusicVolume.Value, settings.GoblinAlert.Value));
        Assert.Equal(-6.02f, Mixer.Main.Level("MusicVolume"), 0.01f);
        Assert.Equal(0, Host.Level);
    }

    [Fact]
    public void A_dragged_volume_is_written_once_it_rests()
    {
        using var host = new TestHost();
        var settings = Start(host);
        // One second of rest lets writes from the start finish, so the file read next is a steady
        // basis for comparison.
        host.Step(50);
        var file = Path.Combine(Files.UserFolder, "Preferences.json");
        var before = File.ReadAllText(file);
        // 75 changes, one per step, spread over 1.5 seconds. Each one puts the write off again, so
        // the file stays as it was until the value rests.
        for (var frame = 99; frame >= 25; frame--)
        {
            settings.MusicVolume.Value = frame / 100f;
            host.Step();
        }

        Assert.Equal(before, File.ReadAllText(file));
        // 0.6 seconds of rest must be enough for the write, since Kill comes next and the new
        // start has to find 0.25.
        host.Step(30);
        host.Kill();
        Assert.Equal(0.25f, Start(host).MusicVolume.Value);
    }

    [Fact]
    public void Stored_values_of_another_version_are_harmless()
    {
        using var host = new TestHost();
        // Stored before Start, because settings are read there. 7 lies above the highest level and
        // becomes 2; a stored 2 for a switch reads as off.
        Preferences.Set("GraphicsQuality", 7);
        Preferences.Set("HapticFeedback", 2);
        var settings = Start(host);
        Assert.Equal((2, 2), (settings.GraphicsQuality.Value, Host.Level));
        Assert.False(settings.HapticFeedback.Value || Outside.Haptics.Enabled);
    }

    [Fact]
    public void A_slow_machine_gets_a_lower_level_until_the_player_chooses_one()
    {
        using var host = new TestHost();
        var (settings, trial) = (Start(host), new LevelTrial());
        Draw(milliseconds: 17);
        Assert.Equal(2, settings.GraphicsQuality.Value);
        host.Restart();
        (settings, trial) = (Start(host), new LevelTrial());
        // A trial lowers the level by one, not straight to the bottom, and stores it, so the next
        // run starts from 1 and can fall to 0.
        Draw(milliseconds: 40);
        Assert.Equal((1, 1, 1), (settings.GraphicsQuality.Value, Host.Level, Preferences.Int("GraphicsQuality")));
        host.Restart();
        (trial, settings) = (new LevelTrial(), Start(host));
        Draw(milliseconds: 40);
        Assert.Equal(0, settings.GraphicsQuality.Value);

        // A level set by the player ends the automatic lowering. Slow frames change nothing
        // afterwards, in the run after the restart too.
        settings.GraphicsQuality.Value = 2;
        Draw(milliseconds: 40);
        host.Restart();
        settings = Start(host);
        trial = new LevelTrial();
        Draw(milliseconds: 40);
        Assert.Equal(2, settings.GraphicsQuality.Value);

        void Draw(int milliseconds)
        {
            // Feeds as many frames as one verdict takes. The function reads the variable trial at
            // each call, so it uses the newest one.
            for (var frame = 0; frame < LevelTrial.Skipped + LevelTrial.Watched; frame++)
                trial.Add(TimeSpan.FromMilliseconds(milliseconds));
        }
    }

    [Fact]
    public void Graphics_levels_go_round_and_bring_what_belongs_to_them()
    {
        using var host = new TestHost();
        Start(host);
        var (levels, text, fog) = (new QualitySettingsController(), Kit.Text(), new Node());
        var sparks = new EnableOnQuality { _enableOnQualityNames = ["High"] };
        Stage.Open(host,
        [
            new Node { Components = { levels, new QualitySettingsView { _qualityText = text } }, Children = { Kit.Content() } },
            new Node
            {
                Components = { new RequiredGraphicsQualitySettings { _requiredQuality = GraphicsQuality.Medium, _targets = [fog] } }, Children = { fog },
            },
            new Node { Components = { sparks } },
        ]);
        Assert.Equal(("High", true, true), (text.Text, fog.Active, sparks.Object.Active));
        // From High the levels wrap round to Low. Going down twice from there gives High and then
        // Medium. Fog needs Medium or better, while the sparks belong to High alone.
        levels.IncreaseCommand();
        Assert.Equal(("Low", false, false), (text.Text, fog.Active, sparks.Object.Active));
        levels.DescreaseCommand();
        levels.DescreaseCommand();
        Assert.Equal(("Medium", true, false), (text.Text, fog.Active, sparks.Object.Active));
        Assert.Equal(1, Preferences.Int("GraphicsQuality"));

        // a slow machine has been given a lower level meanwhile
        AppSettings.Instance.GraphicsQuality.Value = 0;
        Assert.Equal("Low", text.Text);
        // The step is counted from the setting, now 0, and gives Medium. Counting from the Medium
        // last chosen here would give High.
        levels.IncreaseCommand();
        Assert.Equal("Medium", text.Text);
    }

    [Fact]
    public void An_advert_silences_the_game_and_gives_its_sound_back()
    {
        using var host = new TestHost();
        var settings = Start(host);
        settings.Mute();
        // Mute does not count its calls: one Unmute ends two of them. The stored volume stays 1
        // throughout, and 20 * log10(1) = 0 is the level that returns.
        settings.Mute();
        Assert.Equal(-100, Mixer.Main.Level("SoundVolume"));
        settings.Unmute();
        Assert.Equal((0f, 1f), (Mixer.Main.Level("SoundVolume"), settings.SoundVolume.Value));
    }

    [Fact]
    public void The_language_changes_with_the_setting()
    {
        using var host = new TestHost();
        var settings = Start(host);
        List<string> heard = [];
        Localization.OnCurrentLanguageChanged += heard.Add;
        PrepareLocalization.Load(Texts);
        Assert.Equal(["en"], heard);

        settings.Language.Value = 7;
        Assert.Equal(("csCZ", "Čeština"), (Localization.CurrentLanguageIsoCode, Localization.GetLanguageName("cs")));
        Assert.Equal("Zbývá 5", Localization.Get("left", new Dictionary<string, string> { ["{0}"] = "5" }));
        // A blank text comes back as an empty string, whereas an ID without any entry comes back
        // as itself, and then without its parameters filled in.
        Assert.Equal("", Localization.Get("empty"));
        Assert.Equal("{0}", Localization.Get("{0}", new Dictionary<string, string> { ["{0}"] = "5" }));

        // This selects "de", which the table lacks, so the ID is shown. The unknown 1234 below
        // falls back to English.
        settings.Language.Value = 15;
        Assert.Equal("items/coins", Localization.Get("items/coins"));
        settings.Language.Value = 1234;
        Assert.Equal("Coins", Localization.Get("items/coins"));
        Assert.Equal(["en", "cs", "de", "en"], heard);
    }

    [Fact]
    public void The_shipped_texts_load_once()
    {
        using var host = new TestHost();
        Start(host);
        // The step runs twice in one workflow; the second run must neither fail nor keep the
        // workflow from finishing.
        Stage.Open(host, [], new PrepareLocalization(), new PrepareLocalization());
        Assert.Equal(WorkflowState.Done, Workflow.Instance.State);
        Assert.Equal("Coins", Localization.Get("items/coins"));
    }

    private static AppSettings Start(TestHost host)
    {
        var root = World.Add(new SceneObject { Name = "Application" });
        // The root is kept so that the settings outlive the scene changes a test makes.
        Scenes.Keep(root);
        var settings = root.Add<AppSettings>();
        host.Step();
        return settings;
    }
}
