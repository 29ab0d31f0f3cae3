using Quendal.UI;

namespace Quendal.Content;

/// <summary>The motions and sounds of a bench.</summary>
/// <param name="middle">The middle of the screen, where the rewards popup shows what was made.</param>
/// <param name="profession">The row that sells it; null at a bench that needs none.</param>
internal sealed class BenchEffects(WorkbenchNode bench, Node middle, ButtonNode create, ButtonNode cancel, Node? profession) : ICraftingEffects
{
    private const float Flight = 0.35f;
    private const int MostFlyers = 5;

    /// <summary>The player lays one thing after the other on the bench, before he thinks of the button below it.</summary>
    public bool AsksForMore { get; init; }

    private IEnumerable<WorkbenchSlotView> Slots => bench.GetBelow<WorkbenchSlotView>(inactiveToo: false);

    public void Placed(ItemThumbnailController tile, int slot)
    {
        if (bench.Slots.GetItemController(slot)?.Object is not Node place)
            return;
        // the newest slot is the last one
        var scroller = bench.SlotScroller;
        scroller.Content.Offset = new Vector2(MathF.Min(scroller.Viewport.Rect.Width - scroller.Content.Rect.Width, 0), 0);
        Foreground.Play(Sounds.Item);
        Motions.Fly(tile.Icon.Value, (Node)tile.Object, place, landed: () => Motions.Swell(place, 1.12f));
    }

    /// <summary>Whoever plays by keys or pad goes on to the button for which he has chosen, or where something is missing to the way back.</summary>
    public void Chosen(ItemThumbnailController tile, bool canCreate)
    {
        if (!AsksForMore && (canCreate || !tile.Object.ActiveInScene))
            CursorHome.LeadTo((canCreate ? create : cancel).Control);
    }

    public void Created()
    {
        foreach (var slot in Slots.TakeLast(MostFlyers))
            Motions.Fly(slot._contentThumbnail.Icon.Value, (Node)slot.Object, middle, Flight);
        Gesture.Play(middle, nameof(Created), Flight, _ => { }, ended: Strike);
    }

    /// <summary>A grey button shakes by itself; a green one was refused because the profession is missing.</summary>
    public void Refused()
    {
        if (create.Control.Interactable)
            Motions.Refuse(create);
        if (profession is { Active: true })
        {
            Motions.Shake(profession);
            CursorHome.LeadTo(profession.GetBelow<KeyButton>(inactiveToo: false).Last());
        }
        foreach (var slot in Slots.Where(slot => slot._controller.Content.Value is null))
            Motions.Swell(slot._counter.Node());
    }

    private void Strike()
    {
        if (!bench.ActiveInScene)
            return;
        Foreground.Play(Sounds.VeinHit);
        Motions.Ring(middle, Tones.Gold.Upper);
    }
}
