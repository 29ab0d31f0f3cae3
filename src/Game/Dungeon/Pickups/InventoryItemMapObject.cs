using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Core;
using Quendal.Data;

namespace Quendal.Dungeon;

/// <summary>Any other product. What is rare, or can be worn, shines; its name stands over it until it is drawn to the hero.</summary>
internal sealed class InventoryItemMapObject : CollectibleMapObject
{
    /// <summary>From Common up; Artifact and Set come last.</summary>
    internal List<SceneObject> _rarityEffects = [];

    internal SceneObject? _titleTransform;

    private ProductStack? _stack;
    private SceneObject? _currentEffect;

    static InventoryItemMapObject() => Statics.OnReset(() => (ShowTitle, HideTitle) = (null, null));

    /// <summary>Shows the name over the item; receives the anchor and the stack.</summary>
    public static Action<SceneObject, ProductStack>? ShowTitle { get; set; }

    public static Action<SceneObject>? HideTitle { get; set; }

    public void SetStack(ProductStack stack)
    {
        _stack = stack;
        var product = Workflow.Instance.DIContainer.Get<GameDesignDatabase>()?.Products.GetValueOrDefault(stack.ProductID);
        var isEquip = product is { ProductType: ProductType.EquipItem };
        _currentEffect = stack.Rarity > ItemRarity.Common || isEquip ? _rarityEffects.ElementAtOrDefault(Position(stack.Rarity)) : null;
    }

    public override void PrepareFromLimbo()
    {
        base.PrepareFromLimbo();
        ShowSigns(false);
    }

    public override void Collect(Character character, bool skipEffects = false)
    {
        if (_stack is { } stack)
            character.Controller.GetModule<DungeonInventory>()?.Put(stack, ignoreAnalytics: false);
        base.Collect(character, skipEffects);
        ShowSigns(false);
    }

    protected override void OnDropped() => ShowSigns(true);

    protected override void StartAttacting() => ShowSigns(false);

    private static int Position(ItemRarity rarity) => rarity switch
    {
        ItemRarity.Artifact => 6,
        ItemRarity.Set => 7,
        _ => (int)rarity,
    };

    private void ShowSigns(bool shown)
    {
        _currentEffect?.Active = shown;
        if (_titleTransform is not { } title || _stack is not { } stack)
            return;
        if (shown)
            ShowTitle?.Invoke(title, stack);
        else
            HideTitle?.Invoke(title);
    }
}
