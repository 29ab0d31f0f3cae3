/*
 * Builds the picture of a hero that the detail window and the roster share: figure, level, skin
 * faces and traits on one showcase. The constructor wires all the widgets into a HeroPreviewView
 * and leaves the finished tree in Node; the owner places Node and passes Controller to its own
 * view. Skin, level, traits and skin selector have controllers of their own, which the view holds
 * together. Cheer can be called later and touches nothing but the figure.
 */
using Quendal.Core;
using Quendal.UI;

namespace Quendal.Content;

/// <summary>A hero on his pedestal, with his level, his skins and his numbers.</summary>
internal sealed class HeroPreview
{
    public static readonly Color Light = "#9dffe8";

    private readonly Widget<HeroUIRenderController, FigureNode> _figure = Widgets.Figure(660, isSelectedHero: false);

    /// <param name="name">Where his name is written; null for above his head.</param>
    /// <param name="showUpgrades">His numbers tell what the next level adds.</param>
    public HeroPreview(LocalizeText? name, bool showUpgrades)
    {
        // Exists exactly when no name label was given, so the fallback two lines below finds a
        // title whenever it needs one. The same null test decides later whether the figure has to
        // shrink.
        var title = name is null ? Kit.Words("", Fonts.Outlined(46), Color.White) : null;
        var skin = new HeroSkinController();
        var info = Level(name ?? title!.Label.Localized());
        var looks = SkinFaces.Selector();
        var blow = Widgets.Trait(Icons.Sword, "ui/trait_blow");
        var shot = Widgets.Trait(Icons.Bow, "ui/trait_shot");
        var reach = Widgets.Trait(Icons.Target, "ui/trait_reach");
        var speed = Widgets.Trait(Icons.Boots, "ui/trait_speed");
        // These two begin without a key because their labels go to the traits widget, localized
        // there; the names for reach and speed have fixed keys and are made in place below.
        var (blowName, shotName) = (Name(""), Name(""));
        var traits = Widgets.Traits(showBonuses: true, showUpgrades, gap: 12, manner: (
            blow.Controller, shot.Controller, reach.Controller, speed.Controller,
            blowName.Label.Localized("ui/trait_blow_name"), shotName.Label.Localized("ui/trait_shot_name")));
        var view = new HeroPreviewView
        {
            _skinController = skin,
            _commonInfoController = info.Controller,
            _statsInfoController = traits.Controller,
            _skinSelectorController = looks.Controller,
        };
        // The figure gives up 44 when the name is written above his head: 660 becomes 616 in the
        // wide shape, 600 becomes 556 in the other. A null title is passed on as a missing child.
        Node = Parts.Part("Preview", [Controller, view, skin, new HeroSkinView { _render = _figure.Controller }],
            Kit.Showcase(Tones.Teal).Over().Holding(
                Kit.Halo(Light, 640).At(Anchor.Top, 0, -6),
                _figure.At(Anchor.Bottom, 0, 84).Shaped(isWide => _figure.Size = new Vector2((isWide ? 660 : 600) - (title is null ? 0 : 44))),
                title?.Sized(420, 60).At(Anchor.Top, 0, -20),
                info.At(Anchor.TopLeft, 16, -22),
                Kit.Words("ui/hero_skins", Fonts.Outlined(28)).Sized(160, 40).At(Anchor.TopRight, -8, -22),
                looks.At(Anchor.TopRight, -28, -68),
                Kit.Column(10, Align.Left,
                    Named(blow, blowName),
                    Named(shot, shotName),
                    Named(reach, Name("ui/trait_reach_name")),
                    Named(speed, Name("ui/trait_speed_name"))).Sized(190, 430).At(Anchor.TopLeft, 20, -216),
                traits.At(Anchor.Bottom, 0, 28)));
    }

    public Node Node { get; }
    /// <summary>
    /// Made by its initializer, which runs before the constructor's body, so the body can already
    /// put it among the components of Node.
    /// </summary>
    public HeroPreviewController Controller { get; } = new();

    /// <summary>Plays the motion for a hero who has been unlocked or has gained a level.</summary>
    public void Cheer()
    {
        Motions.Ring(_figure, Light);
        _figure.Look.Hero.Hop();
    }

    private static Node Named(Node number, Node name) => Kit.Column(0, Align.Left, number, name.Sized(210, 34));

    private static TextNode Name(string key) => Kit.Words(key, Fonts.Outlined(26), Tones.Quiet, Align.Left);

    /// <summary>
    /// Puts the word for level, the number and the highest level in a column of their own. The name
    /// is drawn elsewhere: the caller's label is merely handed to the view, so that one controller
    /// fills in both name and level.
    /// </summary>
    private static Widget<HeroCommonInfoController, Node> Level(LocalizeText name)
    {
        var word = Kit.Words("", Fonts.Outlined(28));
        var number = Kit.Words("", Fonts.PageTitle, Color.White).Sized(170, 100);
        var most = Kit.Words("", Fonts.Outlined(28), Tones.Quiet).Sized(0, 40);
        var level = Widgets.Trait(number, number.Label);
        // The parameter stays empty because the number has a larger label of its own below the
        // word.
        word.Label.Localized("ui/level_value").SetParam("value", "");
        var highest = new TraitController();
        var column = Kit.Column(0, Align.Top,
            word.Sized(170, 40),
            level,
            Kit.Row(0, Kit.Row(0, Kit.Words("/", Fonts.Outlined(28), Tones.Quiet).Sized(0, 40), most).Named("Content"))
                .With(highest, new TraitView { _value = most.Label }));
        return new("Level", new HeroCommonInfoController(), column.Sized(170, 180),
            new HeroCommonInfoView { _name = name, _currentLevel = level.Controller, _maxLevel = highest });
    }
}
