/*
 * Holds stacks in the order they were added, for a caller that works them off from the front.
 * GetNext only peeks, so a loop must remove or use up each stack, or it gets the same one again.
 * Lookups by product see only its first stack.
 */
using Quendal.Data;

namespace Quendal.Abilities;

/// <summary>Products still to be handed out, in order.</summary>
internal sealed class LootList
{
    private readonly List<ProductStack> _stacks = [];

    public bool AnyLoot => _stacks.Count > 0;

    public void Add(int productID, int count, bool stackable)
    {
        if (count > 0)
            Add(new ProductStack(productID, count), stackable);
    }

    /// <summary>A stackable stack is merged into the first one of its product, whatever its rarity.</summary>
    public void Add(ProductStack stack, bool stackable)
    {
        // Merging changes the listed stack in place: 3 and then 5 of a product leave one stack of
        // 8.
        if (stackable && Find(stack.ProductID) is { } known)
            known.Count += stack.Count;
        else
            _stacks.Add(stack);
    }

    public int GetCount(int productID) => Find(productID)?.Count ?? 0;

    public ProductStack? GetNext() => _stacks.FirstOrDefault();

    public void Remove(int productID, int count)
    {
        // The count shrinks even if the stack stays: 5 less 2 leaves 3. Any excess is not taken
        // from a later stack.
        if (Find(productID) is { } stack && (stack.Count -= count) <= 0)
            _stacks.Remove(stack);
    }

    public ProductStack? Remove(int productID)
    {
        var stack = Find(productID);
        if (stack is not null)
            _stacks.Remove(stack);
        return stack;
    }

    public void Remove(ProductStack stack) => _stacks.Remove(stack);

    /// <summary>
    /// Hands out the live list, so a later Clear empties it for the caller too.
    /// </summary>
    public List<ProductStack> GetAll() => _stacks;

    public void Clear() => _stacks.Clear();

    private ProductStack? Find(int productID)
    {
        foreach (var stack in _stacks)
            if (stack.ProductID == productID)
                return stack;
        return null;
    }
}
