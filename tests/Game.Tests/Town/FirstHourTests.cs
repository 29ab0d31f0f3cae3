/*
 * Lets FirstHour play a new game with a single input device and checks the stations it met on the
 * way and the state it leaves behind.
 */
using Playing;
using Quendal.Data;
using Quendal.Meta;

namespace Game.Tests.Town;

public sealed class FirstHourTests : RealGame
{
    [Theory]
    [InlineData(InputDevice.Mouse)]
    [InlineData(InputDevice.Keyboard)]
    public void A_new_player_is_led_from_his_first_steps_to_his_first_perk_with_one_device(InputDevice device)
    {
        var hour = new FirstHour(device, Host.Sleep);
        Past.StartGame();
        // Each round is one turn of the player and one step of the host. The limit on frames turns
        // a player who is stuck into a failure that names the scene and the stations so far.
        for (var frames = 0; !FirstHour.IsOver; frames++)
        {
            Assert.True(frames < 45_000, $"Stuck in {Scenes.Active} after {string.Join(", ", hour.Met)}");
            hour.Turn();
            Host.Step();
            Assert.True(Devices.LastUsed == device || Devices.LastUsed == InputDevice.None);
        }

        string[] way =
        [
            "hint-movement", "hint-doors", "hint-altar_skulls", "LevelUp", "Equip-tab", "Equip-page", "Equip-ItemDetail",
            "loading", "DailyLogin", "MainStory-page", "MainStory-Quests", "Perks-tab", "Perks-page", "Perks-PerkDetail",
        ];
        Assert.Contains("hint-charge", hour.Met);
        // Intersect keeps the order of hour.Met and drops repeats and stations that are not in the
        // list. So the listed ones must come in this order, while others, such as hint-charge, may
        // come anywhere between.
        Assert.Equal(string.Join(' ', way), string.Join(' ', hour.Met.Intersect(way)));
        var weapons = Get<InventoryService>().Equipments.Value.Where(item => item.Data.ItemType == ItemType.MeleeWeapon);
        Assert.Empty(Get<GearAdviser>().FindImprovements(weapons));
        Assert.Equal(QuestState.ClosedWithReward, Get<IStoryQuests>().GetState(QuestTutorialPart.EnterForestQuestID));
        Assert.Equal(0, Get<PlayerPerksService>().GetPerkByID(PerksTutorialPart.PerkID)!.CurrentLevel.Value);
        Assert.False(Get<DailyLoginService>().CanClaim);
    }
}
