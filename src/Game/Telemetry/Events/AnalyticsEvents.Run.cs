/*
 * Reports the course of a run: entering and leaving dungeons and rooms, deaths and the answers to
 * a revive offer, power-ups, roulette spins and the offer to continue a saved run. SubscribeToRun
 * attaches the listeners, and Death attaches more to the death screen once there is one. Events
 * take their figures from the counters at the moment of sending, so wherever an action clears or
 * ends the run, the event has to go out first.
 */
using Quendal.Abilities;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;
using Quendal.UI;

namespace Quendal.Telemetry;

internal sealed partial class AnalyticsEvents
{
    /// <summary>The death screen whose answers are being followed. Each run has its own.</summary>
    private WeakReference<GameDeathController>? _deathScreen;

    private void SubscribeToRun(Subscriptions to)
    {
        to.Add(EnterDungeon, h => PreprareDungeon.OnDungeonEntered += h, h => PreprareDungeon.OnDungeonEntered -= h);
        to.Add(ExitDungeon, h => GameResultController.OnGameResultShown += h, h => GameResultController.OnGameResultShown -= h);
        to.Add(EnterRoom, h => MapEventsModule.OnRoomPrepared += h, h => MapEventsModule.OnRoomPrepared -= h);
        to.Add(ExitRoom, h => MapEventsModule.OnRoomFinished += h, h => MapEventsModule.OnRoomFinished -= h);
        to.Add(Death, h => GameDeathController.OnPlayerDeath += h, h => GameDeathController.OnPlayerDeath -= h);
        to.Add(AddPowerUp, h => PowerUpModule.AnalyticsOnPlayerPowerUpAdded += h, h => PowerUpModule.AnalyticsOnPlayerPowerUpAdded -= h);

        to.Add(Sender("ContinueOffered", OfSavedRun), h => MainMenuOnLoadedHandler.OnContinueOffered += h, h => MainMenuOnLoadedHandler.OnContinueOffered -= h);
        to.Add(Sender("ContinueAccepted", OfSavedRun),
            h => MainMenuOnLoadedHandler.OnContinueAccepted += h, h => MainMenuOnLoadedHandler.OnContinueAccepted -= h);
        // The combined delegate runs left to right. Resetting first would report
        // DungeonRoomsFinished as 0.
        to.Add(Sender("ContinueCancelled", OfSavedRun) + counters.ResetDungeon,
            h => MainMenuOnLoadedHandler.OnContinueCancelled += h, h => MainMenuOnLoadedHandler.OnContinueCancelled -= h);

        to.Add(Sender("RouletteFirstSpinOffered", OfRoomAndRun),
            h => OpenRouletteRegion.OnFirstSpinOffered += h, h => OpenRouletteRegion.OnFirstSpinOffered -= h);
        to.Add(Sender("RouletteSecondSpinOffered", OfRoomAndRun),
            h => OpenRouletteRegion.OnSecondSpinOffered += h, h => OpenRouletteRegion.OnSecondSpinOffered -= h);
        to.Add(ClaimFirstSpin, h => OpenRouletteRegion.OnFirstSpinClaimed += h, h => OpenRouletteRegion.OnFirstSpinClaimed -= h);
        to.Add(ClaimSecondSpin, h => OpenRouletteRegion.OnSecondSpinClaimed += h, h => OpenRouletteRegion.OnSecondSpinClaimed -= h);
    }

    private void EnterDungeon(int dungeonID)
    {
        // Play time in the run's counts marks it as continued, so those counts must have been
        // loaded before this runs. With 40 seconds only "ContinueDungeon" is sent; with 0 it is
        // "EnterDungeon" and the event named after the dungeon.
        var isContinued = counters.DungeonCounts.PlayTime > 0;
        SendCustomEvent(isContinued ? "ContinueDungeon" : "EnterDungeon", OfRunStart);
        if (!isContinued)
            SendForDungeon("EnterDungeon");
    }

    private void ExitDungeon(bool isGameOver)
    {
        SendCustomEvent("ExitDungeon", OfRunEnd, Text("IsGameOver", isGameOver ? "true" : "false"));
        SendForDungeon(isGameOver ? "GameOver" : "ExitDungeon");
        // Comes last, because both events above describe the run that is being cleared.
        counters.ResetDungeon();
    }

    private void EnterRoom()
    {
        SendCustomEvent("EnterRoom", OfRoomStart);
        SendInTutorial("EnterTutorialRoom");
    }

    private void ExitRoom()
    {
        SendCustomEvent("ExitRoom", OfRoomEnd);
        SendInTutorial("ExitTutorialRoom");
    }

    /// <summary>
    /// Puts dungeon and difficulty into the event's name in place of parameters: dungeon 3 at
    /// difficulty 1 gives "GameOver_3_1".
    /// </summary>
    private void SendForDungeon(string name) => SendCustomEvent($"{name}_{state.DungeonID}_{state.Difficulty}", []);

    private void SendInTutorial(string name)
    {
        // Only the first dungeon at difficulty 0 counts as the tutorial, and only until it has
        // been finished once. The room's index becomes part of the name.
        if (state is { DungeonID: DungeonService.FirstDungeonID, Difficulty: 0, DungeonFinishedBefore: 0 })
            SendCustomEvent($"{name}_{AnalyticsStateVariables.RoomIndex}", []);
    }

    /// <summary>Each answer is reported before it is carried out: giving up ends the run, whose figures the event needs.</summary>
    private void Death()
    {
        SendCustomEvent("Death", OfRoomAndRun);
        // Without a death screen there are no answers to follow, and the death alone is reported.
        if (Workflow.Instance.ControllerLocator.Get<GameDeathController>() is not { } screen)
            return;
        // A further death in the same run can meet the same screen; attaching again would send
        // each answer twice.
        if (_deathScreen is not null && _deathScreen.TryGetTarget(out var followed) && followed == screen)
            return;
        // Held weakly, so that remembering the screen does not keep it in memory after its run.
        _deathScreen = new(screen);
        screen.OnReviveOffered += Sender("ReviveOffered", OfRevive);
        // The sender goes in front of the existing command, which += would not do. If the command
        // is still null, the result is the sender alone.
        screen.OnReviveBuyCommand = Sender("ReviveBuy", OfRevive) + screen.OnReviveBuyCommand;
        screen.OnReviveVideoCommand = Sender("ReviveVideo", OfRevive) + screen.OnReviveVideoCommand;
        screen.OnCanceledCommand = Sender("ReviveCancelled", OfRevive) + screen.OnCanceledCommand;
    }

    private void AddPowerUp(IPowerUp powerUp) =>
        SendCustomEvent("AddPowerUp", OfPowerUp, Number("PowerUpID", powerUp.PowerUpID.ID), Number("PowerUpLevel", powerUp.PowerUpID.Level));

    private void ClaimFirstSpin(OpenRouletteRegion region, SpintType type, List<ProductStack> rewards) =>
        SendCustomEvent("RouletteFirstSpinClaimed", OfRoomAndRun);

    private void ClaimSecondSpin(OpenRouletteRegion region, SpintType type, List<ProductStack> rewards)
    {
        SendCustomEvent("RouletteSecondSpinClaimed", OfRoomAndRun);
        // Sent in addition to the general event, with the kind of spin in its name, so that claims
        // can be counted both together and by kind.
        SendCustomEvent($"RouletteSecondSpinClaimed{type}", OfRoomAndRun);
    }
}
