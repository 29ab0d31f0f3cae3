using Quendal.Core;
using Quendal.Data;
using Quendal.Meta;
using Quendal.UI;

namespace Quendal.Content;

/// <summary>
/// Who lives before the gate. Each has a place in the scene and one on the screen, where a press opens what he stands for. They come as the town grows and
/// its lamps are lit.
/// </summary>
internal sealed class TownPeople
{
    private static readonly Vector2 Grown = new(0.8f, 1.5f);

    private readonly Dictionary<TownVoice, Node> _people = [];
    private readonly TownTalkController _talk;

    public TownPeople()
    {
        _talk = new TownTalkController { _isHere = IsHere, _say = Say, _isSpeaking = () => IsSpeaking, _hush = () => Speech.Hush() };
        Bubble = SpeechBubble.Build(isHeard: () => _talk.IsHeard && TownPages.IsHome);
    }

    /// <summary>For the scene.</summary>
    public List<SceneObject> Bodies { get; } = [];

    /// <summary>For the scene, in front of the town's buttons: it is there before them.</summary>
    public Node Bubble { get; }

    public bool IsSpeaking => Speech.IsSpeaking;

    private SpeechBubble Speech => Bubble.Get<SpeechBubble>()!;

    /// <summary>For the world page, behind its buttons. Whoever stands nearer comes later.</summary>
    public Node Build(WorldPageView page)
    {
        var lamps = DIContainer.Application?.Get<TownTalk>()?.LitLamps ?? 0;
        return Kit.Box(
            lamps > 5 ? null : TellsOfLamps(new(-3.95f, 10.4f), new Vector2(3.9f, 3)),
            lamps > 5 ? null : TellsOfLamps(new(2.55f, 10.6f), new Vector2(2.4f, 1.5f)),
            Opens("ui/choose_dungeon", page.UI_ChangeDungeonClick, Place(new(0, 13.6f), new Vector2(3, 3.2f))),
            lamps < 5 ? null : Person(TownVoice.Baker, TownspeopleModels.Baker, new(5.05f, 6.7f, 170, 0.55f), new(1.1f, 11)),
            lamps < 3 ? null : Person(TownVoice.Miner, TownspeopleModels.Miner, new(3.2f, 6.2f, 215, 0.55f), new(-1.1f, 10)),
            Opens("ui/page_shop", () => TownPages.Open(TownPages.Shop),
                Person(TownVoice.Trader, TownspeopleModels.Trader, new(5.8f, 5.9f, 190, 0.55f), new(1.6f, 8.4f))).OpensWith(TownPlace.Shop),
            EmptyStall(),
            lamps < 1 ? null : CallsToNewBench(TalksBefore(TownPlace.Workshop, "ui/crafting", page.UI_CraftingClick,
                Person(TownVoice.Smith, TownspeopleModels.Smith, new(3.75f, 5.5f, 130, 0.55f), new(2.15f, 6.2f, 130), TownspeopleModels.Hammer),
                () => Promise(TownVoice.Smith, "town/workshop_later", TownPlace.Workshop))),
            Hero(1, new(0.95f, 5.8f, 188), new(-1.6f, 7, 165)),
            Hero(0, new(-2.4f, 5, 165), new(-1, 6, 172)),
            TalksBefore(TownPlace.Quests, "ui/quests", page.UI_QuestsClick,
                Person(TownVoice.OldLamplighter, TownspeopleModels.OldLamplighter, new(1.8f, 3, 196), new(1.35f, 3.4f, 200)),
                () => Promise(TownVoice.OldLamplighter, "town/quests_later", TownPlace.Quests)),
            Opens("ui/magic_chest", page.UI_MagicChestClick, MagicChest()).OpensWith(TownPlace.MagicChest),
            Opens("ui/page_heroes", () => TownPages.Open(TownPages.Heroes), Place(new(0, 0, Y: 0.16f), new Vector2(1.1f, 1.7f))),
            lamps < 2 ? null : TalksBefore(TownPlace.DailyGift, DailyLoginWindow.Title, page.UI_DailyRewardClick,
                Person(TownVoice.Child, TownspeopleModels.Child, new(1.45f, -0.85f, 195), new(1.2f, 1, 195), size: 0.68f)),
            lamps < 2 ? null : Person(TownVoice.Cat, TownspeopleModels.Cat, new(0.45f, -2.6f, 175), new(0.33f, -1.7f, 175)))
            .Named("People").Over().With(_talk);
    }

    /// <summary>Somebody says what is to be said next.</summary>
    public void Answer() => Say(Workflow.Instance.DIContainer.Get<TownTalk>()?.Next(IsHere));

    private bool IsHere(TownVoice voice) => _people.GetValueOrDefault(voice) is { ActiveInScene: true };

    private void Say(TownLine? line)
    {
        if (line is not null)
            Speech.Say(_people[line.Voice], line.Text);
    }

    /// <summary>What somebody answers is heard once the window that he opens is closed.</summary>
    /// <param name="name">The key of a text that says what opens.</param>
    private static Node Opens(string name, Action open, Node node)
    {
        node.Get<FigureControl>()!.Clicked += open;
        return node.Tip(name);
    }

