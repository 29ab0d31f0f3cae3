using Quendal.Core;
using Quendal.Data;
using Quendal.Meta;

namespace Quendal.UI;

/// <summary>
/// The one popup of a scene that shows what the player gets. Rewards that arrive while it is open wait for their turn. Whoever loses power at an open chest has
/// lost nothing: all is his, and saved, by the time that he sees it.
/// </summary>
internal sealed class RewardsController : BaseController
{
    [Inject] internal ProductService _productService = null!;
    [Inject] internal InventoryService _inventoryService = null!;
    [Inject] internal HeroService _heroService = null!;
    [Inject] internal WindowManager _windowManager = null!;

    public const int MagicChest = 0;

    /// <summary>The popup shows so many with their names.</summary>
    private const int Few = 10;

    private readonly Queue<Action> _waiting = [];

    public ObservableProperty<string> Title { get; } = new() { Value = "" };

    /// <summary>Keys of the names of what was done for them, where the title does not say it.</summary>
    public ObservableProperty<List<string>> Deeds { get; } = new() { Value = [] };

    /// <summary>Stacks of one kind are merged. A new hero comes first, and equipment before the rest where all are seen at once.</summary>
    public ObservableProperty<List<ProductStack>> Rewards { get; } = new() { Value = [] };

    /// <summary>While the popup shows its rewards, what else would tell of them waits: the purse, and the news of a level.</summary>
    public ObservableProperty<bool> IsRevealing { get; } = new();

    /// <summary>Runs once, when the popup closes.</summary>
    public Action? OnAcceptedCommand { get; private set; }

    public bool IsChestContent { get; private set; }

    /// <summary>The product that the opened chest is; <see cref="MagicChest"/> has none, and null stands for any chest.</summary>
    public int? Chest { get; private set; }

    /// <summary>Gives the player the rewards, saves, and shows them.</summary>
    /// <param name="mark">Marks them as taken, where the caller has not done so: no file holds one without the other.</param>
    /// <param name="then">Runs when the popup closes.</param>
    /// <param name="title">The key of what they are for.</param>
    /// <param name="deeds">The same, where they are for several things; a single one becomes the title.</param>
    public void Grant(List<ProductStack> rewards, Action? mark = null, Action? then = null, bool isChestContent = false, bool invokeCloudSave = false,
        int? chest = null, string? title = null, List<string>? deeds = null) =>
        SaveSystem.SaveTogether(() =>
        {
            Show(rewards, then, isChestContent, chest, title, areOwned: false, deeds);
            mark?.Invoke();
            rewards.ForEach(_inventoryService.Grant);
            SaveSystem.Save(invokeCloudSave);
        });

    /// <summary>Only shows: for rewards that the player has been given.</summary>
    /// <param name="areOwned">Whether they are in the profile already.</param>
    public void Show(List<ProductStack> rewards, Action? then = null, bool isChestContent = false, int? chest = null, string? title = null,
        bool areOwned = true, List<string>? deeds = null)
    {
        var merged = Merged(rewards);
        var shown = _heroService.ShowHeroesFirst(isChestContent ? merged : Ordered(merged, areOwned), areOwned);
        if (deeds is [var only])
            (title, deeds) = (only, null);
        _waiting.Enqueue(() =>
        {
            Accept();
            (IsChestContent, Chest, Rewards.Value, Title.Value, OnAcceptedCommand) = (isChestContent, chest, shown, title ?? "", then);
            Deeds.Value = deeds ?? [];
            IsRevealing.Value = true;
        });
        ShowNext();
    }

    /// <summary>Called by the view when it hides.</summary>
    public void Accept()
    {
        var accepted = OnAcceptedCommand;
        OnAcceptedCommand = null;
        IsRevealing.Value = false;
        accepted?.Invoke();
    }

    protected override void Initialize() => Listen((WindowView _) => ShowNext(), h => _windowManager.OnClosed += h, h => _windowManager.OnClosed -= h);

    private void ShowNext()
    {
        if (_windowManager.IsOpen(MainMenuWindows.Rewards) || !_waiting.TryDequeue(out var set))
            return;
        set();
        _windowManager.OpenWithouthCloseFocussed(MainMenuWindows.Rewards);
    }

    /// <summary>Equipment and the rarest first. Of so many that not all can be large, next comes what the player had none of.</summary>
    private List<ProductStack> Ordered(List<ProductStack> rewards, bool areOwned)
    {
        return
        [
            .. rewards.OrderByDescending(stack => _productService.IsEquip(stack.ProductID))
                .ThenByDescending(stack => stack.Rarity)
                .ThenByDescending(stack => rewards.Count > Few && IsNew(stack)),
        ];

        bool IsNew(ProductStack stack) => areOwned ? _productService.IsFirst(stack) : _productService.GetProductCount(stack.ProductID) == 0;
    }

    /// <summary>Merges copies only: the caller grants from its own list.</summary>
    private List<ProductStack> Merged(List<ProductStack> rewards)
    {
        List<ProductStack> merged = [];
        foreach (var stack in rewards.Where(stack => stack.Count != 0))
        {
            if (!_productService.IsStackable(stack.ProductID))
                merged.Add(stack);
            else if (merged.Find(other => ProductStack.IsTheSameStack(other, stack)) is { } same)
                same.Count += stack.Count;
            else
                merged.Add(new ProductStack(stack));
        }

        return merged;
    }
}
