/*
 * Gives a lone hero power-ups, money, a revive, murk and curses, then compares what he holds
 * before and after the run is resumed. Possessions turns that state into lines of text and is
 * called once on either side of Resume, so a failure names the line that differs. The doors come
 * before the first list, so that it is taken in a later room than the one he began in.
 */
using Game.Tests.Characters;
using Playing;
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Data;

namespace Game.Tests.Run;

/// <summary>Whoever closes the game and goes on with his run has all that he had.</summary>
public sealed class ContinuedTests : RealOuting
{
    [Fact]
    public void A_continued_run_takes_nothing_from_the_hero()
    {
        EnterAlone(new Outing(3, GameDifficulty.Medium, Room: 1));
        foreach (var card in Get<GameDesignDatabase>().AltarPowerUps.Values)
            for (var level = 0; level < card.Levels.Count; level++)
                Get<PowerUpModule>().AddPowerUp(new PowerUpID(card.ID, level), ignoreAnalytics: true);
        Get<DungeonInventory>().Put(ProductID.Skull, 250, ItemRarity.Common, ignoreAnalytics: true);
        Get<DungeonInventory>().Put(ProductID.Coins, 700, ItemRarity.Common, ignoreAnalytics: true);
        Hero.Module<ReviveModule>().Revive(ReviveModule.ReviveType.AdOrGems);
        // The two hundreds bring the two curses that are asserted below, and 37 leaves the meter
        // partly filled. The second's wait after a dose lets it be dealt with before the next one
        // overwrites the value.
        foreach (var murk in (float[])[100, 100, 37])
        {
            Get<CurseModule>().Corruption.Value = murk;
            Wait(1);
        }

        GoThroughDoor();
        ClearRoom();
        GoThroughDoor();
        Assert.Equal(2, Get<CurseModule>().Curses.Count);
        var before = Possessions();
        Resume(isKilled: true);
        Assert.Equal(before, Possessions());
    }

    private void GoThroughDoor()
    {
        // With full health a resume that healed him would go unseen.
        Hero.Module<AttributesModule>().Hits.Value *= 0.8f;
        LeaveRoom();
        // The condition also acts: it closes at most one window per check, and ends when no curse
        // slot waits to be filled and nothing holds the focus.
        Host.Until(() =>
        {
            if (Manager.FocusedWindow is { } news)
                Manager.Close(news);
            return !Get<CurseModule>().AnyUnussedSlot && Focused is null;
        });
    }

    /// <summary>
    /// Values are rounded in the text, so differences below the printed digits don't count. The
    /// power-ups are sorted by ID, as their order is not under test.
    /// </summary>
    private static List<string> Possessions()
    {
        var (bonuses, curses, revive) = (Hero.Module<BonusesModule>(), Get<CurseModule>(), Hero.Module<ReviveModule>());
        return
        [
            .. from kind in Enum.GetValues<BonusType>()
               from scope in (BonusScope[])[BonusScope.Menu, BonusScope.Adventure]
               select $"{kind} {scope}: {bonuses.GetBonusValue(kind, scope):N3}",
            .. from layer in (Trait[])[Hero.Module<AttributesModule>().Hits, Hero.Module<ArmorModule>().Hits, Hero.Module<HolyShieldModule>().Hits]
               select $"{layer.Value:N0} of {layer.MaxValue:N0}",
            .. from weapon in Hero.Controller.Modules.OfType<WeaponCombatModule>()
               select $"{weapon.GetType().Name}: {weapon.UsualStrength:N1} in {weapon.ComputeAttackTime():N2} s",
            .. from stack in Get<DungeonInventory>().GetAll() select $"{stack.Count} of {stack.StackID}",
            .. from powerUp in Get<PowerUpModule>().ActiveIDs orderby powerUp.ID select $"{powerUp}",
            .. from curse in curses.Curses select $"Curse {curse.ID}",
            $"{World.All<ElementalOrb>().Count} orbs",
            $"{curses.Corruption.Value} of {curses.Corruption.MaxValue} murk, {curses.OpenedCurseSlots} slots",
            $"{curses.MaxCountOfCurses} curses, {curses.MaxValueOfCorruption} murk, {curses.CountOfCleanseUsed} times cleansed",
            $"Level {Get<PlayerLevelUpModule>().Level}, {Get<PlayerLevelUpModule>().XP} points",
            $"Revived: {revive.RevivedByAdOrGems}, {revive.RevivedBySecondLife}, {revive.RevivedBySkulls}",
        ];
    }
}
