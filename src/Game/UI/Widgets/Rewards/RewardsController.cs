using Quendal.Core;
using Quendal.Data;
using Quendal.Meta;

namespace Quendal.UI;

/// <summary>
/// The one popup of a scene that shows what the player gets. Screens call <see cref="Grant"/> or <see cref="Show"/>; rewards that arrive while it is
/// open wait for their turn.
/// </summary>
internal sealed class RewardsController : BaseController
{
    [Inject] internal ProductService _productService = null!;
    [Inject] internal InventoryService _inventoryService = null!;
    [Inject] internal HeroService _heroService = null!;
    [Inject] internal DailyLoginService _dailyLoginService = null!;
    [Inject] internal WindowManager _windowManager = null!;

    public const int MagicChest = 0;

    private readonly Queue<Action> _waiting = [];
    private readonly List<Action> _claims = [];

    public ObservableProperty<string> Title { get; } = new() { Value = "" };

    /// <summary>Stacks of one kind are merged. A new hero comes first.</summary>
    public ObservableProperty<List<ProductStack>> Rewards { get; } = new() { Value = [] };

    /// <summary>Runs once, when the popup closes.</summary>
    public Action? OnAcceptedCommand { get; private set; }

    public bool IsChestContent { get; private set; }

    /// <summary>The product that the opened chest is; <see cref="MagicChest"/> has none, and null stands for any chest.</summary>
    public int? Chest { get; private set; }

    /// <summary>
    /// For rewards that are paid for or marked as taken already. They are granted and saved when the popup closes, or before any save that comes
    /// sooner, so no file holds the price without the goods.
    /// </summary>
    /// <param name="then">Runs only at the close.</param>
    /// <param name="granted">Runs together with the grant, for what belongs to the goods but is no product.</param>
    public void Grant(List<ProductStack> rewards, Action? then = null, bool isChestContent = false, bool invokeCloudSave = false, Action? granted = null,
        int? chest = null)
    {
        _inventoryService.Owe(rewards, granted);
        Show(rewards, () =>
        {
            _inventoryService.GrantOwed();
            SaveSystem.Save(invokeCloudSave);
            then?.Invoke();
        }, isChestContent, chest);
    }

    /// <summary>
    /// For free rewards that stay claimable until the popup closes: then they are marked as taken, granted and saved in one step. When a day ends meanwhile
    /// that happens at once, or else they might be lost or paid again with the day.
    /// </summary>
    /// <param name="then">Runs only at the close.</param>
    public void Claim(List<ProductStack> rewards, Action mark, Action? then = null, bool isChestContent = false, int? chest = null)
    {
        _claims.Add(Take);
        Show(rewards, () =>
        {
            if (_claims.Remove(Take))
                Take();
            then?.Invoke();
        }, isChestContent, chest);

        void Take()
        {
            mark();
            rewards.ForEach(_inventoryService.Grant);
            SaveSystem.Save();
        }
    }

    /// <summary>For free rewards that are marked as taken already: they are granted and saved without waiting for the popup to close.</summary>
    public void ShowGranted(List<ProductStack> rewards, bool isChestContent = false, string? title = null)
    {
        rewards.ForEach(_inventoryService.Grant);
        SaveSystem.Save();
        Show(rewards, isChestContent: isChestContent, title: title);
    }

    /// <summary>Only shows: for rewards that are granted already.</summary>
    /// <param name="title">The key of what they are for.</param>
    public void Show(List<ProductStack> rewards, Action? accepted = null, bool isChestContent = false, int? chest = null, string? title = null)
    {
        _waiting.Enqueue(() =>
        {
            SetData(rewards, accepted, title, isChestContent);
            Chest = chest;
        });
        ShowNext();
    }

    /// <summary>A pending callback of the previous rewards runs first.</summary>
    public void SetData(List<ProductStack> rewards, Action? callback, string? title, bool isChestContent)
    {
        Accept();
        IsChestContent = isChestContent;
        // what is only shown is the player's already
        Rewards.Value = _heroService.ShowHeroesFirst(Merged(rewards), areOwned: callback is null);
        Title.Value = title ?? "";
        OnAcceptedCommand = callback;
    }

    /// <summary>Called by the view when it hides.</summary>
    public void Accept()
    {
        var accepted = OnAcceptedCommand;
        OnAcceptedCommand = null;
        accepted?.Invoke();
    }

    protected override void Initialize()
    {
        Listen((WindowView _) => ShowNext(), h => _windowManager.OnClosed += h, h => _windowManager.OnClosed -= h);
        Listen(TakeClaims, h => _dailyLoginService.OnDayEnds += h, h => _dailyLoginService.OnDayEnds -= h);
    }

    protected override void Deinitialize() => _inventoryService.GrantOwed();

    private void TakeClaims()
    {
        _claims.ForEach(take => take());
        _claims.Clear();
    }

    private void ShowNext()
    {
        if (_windowManager.IsOpen(MainMenuWindows.Rewards) || !_waiting.TryDequeue(out var setData))
            return;
        setData();
        _windowManager.OpenWithouthCloseFocussed(MainMenuWindows.Rewards);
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
