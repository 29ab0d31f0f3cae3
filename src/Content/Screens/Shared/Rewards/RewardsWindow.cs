/*
 * Stages the handing over of rewards, first singly and then together. Compose builds the nodes and
 * gives the view three feedbacks for a chest and three for a gift: intro, claim and result. Begin
 * clears the stage, Ready lets presses through, Lift and Name present one reward, and Result
 * leaves the stage to the whole list. The same nodes serve each showing, so every phase must set
 * what an earlier one moved or hid.
 */
using Quendal.Core;
using Quendal.Data;
using Quendal.UI;

namespace Quendal.Content;

/// <summary>What the player gets, from whatever screen: one reward after the other, out of a chest or out of the light, and then all of them.</summary>
internal sealed class RewardsWindow
{
    private static readonly Color Gold = "#ffd95a";

    /// <summary>
    /// One tile serves all single rewards in turn; _tiles shows them together at the end.
    /// </summary>
    private readonly Widget<ItemThumbnailController, ItemNode> _item = Widgets.Thumbnail(290);
    private readonly Widget<ProductStacksController, Node> _tiles = RewardTiles.Build();
    private readonly PictureNode _chest = Kit.Picture(null, 620);

    /// <summary>Pictures of models are painted when first seen: all stages of the lid are there, unseen, while the chest drops.</summary>
    private readonly PictureNode[] _stages = [.. TownChest.Gilded.Opening.Skip(1).Select(_ => Kit.Picture(null, 620))];

    private readonly PictureNode _gift = Kit.Picture(Icons.Gift, 300);
    private readonly HaloNode _halo = Kit.Halo(Gold, 1300);
    private readonly TextNode _name = Kit.Words("", Fonts.PageTitle, Color.White);
    private readonly TagNode _rarity = Kit.Tag("", Tones.Neutral, 58);
    private readonly TextNode _left = Kit.Badge("", 76);
    private readonly Node _sparks = RewardTiles.Sparks(380);
    private readonly Label _title = Kit.Text("", Fonts.Title);
    private readonly RibbonNode _ribbon;
    private readonly TextNode _deeds = Kit.Words("", Fonts.Label, Tones.Quiet);
    private readonly Node _caption;

    /// <summary>
    /// Read when an effect plays, so Dress can change the chest after the feedbacks are built.
    /// </summary>
    private TownChest _kind = TownChest.Gilded;
    /// <summary>
    /// Whether a press may claim. Begin clears it, and Ready and the result set it.
    /// </summary>
    private bool _isReady;

    private RewardsWindow()
    {
        // Name and rarity share a box, so that they are shown, hidden and moved as one.
        _caption = Kit.Box(_name.Sized(1000, 120).At(Anchor.Center, 0, 300), _rarity.At(Anchor.Center, 0, 210));
        _title.Shrinks = true;
        _ribbon = Kit.Ribbon(_title, 700);
    }

    public static Node Build() => new RewardsWindow().Compose();

