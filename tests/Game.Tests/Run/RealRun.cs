using Quendal.Content;
using Quendal.Core;
using Quendal.Dungeon;
using Quendal.UI;

namespace Game.Tests.Run;

/// <summary>The real game, with a new player in the first room of his first run.</summary>
public abstract class RealRun : IDisposable
{
    private protected RealRun()
    {
        GameScenes.Define(newcomersBegin: GameScenes.MainMenu);
        Host.Load(GameScenes.Terms);
        Host.Until(() => Scenes.Active == GameScenes.MainMenu && ScreenFader.LoadingDone);
        World.First<WorldPageView>()!.UI_PlayClick();
        Host.Until(() => Scenes.Active == GameScenes.Run && ScreenFader.LoadingDone);
    }

    private protected TestHost Host { get; } = new();

    private protected static WindowManager Manager => Get<WindowManager>();

    private protected static AdventureService Runs => Get<AdventureService>();

    public void Dispose() => Host.Dispose();

    private protected static T Get<T>(string id = "") where T : class => Workflow.Instance.DIContainer.Get<T>(id)!;

    private protected static T Screen<T>(string id = "") where T : class => RunScreens.Get<T>(id)!;

    /// <summary>In real seconds.</summary>
    private protected void Wait(float seconds) => Host.Step((int)MathF.Round(seconds / 0.02f));

    private protected static bool Shows(string text) => World.All<Label>().Any(label => label.Text == text);
}
