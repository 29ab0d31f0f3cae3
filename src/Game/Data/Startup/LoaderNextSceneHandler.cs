using System.Collections;
using Quendal.Core;
using Quendal.Dungeon;
using Quendal.Meta;
using Quendal.Telemetry;

namespace Quendal.Data;

/// <summary>Decides where the loader leads, and loads that scene behind it. The scene is not entered before <see cref="ActivateScene"/>.</summary>
internal sealed class LoaderNextSceneHandler : BaseWorkflowComponent
{
    internal required string _menuScene;

    /// <summary>Where a player begins who has not finished the first dungeon yet.</summary>
    internal required string _gameScene;

    private SceneLoad? _load;

    public override IEnumerator IE_Execute()
    {
        LogAnalyticsEvent("loadingLoadNextSceneStarted");
        _load = Scenes.LoadInBackground(NextScene());
        _load.MayActivate = false;
        while (_load.Progress < 0.9f)
            yield return null;
        LogAnalyticsEvent("loadingLoadNextSceneCompleted");
    }

    public void ActivateScene()
    {
        if (_load is not { } load)
            return;
        load.MayActivate = true;
        LogAnalyticsEvent("loadingLoadNextSceneActivated");
    }

    private void LogAnalyticsEvent(string name) => Workflow.DIContainer.Get<AnalyticsPlatformService>()?.Analytics.LogCustomEvent(name);

    /// <summary>Chooses the next scene. A run that is made here is kept by the next save.</summary>
    private string NextScene()
    {
        var services = Workflow.DIContainer;
        if (services.Get<TutorialService>() is not { } tutorials || tutorials.Tutorial.ForestTutorialPart.IsDone())
        {
            services.Get<DungeonService>()?.SelectNext(services.Get<AdventureService>()?.Data);
            return _menuScene;
        }

        if (services.Get<AdventureService>() is { ExistAdventure: false } runs && ForestTutorialPart.GetDungeon() is { } dungeon)
            runs.CreateAdventure(dungeon, (int)GameDifficulty.Easy);
        return _gameScene;
    }
}
