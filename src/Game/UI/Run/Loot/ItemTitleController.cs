using Quendal.Core;
using Quendal.Data;

namespace Quendal.UI;

/// <summary>The name of one thing on the floor.</summary>
internal sealed class ItemTitleController : BaseController
{
    [Inject] internal GameDesignDatabase? _gdd;

    /// <summary>The node that is placed over the target.</summary>
    internal required Node _place;

    /// <summary>Seconds of game time since it was last asked for.</summary>
    internal float _showTime = 2;

    public ObservableProperty<string> Title { get; } = new();

    public ObservableProperty<ItemRarity> Rarity { get; } = new();

    public ObservableProperty<int> Count { get; } = new();

    public SceneObject? Target { get; private set; }

    public float ShowedAt { get; private set; }

    public bool ShowTimeExpired => _showTime < Clock.Time - ShowedAt;

    public void Show(SceneObject target, ProductStack stack)
    {
        (Target, ShowedAt) = (target, Clock.Time);
        Title.Value = _gdd?.GetItemData(stack.ProductID)?.Title ?? _gdd?.Products.GetValueOrDefault(stack.ProductID)?.Title ?? "";
        Count.Value = stack.Count;
        Rarity.Value = stack.Rarity;
    }

    /// <summary>Its time begins anew.</summary>
    public void Wait() => ShowedAt = Clock.Time;
}
