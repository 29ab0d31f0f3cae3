using Quendal.Core;
using Quendal.Data;
using Quendal.Online;

namespace Quendal.Content;

/// <summary>
/// What lives as long as the program: settings, saving, adverts, and the players of interface sounds and music. Object paths refer to it by its name.
/// </summary>
internal static class ApplicationObject
{
    public static SceneObject Build() => new()
    {
        Name = "Application",
        Components =
        {
            new QuendalApp(),
            new RunInBackground { _value = true },
            new SaveSystem { SaveOnAppLostFocus = true },
            new SaveNotices(),
            new AppSettings(),
            new Notifications(),
            Reminders.Controller(),
        },
        Children = { Adverts(), InterfaceSound(), Music(), OutsideScreens.Build() },
    };

    public static SceneObject Adverts()
    {
        var controller = new MediationAdsController();
        return new SceneObject
        {
            Name = "Adverts",
            Components =
            {
                new AdsConsentHandler { _privacyPage = Host.Setting("PrivacyPage") },
                controller,
                new Advertisement { _adsController = controller, _loadRewardedAdOnInitize = true, _loadIntersticialAdOnInitize = true },
            },
        };
    }

    private static SceneObject InterfaceSound()
    {
        var source = new SoundSource { Output = Mixer.Main.Sound };
        var sounds = new SoundController
        {
            _audioSource = source,
            _sounds =
            [
                Sound(Sounds.Click), Sound(Sounds.Play), Sound(Sounds.Page), Sound(Sounds.Pay), Sound(Sounds.ItemCollect), Sound(Sounds.Toggle),
                Sound(Sounds.WindowOpen), Sound(Sounds.WindowClose),
            ],
        };
        return new SceneObject { Name = "UI Sound", Components = { source, sounds } };
    }

    private static SoundData Sound(SoundClip clip) => new(new AudioClipSettings(clip));

    private static SceneObject Music()
    {
        var source = new SoundSource { Output = Mixer.Main.Music, Loop = true };
        return new SceneObject { Name = "Music", Components = { source, new AmbientMusicPlayer { _audioSource = source } } };
    }
}