    /// <summary>He is there before that place, but has nothing to open until then.</summary>
    /// <param name="promise">Says what it will be. Every other time he has something else on his mind.</param>
    private static Node TalksBefore(TownPlace place, string name, Action open, Node person, Action? promise = null)
    {
        var control = person.Get<FigureControl>()!;
        var (answer, hasPromised) = (control.Clicked, promise is null);
        return person.Tip(name).With(new TownPlaceController
        {
            _place = place,
            _show = isOpen => (control.Clicked, person.Get<HoverTip>()!.Enabled) = (isOpen ? answer + open : AnswerBefore, isOpen),
        });

        void AnswerBefore()
        {
            (hasPromised ? answer : promise)?.Invoke();
            hasPromised = !hasPromised || promise is null;
        }
    }

    /// <summary>What a place will be for, and how many runs that takes.</summary>
    private void Promise(TownVoice voice, string text, TownPlace place) =>
        Speech.Say(_people[voice], text, Workflow.Instance.DIContainer.Get<TownPlaces>()?.VisitsUntil(place) ?? 0);

    /// <summary>The dark lamps beside the gate, and the house behind them.</summary>
    private Node TellsOfLamps(Spot spot, Vector2 reach)
    {
        var lamps = Place(spot, reach);
        lamps.Get<FigureControl>()!.Clicked = () => Say(new TownLine(TownVoice.OldLamplighter, "town/lamps"));
        return lamps;
    }

    private static Node CallsToNewBench(Node smith)
    {
        var mark = Kit.Mark(ShowState.ExcalationMark);
        return smith.Holding(mark).With(new NewBenchController { _show = isNew => mark.Active = smith.Get<FigureControl>()!.HasMark = isNew });
    }

    /// <summary>Goods without a trader make whoever sees them ask.</summary>
    private Node EmptyStall()
    {
        var stall = Place(new(6.6f, 6.3f, Y: 0.55f), new Vector2(2.4f, 2));
        stall.Get<FigureControl>()!.Clicked = () => Promise(TownVoice.OldLamplighter, "town/stall", TownPlace.Shop);
        return stall.With(new TownPlaceController { _place = TownPlace.Shop, _show = isOpen => stall.Active = !isOpen });
    }

    private Node MagicChest()
    {
        var node = Figure(TownBuildings.FullChest, new(-1.36f, 1.9f, 146), new(-1.36f, 1.9f, 146), new Vector2(1, 0.95f), 0.74f);
        var body = Bodies[^1].Get<Model>()!;
        return node.With(new MagicChestFigureController { _show = isFull => body.Figure = isFull ? TownBuildings.FullChest : TownBuildings.ClosedChest });
    }

    private Node Hero(int place, Spot wide, Spot tall)
    {
        var node = Opens("ui/page_heroes", () => TownPages.Open(TownPages.Heroes), Figure(HeroModels.Delver, wide, tall, Grown, 1));
        var (body, voice) = (Bodies[^1].Get<Model>()!, default(TownVoice));
        return node.With(new RestingHeroController { _place = place, _show = Stand });

        void Stand(Hero? hero)
        {
            _people.Remove(voice);
            node.Active = hero is not null;
            if (hero is null)
                return;
            voice = (TownVoice)hero.HeroID;
            body.Figure = voice switch { TownVoice.Delver => HeroModels.Delver, TownVoice.Bellringer => HeroModels.Bellringer, _ => HeroModels.Lamplighter };
            (node.Name, _people[voice]) = (body.Figure.Name, node);
        }
    }

    private Node Person(TownVoice voice, Figure look, Spot wide, Spot tall, Figure? holds = null, float size = 1)
    {
        var reach = voice == TownVoice.Cat ? new Vector2(0.5f) : Grown * size;
        var node = Figure(look, wide, tall, reach, size);
        if (holds is not null)
            Bodies[^1].Get<Model>()!.Hold(holds);
        node.Get<FigureControl>()!.Clicked = () => Say(Workflow.Instance.DIContainer.Get<TownTalk>()?.Next(who => who == voice));
        return _people[voice] = node;
    }

    private Node Figure(Figure look, Spot wide, Spot tall, Vector2 reach, float size)
    {
        var node = Place(wide, reach);
        var body = Bodies[^1];
        body.Name = look.Name;
        body.LocalScale = new Vector3(size);
        body.Components.Add(new Model(look));
        body.Components.Add(new GroundMark { Shape = EffectShape.Blob, Color = "#12081f80", Radius = reach.X * 0.55f / size, KeepsDown = false });
        body.Components.Add(new ByShape { Arrange = isWide => (isWide ? wide : tall).Put(body) });
        return node.Named(look.Name);
    }

    /// <summary>Something of the scenery, or the hero: only its place can be pressed.</summary>
    private Node Place(Spot spot, Vector2 reach)
    {
        var body = new SceneObject { Name = "Place" };
        spot.Put(body);
        Bodies.Add(body);
        return new Node { Name = "Place", Components = { new ClickArea(), new PlayUISound(), new FigureControl { Body = body, Reach = reach } } };
    }
}