    private Node Compose()
    {
        var chestLook = Kit.Box(_chest.At(Anchor.Center)).At(Anchor.Center);
        var giftLook = Kit.Box(_gift.At(Anchor.Center)).At(Anchor.Center);
        // Nearly unseen, not wholly: the pictures must count as seen in order to be painted ahead
        // of time.
        chestLook.Holding(_stages.Select(stage => stage.With(new FadeGroup { Opacity = 0.004f })));
        var skip = Kit.Button("ui/skip", Tones.Neutral, width: 260);
        var goOn = Kit.PressOn();
        // Chest and gift differ in where the reward starts and in the final size: the chest
        // shrinks to 0.72, the gift keeps 1.
        var view = new RewardsAnimatedView
        {
            _counts = [_left.Label],
            _productStacksController = _tiles.Controller,
            _title = _title.Localized(),
            _deeds = _deeds.Label,
            _itemThumbnailControllers = [_item.Controller],
            _chestEffectParent = chestLook,
            _chestParent = chestLook,
            _chestIntro = ChestIntro(),
            _chestClaim = Claim(new Vector2(0, -200)),
            _chestResult = Result(_chest, 0.72f),
            _nonChestEffectParent = giftLook,
            _nonChestParent = giftLook,
            _nonChestIntro = GiftIntro(),
            _nonChestClaim = Claim(new Vector2(0, 0)),
            _nonchestResult = Result(_gift, 1),
            _skipText = skip,
            _continueText = goOn,
            _dressChest = Dress,
            _taken = stack => Motions.FlyToPurse(stack.ProductID, stack.Count, _halo),
        };
        // The end of an intro or a result moves the view on. A claim has no such end and leaves
        // that to the next press.
        view._chestIntro.Ended = view._nonChestIntro.Ended = view.IntroDone;
        view._chestResult.Ended = view._nonchestResult.Ended = view.ResultDone;
        skip.Control.Clicked = view.UI_Skip;
        // The tile's name goes to the large caption, which Name reveals only when the reward is in
        // the light.
        _item.Get<ItemThumbnailView>()!._title = _name.Label.Localized();
        // Presses are not for the tile; the button that covers the frame takes them.
        _item.Look.With(new FadeGroup { TakesInput = false });

        var frame = Kit.Moment(
            Kit.Glow("#b45cff58", 2400, 1500).At(Anchor.Center),
            _halo.At(Anchor.Center),
            _sparks.At(Anchor.Center),
            chestLook,
            giftLook,
            _item.At(Anchor.Center),
            _caption.At(Anchor.Center),
            _left.At(Anchor.Center),
            _ribbon.At(Anchor.Center, 0, 114),
            _deeds.Shaped(isWide => _deeds.Sized(isWide ? 1700 : 1000, 44)).At(Anchor.Center, 0, 18),
            _tiles,
            goOn.At(Anchor.Bottom, 0, 22),
            Kit.Box().With(new ClickArea(), new Button { Clicked = Press }).Named("ui/press_to_continue").AsMain().Over(),
            skip.At(Anchor.BottomRight, -48, 40));
        // The feedbacks are attached to the frame as well as known to the view.
        frame.With(view._chestIntro, view._chestClaim, view._chestResult, view._nonChestIntro, view._nonChestClaim, view._nonchestResult);
        var window = Parts.Window(MainMenuWindows.Rewards, frame, new RewardsController(), view);
        window.Get<WindowView>()!.Back = view.UI_Back;
        return window;

        // a press during the intro would use up the only reward unseen
        void Press()
        {
            if (_isReady)
                view.UI_Claim();
        }
    }

    private void Dress(int? chest)
    {
        // No chest, or an id that TownChest does not know, falls back to Gilded. The length of the
        // opening is fixed when the intro is built, with Gilded as the kind, so every other kind
        // needs at least as many stages.
        _kind = chest is not { } id ? TownChest.Gilded : id == RewardsController.MagicChest ? TownChest.Magic : TownChest.Of(id) ?? TownChest.Gilded;
        // Stage 0 is left out here as in _stages, since _chest itself shows it. Zip stops at the
        // shorter list.
        foreach (var (picture, stage) in _stages.Zip(_kind.Opening.Skip(1)))
            picture.Image.Sprite = stage;
    }

    /// <summary>The chest drops, shakes twice and flies open.</summary>
    private Feedback ChestIntro() => new()
    {
        Effects =
        [
            new CallEffect { Call = () => Begin(left: new Vector2(250, -370)) },
            new SlideEffect { Target = _chest, From = new Vector2(0, 500), To = new Vector2(0, -230), Length = 0.3f, Curve = Curve.Straight },
            .. Rattle(0.32f),
            .. Rattle(0.56f),
            new CallEffect { At = 0.8f, Call = () => Foreground.Play(Sounds.ChestOpen) },
            new NumberEffect { At = 0.8f, Length = 0.16f, To = _kind.Opening.Count - 1, Set = step => _chest.Image.Sprite = _kind.Opening[(int)step] },
            new CallEffect { At = 0.96f, Call = Ready },
        ],
    };

    /// <summary>
    /// Sound and shake start together and last 0.18. The first begins at 0.32, just after the drop
    /// of 0.3, and the second ends at 0.74, before the lid opens at 0.8.
    /// </summary>
    private Effect[] Rattle(float at) =>
    [
        new CallEffect { At = at, Call = () => Foreground.Play(Sounds.ChestLocked) },
        new ShakeEffect { At = at, Length = 0.18f, Target = _chest, By = new Vector3(22, 8, 0) },
    ];

    private Feedback GiftIntro() => new()
    {
        Effects =
        {
            new CallEffect { Call = () => Begin(left: new Vector2(165, 140)) },
            new ScaleEffect { Target = _gift, From = new Vector3(0.3f), Length = 0.24f, Curve = Curve.Back },
            new CallEffect { At = 0.24f, Call = Ready },
        },
    };

