namespace Quendal.Data;

/// <summary>What the player must hear about his save.</summary>
public enum SaveNotice { BackupUsed, BegunAnew, NewerVersion, OtherSaveFound, CannotSave, SavesAgain, OtherAccount, CloudCopyUnusable }
