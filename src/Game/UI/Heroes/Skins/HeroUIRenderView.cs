/*
 * Builds a hero's figure under _heroGraphicsParent from what the render controller holds, and
 * renews it while it is seen. Showing the view or changing the skin clears the old body and starts
 * a load; PlaceBody then attaches the result, dresses it, finds its hands and arms them. A new
 * weapon goes through CreateItem alone and leaves the body as it is. The anchors of the two Hand
 * objects are null while a body loads, so a weapon chosen meanwhile waits until PlaceBody reads
 * the controller's current values.
 */
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Core;
using Quendal.Data;
using Quendal.Meta;

namespace Quendal.UI;

/// <summary>Loads the body and the weapons of a hero's figure. Each new load cancels the one that it replaces.</summary>
internal sealed class HeroUIRenderView : BaseView
{
    internal required HeroUIRenderController _controller;
    internal required SceneObject _heroGraphicsParent;

    /// <summary>Null for a figure that the scene's own camera sees.</summary>
    internal Camera? _camera;

    internal SceneObject? _loading;

    /// <summary>These two are called with each model once it is placed, to pose it.</summary>
    internal Action<SceneObject>? _bodyPlaced;

    internal Action<EquipLayer, SceneObject>? _weaponPlaced;

    [Inject] internal HeroFactory _heroFactory = null!;
    [Inject] internal ItemGraphicsFactory _itemGraphicsFactory = null!;

    private readonly Hand _melee = new(EquipLayer.MeleeWeapon, Tags.HandRight);
    private readonly Hand _ranged = new(EquipLayer.RangedWeapon, Tags.HandLeft);
    private Wardrobe? _wardrobe;
    private AssetHandle<SceneObject>? _createHeroRenderOperationHandle;

    /// <summary>A figure in a closed window counts as shown, but nobody sees it: it is built when the window opens.</summary>
    private bool IsSeen => IsShowed && Object.ActiveInScene;

    public override void Hide()
    {
        // No load is cancelled here and no model destroyed; Showed builds the figure anew.
        base.Hide();
        _camera?.Enabled = false;
        _heroGraphicsParent.Active = false;
    }

    protected override void Initialize()
    {
        Listen(_controller.HeroSkin, UpdateSkin);
        // The wardrobe field is not cleared when its body is destroyed, hence OrNull.
        Listen(_controller.Outfit, outfit => _wardrobe.OrNull()?.Wear(outfit));
        Listen(_controller.MeleeWeapon, item => CreateItem(_melee, item));
        Listen(_controller.RangedWeapon, item => CreateItem(_ranged, item));
    }

    protected override void Deinitialize() => CancelLoads();

    protected override void Showed()
    {
        base.Showed();
        // Stays on until PlaceBody has a body to show.
        _loading?.Active = true;
        UpdateSkin(_controller.HeroSkin.Value);
        _camera?.Enabled = true;
        _heroGraphicsParent.Active = true;
    }

    private static void Empty(SceneObject parent)
    {
        // Children is copied first, since destroying a child may change it during the loop.
        foreach (var child in parent.Children.ToList())
            child.Destroy();
    }

    private void UpdateSkin(HeroSkinData? skin)
    {
        // A skin set while nobody sees the figure is not lost: Showed reads it from the
        // controller.
        if (!IsSeen)
            return;
        Empty(_heroGraphicsParent);
        // With no anchors CreateItem returns at once, so no weapon is loaded for the body that has
        // just been cleared.
        _melee.Anchor = _ranged.Anchor = null;
        CancelLoads();
        if (skin is not null)
            _heroFactory.CreateRenderAsync(skin, PlaceBody, handle => _createHeroRenderOperationHandle = handle);
    }

    private void PlaceBody(SceneObject body)
    {
        Empty(_heroGraphicsParent);
        body.AttachTo(_heroGraphicsParent, Keep.Local);
        _wardrobe = body.Get<Wardrobe>();
        // The outfit may have changed during the load, so the current one is put on here.
        _wardrobe?.Wear(_controller.Outfit.Value);
        _bodyPlaced?.Invoke(body);
        Arm(_melee, _controller.MeleeWeapon.Value);
        Arm(_ranged, _controller.RangedWeapon.Value);
        _loading?.Active = false;

        void Arm(Hand hand, EquipItem? item)
        {
            // A body without this tag leaves the anchor null, and the hand stays empty.
            hand.Anchor = PlayerGraphicsModule.TryGetChildObject(body, hand.Tag, out var anchor) ? anchor : null;
            CreateItem(hand, item);
        }
    }

    private void CreateItem(Hand hand, EquipItem? item)
    {
        if (!IsSeen || hand.Anchor is not { } anchor)
            return;
        // Emptied even when the new item is null, which is how a weapon is taken away.
        Empty(anchor);
        hand.Cancel();
        if (item is not null)
            _itemGraphicsFactory.CreateAsync(item.Data, Place, handle => hand.Load = handle);

        void Place(SceneObject? weapon)
        {
            // The body, and the anchor with it, may have been destroyed while the weapon loaded.
            if (weapon is null || !anchor.Exists())
                return;
            Empty(anchor);
            weapon.AttachTo(anchor, Keep.Local);
            _weaponPlaced?.Invoke(hand.Layer, weapon);
        }
    }

    private void CancelLoads()
    {
        // Handles are kept after their load ends, so each is checked before it is cancelled.
        if (_createHeroRenderOperationHandle is { IsValid: true } load)
            _heroFactory.CancelRenderAsync(load);
        _melee.Cancel();
        _ranged.Cancel();
    }

    /// <summary>
    /// One hand of the figure, with the slot it shows, the tag that finds it on a body and its
    /// latest load.
    /// </summary>
    private sealed class Hand(EquipLayer layer, string tag)
    {
        public EquipLayer Layer => layer;
        public string Tag => tag;

        /// <summary>Null while there is no body, or the body has no such hand.</summary>
        public SceneObject? Anchor { get; set; }

        public AssetHandle<SceneObject>? Load { get; set; }

        public void Cancel()
        {
            if (Load is { IsValid: true })
                ItemGraphicsFactory.Cancel(Load);
        }
    }
}
