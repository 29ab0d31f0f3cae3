/*
 * Binds the lists, buttons, price and effects of a crafting screen to its controller, and sends
 * presses back as commands. Showing and hiding both clear the recipe, so the screen starts and
 * ends without one. While it is open, a press on a thumbnail runs the controller's click command
 * first and the effects afterwards, from the state that resulted. UpdateFocus follows the working
 * recipe and the window order, to decide whether this view holds the focus.
 */
using Quendal.Core;
using Quendal.Meta;

namespace Quendal.UI;

/// <summary>A crafting screen. While a recipe lies on the workbench, the back action clears that and leaves the window open.</summary>
internal abstract class BaseCraftingView : BaseView, IFocusable
{
    /// <summary>
    /// When false, UpdateFocus never enters the focus and only leaves it.
    /// </summary>
    internal bool _registerAsFocusable = true;
    /// <summary>
    /// A screen without one of these lists leaves its field null, and BindList skips it.
    /// </summary>
    internal ListController? _equipmentController;
    internal ListController? _materialsController;
    internal ListController? _recipesController;
    internal Scroller? _shelfScroller;
    internal BaseView? _noResourcesInfoView;
    internal SceneObject? _createButton;
    internal SceneObject? _cancelButton;
    internal PaymentPriceController? _createPriceProductStack;
    internal ICraftingEffects? _effects;

    [Inject] internal WindowManager _windowManager = null!;

    protected abstract BaseCraftingController Controller { get; }

    public void UI_CreateButtonClick() => Controller.CreateCommand();

    public void UI_CancelButtonClick() => Controller.CancelCommand();

    /// <summary>
    /// Clears the recipe. That change runs UpdateFocus, which then leaves the focus, as there is no
    /// recipe any more.
    /// </summary>
    public void LostFocus() => Controller.CancelCommand();

    public override void Hide()
    {
        base.Hide();
        Controller.OnClosedViewCommand();
    }

    protected override void Initialize()
    {
        var controller = Controller;
        BindList(controller.Equipment, controller.ShowEquipment, _equipmentController);
        BindList(controller.Materials, controller.ShowMaterials, _materialsController);
        BindList(controller.Recipes, controller.ShowRecipes, _recipesController);
        Bind(controller.ShowNoResourcesInfo, show => _noResourcesInfoView?.SetShowState(show));
        Bind(controller.CreateIsAvailable, show => _createButton?.Active = show);
        Bind(controller.CancelIsAvailable, show => _cancelButton?.Active = show);
        Bind(controller.CreatePrice, price => _createPriceProductStack?.SetPayment(price));
        Bind(controller.CanCreate, can => _createPriceProductStack?.IsPaymentAvailable = can);
        // Focus depends on both the recipe and the window in front, so a change of either has to
        // ask again.
        Listen(controller.CraftingSystem.WorkingRecipe, _ => UpdateFocus());
        Listen((WindowView _) => UpdateFocus(), h => _windowManager.OnOpened += h, h => _windowManager.OnOpened -= h);
        Listen((WindowView _) => UpdateFocus(), h => _windowManager.OnClosed += h, h => _windowManager.OnClosed -= h);
        // Nothing below runs on a screen without effects, so bindings that each screen needs
        // belong above this line.
        if (_effects is not { } effects)
            return;
        Listen(effects.Created, h => controller.OnCreated += h, h => controller.OnCreated -= h);
        Listen(effects.Refused, h => controller.OnRefused += h, h => controller.OnRefused -= h);
    }

    protected override void Showing()
    {
        Controller.RefreshItemsCommand();
        _shelfScroller?.VerticalPosition = 1;
    }

    private void BindList<TItem>(ObservableProperty<List<TItem>> items, ObservableProperty<bool> show, ListController? list) where TItem : BaseItem
    {
        if (list is null)
            return;
        // Set before the items are bound, so that entries can be filled as soon as the list gets
        // them. The current list is read at each call, and an index beyond its end gives null,
        // which Fill passes over.
        list.ListItemInitializeCommand = entry => Fill(entry, items.Value.ElementAtOrDefault(entry.Index));
        Bind(items, list.Items.SetValueLaudly);
        Bind(show, isShown => list.Object.Active = isShown);
    }

    private void Fill(ListItemController entry, BaseItem? item)
    {
        if (item is null || entry.Object.FirstBelow<ItemThumbnailController>(inactiveToo: true) is not { } thumbnail)
            return;
        thumbnail.SetData(item);
        // Assigned and not added, so an entry that is filled again answers only for its new item.
        thumbnail.ClickCommand = () =>
        {
            Controller.HandleItemClickCommand(item);
            // The press may have placed the item or taken it back, so the workbench is asked
            // afterwards. Only an item that lies there now gets the placing effect.
            if (Controller.CraftingSystem.WorkbenchContains(item, out var slot))
                _effects?.Placed(thumbnail, slot);
            _effects?.Chosen(thumbnail, Controller.CanCreate.Value);
        };
    }

    private void UpdateFocus()
    {
        var isInFront = _windowManager.FocusedWindow?.Object == Object;
        if (_registerAsFocusable && isInFront && Controller.CraftingSystem.WorkingRecipe.Value is not null)
            FocusManager.Enter(this);
        else
            FocusManager.Leave(this);
    }
}

/// <summary>Belongs on its window's object, together with its controller.</summary>
internal abstract class BaseCraftingView<T> : BaseCraftingView where T : BaseCraftingController
{
    [Controller(localTransform: true)] internal T _controller = null!;

    protected override BaseCraftingController Controller => _controller;
}
