/*
 * Plays one run from the main menu back to the town, with dungeon, difficulty, perks and power-ups
 * drawn at random, and returns a line about how it ended. Run makes the menu's choices first,
 * through ChooseDungeon and the perk levels, and calls Equip only when the run scene has loaded.
 * While the run lasts, the condition given to the session also hands out the curses. The draws
 * share Dice.Looks, so adding or reordering one changes what the later ones yield.
 */
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Content;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;
using Quendal.Meta;
using Quendal.UI;

namespace Playing;

/// <summary>Somebody who has seen much of the game: any dungeon, with whatever perks, power-ups and curses chance deals him.</summary>
internal static class Veteran
{
    private const int PowerUps = 12, Toughness = 6;

    /// <summary>Seconds from one curse to the next.</summary>
    private const float CursePause = 15;

    public static string Run(int seed)
    {
        using var session = new Session(seed, Past.Beginner);
        session.Until(() => Scenes.Active == GameScenes.MainMenu && Workflow.Instance.State == WorkflowState.Done);
        ChooseDungeon(Session.Get<DungeonService>());
        foreach (var perk in Session.Get<PlayerPerksService>().Perks)
            perk.CurrentLevel.Value = Dice.Looks.Int(-1, perk.MaxLevel + 1);

        session.Until(() => Scenes.Active == GameScenes.Run && ScreenFader.LoadingDone);
        Equip();
        var (curses, start) = (Session.Get<CurseModule>(), Clock.RealTime);
        var next = start;
        // This condition acts as well as asks: each check may lay a curse, the first as soon as
        // the clock has moved on, then one every 15 seconds while the hero lives.
        session.Until(() =>
        {
            if (Clock.RealTime > next && World.First<PlayerCharacter>() is { IsAlive: true })
            {
                curses.TryCorrupt(curses.Corruption.MaxValue);
                next = Clock.RealTime + CursePause;
            }

            return Session.Get<WindowManager>()?.IsFocusedWindow(Windows.GameResult) == true;
        });
        var (isLost, map) = (RunScreens.Get<GameResultController>()!.GameOver.Value, Session.Get<MapDataModule>());
        var story = $"dungeon {map.CurrentDungeon.ID}, {(GameDifficulty)map.CurrentDifficulty}: {(isLost ? "lost" : "won")} "
            + $"in room {map.CurrentRoomIndex} with {curses.Curses.Count} curses";
        session.Until(() => Session.IsInTown);
        return $"{story,-58} {Clock.RealTime - start,4:N0} s of play";
    }

    private static void ChooseDungeon(DungeonService dungeons)
    {
        // The upper bound is exclusive, as the index draws below need it to be, so this gives 0 or
        // 1.
        var difficulty = Dice.Looks.Int(0, 2);
        var campaign = dungeons.GetDungeonsInMenu();
        foreach (var dungeon in campaign)
            dungeons.SetReachedRoom(dungeon.ID, difficulty, 99);
        dungeons.SelectDifficulty(difficulty);
        dungeons.SelectDungeon(campaign[Dice.Looks.Int(0, campaign.Count)]);
    }

    private static void Equip()
    {
        var (powerUps, all) = (Session.Get<PowerUpModule>(), Session.Get<GameDesignDatabase>().AltarPowerUps.Values.ToArray());
        for (var i = 0; i < PowerUps; i++)
        {
            // Drawn with replacement, so a power-up may come up more than once.
            var chosen = all[Dice.Looks.Int(0, all.Length)];
            powerUps.AddPowerUp(new PowerUpID(chosen.ID, Dice.Looks.Int(0, chosen.MaxLevel + 1)), ignoreAnalytics: true);
        }

        var health = Session.Get<AttributesModule>(DIConstants.Player).Hits;
        // The maximum grows before the value is filled from it; the other way round he would start
        // with a sixth of his health.
        health.MaxValue *= Toughness;
        health.Value = health.MaxValue;
    }
}
