/*
 * Checks which scene the loader picks at start and whether it begins a run by itself. The handler
 * runs as a coroutine that prepares the next scene, then holds it back until ActivateScene is
 * called.
 */
using Game.Tests.Meta;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;

namespace Game.Tests.Data;

public class FirstSceneTests
{
    [Theory]
    [InlineData(false, false, "Run", 1)]
    [InlineData(false, true, "Menu", 2)] // a run below the first dungeon waits: the menu offers it
    [InlineData(true, false, "Menu", 0)]
    public void Whoever_has_not_finished_the_first_dungeon_begins_in_it(bool finished, bool runs, string scene, int dungeon)
    {
        using var account = new Account();
        Scenes.Define("Run", 4, () => []);
        Scenes.Define("Menu", 2, () => []);
        if (finished)
            account.FinishDungeon(1);
        if (runs)
            account.Get<AdventureService>().CreateAdventure(account.Dungeons.GetDungeon(2)!, 0);

        var handler = new LoaderNextSceneHandler { _menuScene = "Menu", _gameScene = "Run", Workflow = Workflow.Instance };
        World.Add(new SceneObject { Components = { handler } });
        handler.Run(handler.IE_Execute());
        account.Host.Step(5);
        // After five steps the run already exists but "Stage" is still active. Without a run the
        // null Data counts as dungeon 0, as in the row that ends in the menu.
        Assert.Equal((dungeon, "Stage"), (account.Get<AdventureService>().Data?.DungeonID ?? 0, Scenes.Active));
        handler.ActivateScene();
        account.Host.Step(2);
        Assert.Equal(scene, Scenes.Active);
    }
}
