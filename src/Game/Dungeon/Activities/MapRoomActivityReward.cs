namespace Quendal.Dungeon;

/// <summary>One step of an activity's rewards.</summary>
internal readonly record struct MapRoomActivityReward(MapRoomActivityRewardController RewardController, int RequiredPoints, Sprite? Icon);