    /// <summary>
    /// Undoes what the last showing left behind: the result had moved the gift and the halo and
    /// scaled the chest, and a claim had hidden the gift. The chest's offset needs no reset,
    /// because its intro slides it from a set place.
    /// </summary>
    private void Begin(Vector2 left)
    {
        _isReady = false;
        _caption.Active = _sparks.Active = _ribbon.Active = _deeds.Active = _left.Active = false;
        _gift.Active = true;
        _chest.Image.Sprite = _kind.Opening[0];
        _chest.LocalScale = Vector3.One;
        _gift.Offset = _halo.Offset = default;
        _halo.Light = Gold.Fade(0.5f);
        _left.Offset = left;
    }

    /// <summary>
    /// The count of what is left appears at the same moment as presses begin to work.
    /// </summary>
    private void Ready() => _isReady = _left.Active = true;

    private Feedback Claim(Vector2 from) => new() { Effects = { new CallEffect { Call = () => Lift(from) } } };

    /// <summary>The tile rises into the light. From Epic on it trembles as a shadow first, and then sparks fly.</summary>
    private void Lift(Vector2 from)
    {
        const float rising = 0.25f, trembling = 0.4f;
        var rarity = _item.Controller.Rarity.Value;
        // Great rewards wait 0.4 while they tremble and then rise for 0.25, so they are in place
        // at 0.65; others rise at once.
        var isGreat = rarity >= ItemRarity.Epic;
        // A start at zero means a gift, whose reward stays in the middle. Out of a chest it rises
        // from -200 to 150, and a chest claim starting at zero would be taken for a gift.
        var place = from == default ? default : new Vector2(0, 150);
        _gift.Active = _caption.Active = _sparks.Active = _item.Active = false;
        // Switched off above and on again here, so that a tile still shown from the last claim
        // starts anew.
        _item.Active = true;
        _left.Active = _left.Label.Text != "0";
        _halo.Offset = _sparks.Offset = _caption.Offset = place;
        // Shakes the look inside the tile, because the gesture below moves the tile itself.
        if (isGreat)
            Motions.Shake(_item.Look, trembling);
        // The same curve drives place and size, from 0.35 up to full scale.
        Gesture.Play(_item, nameof(Lift), rising, share =>
        {
            _item.Offset = Vector2.Lerp(from, place, Curve.Back.At(share));
            _item.LocalScale = new Vector3(0.35f + 0.65f * Curve.Back.At(share));
        }, isGreat ? trembling : 0);
        // A gesture of its own that does nothing but wait, so the name comes when the trembling
        // ends and not when the rise does. The rarity was read at the start and belongs to this
        // reward.
        Gesture.Play(_item, nameof(Name), 0.01f, _ => { }, isGreat ? trembling : 0, () => Name(rarity));
    }

    private void Name(ItemRarity rarity)
    {
        // cut short by the next press
        if (!_item.ActiveInScene)
            return;
        // Common has no light of its own here and keeps the gold.
        _halo.Light = rarity > ItemRarity.Common ? Tones.Of(rarity).Upper : Gold;
        _rarity.Tone = Tones.Of(rarity);
        _rarity.Label.Text = Core.Localization.Get($"rarities/{rarity}");
        // A Common reward shows its tag only if it has a level to show.
        _rarity.Active = _item.Controller.ShowLevel.Value || rarity > ItemRarity.Common;
        _caption.Active = true;
        _sparks.Active = rarity >= ItemRarity.Epic;
        Motions.Announce(rarity);
    }

    /// <summary>
    /// Clears away the single reward's caption and count and moves the chest or gift up to make
    /// room for the list.
    /// </summary>
    private Feedback Result(Node picture, float size) => new()
    {
        Effects =
        {
            new CallEffect
            {
                Call = () =>
                {
                    _caption.Active = _left.Active = false;
                    // Presses count again from here, even if the intro was cut short before Ready.
                    _ribbon.Active = _deeds.Active = _isReady = true;
                    _gift.Active = _sparks.Active = true;
                    // Sets the open lid outright, so the chest is open even when its intro did not
                    // play to the end.
                    _chest.Image.Sprite = _kind.Opening[^1];
                    _halo.Light = Gold;
                    // The sparks go at once to 330, where the picture arrives after its slide.
                    _sparks.Offset = new Vector2(0, 330);
                    Foreground.Play(Sounds.ItemCollect);
                },
            },
            new SlideEffect { Target = picture, To = new Vector2(0, 330), Length = 0.25f, Curve = Curve.Out },
            new SlideEffect { Target = _halo, To = new Vector2(0, 300), Length = 0.25f, Curve = Curve.Out },
            new ScaleEffect { Target = picture, To = new Vector3(size), Length = 0.25f },
            new ScaleEffect { Target = _ribbon, From = new Vector3(0.2f, 1, 1), Length = 0.35f, Curve = Curve.Back },
        },
    };
}
