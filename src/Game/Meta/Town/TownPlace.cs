namespace Quendal.Meta;

/// <summary>What the town does not have from the first evening on. Saves hold these numbers beside those of the hints that were shown.</summary>
public enum TownPlace { Gate = 100, Quests, DailyGift, Perks, Shop, Events, MagicChest, DailyQuests, NoticeBoard, Season, Workshop = 111, Parcels }
