using Quendal.Abilities;
using Quendal.Content;
using Quendal.Core;
using Quendal.Data;
using Quendal.Meta;
using Quendal.UI;

namespace Playing;

/// <summary>
/// Keeps the player's books and throws where they are wrong. No count is below 0. Each gain is paid for in the same frame or stands in a window that
/// hands out rewards, and what stands there is given; only the gift of the day and what its end pays out may come without one. A save that holds more
/// goods than the one before also holds their price or the mark that they are taken: else a kill would let the player take them twice.
/// </summary>
internal sealed class Ledger
{
    private readonly Goods _gained = [], _unpaid = [], _shown = [], _promised = [];
    private readonly HashSet<List<ProductStack>> _lists = [];
    private readonly HashSet<(LevelUpController, int)> _levels = [];

    private Goods? _owned;
    private byte[]? _save;
    private (DateTime, DateTime) _days;

    private static byte[]? OnDisk =>
        Path.Combine(Files.UserFolder, SaveGameStorage.Folder, SaveGameStorage.FileName) is var file && File.Exists(file) ? File.ReadAllBytes(file) : null;

    /// <summary>After each frame.</summary>
    public void Watch()
    {
        // the player may choose the cloud's save, which has other books
        if (Scenes.Active == GameScenes.Loader && Workflow.IsCreated && Session.Get<WindowManager>()?.IsOpen(CloudSaveConflictDialog.WindowID) == true)
            (_owned, _save) = (null, null);
        if (Host.HasEnded || Scenes.Active is not (GameScenes.MainMenu or GameScenes.Run) || !Workflow.IsCreated)
            return;
        var services = DIContainer.Application!;
        WatchGoods(Goods.Owned(services));
        WatchSave(services.Get<SaveGameStorage>()!.CurrentData);
        if (Workflow.Instance.State != WorkflowState.Done)
            return;
        var screens = Workflow.Instance.ControllerLocator;
        NoteShown(screens.Get<RewardsController>()?.Rewards.Value, isCertain: Scenes.Active == GameScenes.MainMenu);
        // a level that waits is announced anew with each gain of experience
        if (screens.Get<LevelUpController>() is { Rewards.Count: > 0 } levelUp && _levels.Add((levelUp, levelUp.Level)))
            NoteShown(levelUp.Rewards);
        NoteShown(screens.Get<GameResultController>()?.Products.Value);
        if (Session.Get<DungeonInventory>()?.GetAll().Find(stack => stack.Count < 0) is { } debt)
            throw new InvalidOperationException($"Below 0: the hero carries {debt.Count} of product {debt.ProductID}");
    }

    /// <summary>When no window is open any more, so that all rewards have been shown.</summary>
    public void Settle()
    {
        if (_unpaid.Beyond(_shown) is { Count: > 0 } windfall)
            throw new InvalidOperationException($"Goods from nowhere: {windfall}");
        if (_promised.Beyond(_gained) is { Count: > 0 } promise)
            throw new InvalidOperationException($"Shown but not given: {promise}");
        BeginPage();

        // a day that ended before the player's eyes has paid him, and shows it when he comes to the town again
        foreach (var stack in DIContainer.Application!.Get<TownTalk>()?.LatePay ?? [])
            _gained.Change(stack.ProductID, stack.Count);
    }

    /// <summary>Before each start of the game, which has to begin with what is on the disk.</summary>
    /// <param name="wasClosed">It has ended properly, so nothing may be missing.</param>
    public void Reopen(bool wasClosed)
    {
        var saved = OnDisk is { } bytes ? Goods.In(Read(bytes)) : null;
        if (wasClosed && saved is not null && _owned?.Beyond(saved) is { Count: > 0 } lost)
            throw new InvalidOperationException($"Lost by closing the game: {lost}");
        WatchSave(OnDisk);
        BeginPage();
        (_owned, _days) = (saved, default); // what was paid out before a kill, and not saved yet, is paid out now
    }

    /// <summary>After the script itself has given the player something.</summary>
    public void Forgive()
    {
        SaveSystem.Save();
        (_owned, _save) = (null, null);
    }

    private static SaveBinaryData Read(byte[] bytes)
    {
        var save = new SaveBinaryData();
        save.Load(bytes);
        return save;
    }

    /// <summary>All that a save holds but its goods and its dates of writing.</summary>
    private static string Marks(SaveBinaryData save)
    {
        (save.ProductsCount, save.InventoryItems, save.EquipItems, save.CloudSaveSyncTime) = ([], [], [], default);
        return Convert.ToHexString(save.Serialize());
    }

    private static int Levels(SaveBinaryData save) => save.InventoryItems.Concat(save.EquipItems.Values).Sum(item => item.Level);

    private void BeginPage()
    {
        _gained.Clear();
        _unpaid.Clear();
        _shown.Clear();
        _promised.Clear();
    }

    private void WatchGoods(Goods owned)
    {
        var login = DIContainer.Application!.Get<DailyLoginService>()!;
        var isGiftOfTheDay = _days != (_days = (login.LastLoginDate, login.LastClaimDate));
        foreach (var (product, count) in owned.Where(entry => entry.Value < 0))
            throw new InvalidOperationException($"Below 0: {count} of product {product}");
        var before = _owned ?? owned;
        foreach (var (product, count) in owned.Beyond(before))
        {
            _gained.Change(product, count);
            if (!isGiftOfTheDay && before.Beyond(owned).Count == 0)
                _unpaid.Change(product, count);
        }

        // fusing gives one piece for several of its kind in the same frame: only the loss is seen
        foreach (var (product, _) in before.Beyond(owned).Where(lost => Session.Get<GameDesignDatabase>().EquipItems.ContainsKey(lost.Key)))
            _gained.Change(product, 1);
        _owned = owned;
    }

    private void WatchSave(byte[]? bytes)
    {
        if (bytes is null || bytes == _save)
            return;
        var (before, now) = (_save is null ? null : Read(_save), Read(bytes));
        _save = bytes;
        if (before is null || Goods.In(now).Beyond(Goods.In(before)) is not { Count: > 0 } gain)
            return;
        var isPaid = Goods.In(before).Beyond(Goods.In(now)).Count > 0 || Levels(now) < Levels(before);
        if (!isPaid && Marks(before) == Marks(now))
            throw new InvalidOperationException($"Saved without price or mark: {gain}");
    }

    /// <param name="isCertain">False where they may go into the bag of a run.</param>
    private void NoteShown(List<ProductStack>? rewards, bool isCertain = true)
    {
        if (rewards is null || !_lists.Add(rewards))
            return;
        foreach (var stack in rewards)
        {
            _shown.Change(stack.ProductID, stack.Count);
            _promised.Change(stack.ProductID, isCertain ? stack.Count : 0);
        }
    }
}
