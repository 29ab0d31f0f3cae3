using Quendal.Dungeon;

namespace Quendal.Content;

/// <summary>The cutscene before a room in which a curse comes: the murk closes in on the hero, and its mark opens over him.</summary>
internal static class CurseScene
{
    private const string HeroTrack = "Hero";

    /// <summary>Seconds until the murk reaches him.</summary>
    private const float Touch = 0.95f;

    private const float End = CutsceneController.CurseDuration;

    /// <summary>Far from the room, which stands ready meanwhile, and from its lamps.</summary>
    private static readonly Vector3 Stage = new(400, 0, 0);

    /// <summary>The camera's own, so that the room's light is never touched.</summary>
    private static readonly Lighting Gloom = Lighting.Dungeon with
    {
        KeyColour = new Vector3(0.7f, 0.62f, 0.7f),
        Sky = new Vector3(0.26f, 0.2f, 0.48f),
        RimColour = new Vector3(0.9f, 0.4f, 1.4f),
        Fog = "#0f081f",
        FogStart = 6,
        FogRange = 7,
        Vignette = 0.9f,
    };

    public static IEnumerable<SceneObject> Build()
    {
        var hero = new SceneObject { Name = "Hero's place" };
        var lamp = new Light { Color = "#ffb45a", Range = 7, Flicker = 0.5f };
        var camera = new SceneObject
        {
            Name = "Camera",
            Rotation = Turn.Along(new Vector3(0, -0.26f, 1)),
            Components = { new Camera { FieldOfView = 40, Far = 30, Lighting = Gloom, Background = Gloom.Fog } },
        };
        var murk = new SceneObject { Name = "Murk", Components = { new Spin { Speed = new Vector3(0, 170, 0) } }, Children = { Wisps() } };
        var mark = Mark();
        var curtain = new FadeGroup { TakesInput = false };
        var voice = new SoundSource { Output = Mixer.Main.Sound };
        var timeline = new Timeline
        {
            Effects =
            {
                new CallEffect { Call = () => (hero.Position, hero.Rotation) = (Stage, Turn.ByYaw(172)) },
                new CallEffect { Call = () => voice.PlayOnce(Sounds.CorruptionFull) },
                new FadeEffect { Target = curtain, From = 1, To = 0, Length = 0.25f },
                new MoveEffect { Target = camera, From = new Vector3(0, 3.5f, -8.6f), To = new Vector3(0, 3.05f, -6.2f), Length = End, Curve = Curve.Out },
                new ScaleEffect { Target = murk, From = new Vector3(4.5f, 1, 4.5f), To = new Vector3(0.8f, 1, 0.8f), Length = Touch },
                new NumberEffect { From = 3, To = 2, Length = Touch, Set = strength => lamp.Intensity = strength },
                new ColorEffect { From = "#ffb45a", To = "#b04cff", At = Touch - 0.2f, Length = 0.3f, Set = colour => lamp.Color = colour },
                new AnimatorEffect { Track = HeroTrack, State = "hit", At = Touch },
                new AnimatorEffect { Track = HeroTrack, State = "windup", At = Touch + 0.2f },
                new CallEffect { At = Touch, Call = () => voice.PlayOnce(Sounds.Dark) },
                new SwitchEffect { Target = mark, At = Touch },
                new ScaleEffect { Target = mark, From = Vector3.Zero, At = Touch, Length = 0.4f, Curve = Curve.Back },
                new FadeEffect { Target = curtain, From = 0, To = 1, At = End - 0.4f, Length = 0.3f },
            },
        };
        var stage = new SceneObject
        {
            Name = "Stage",
            Position = Stage,
            Components = { timeline, voice, new InstantiateCurrentCharacter { _parent = hero, _director = timeline, _animatorBinding = HeroTrack } },
            Children =
            {
                camera,
                Paving.Place("Paving"),
                new SceneObject { Name = "Lamp", Position = new Vector3(-0.8f, 2, -1.8f), Components = { lamp } },
                murk,
                mark,
            },
        };
        return [stage, hero, new Node { Name = "Curtain", Components = { new Canvas(), curtain, Kit.Layer(null, Tones.Dark) } }];
    }

    /// <summary>Stands in the scene of the run, and is switched on while a cutscene plays.</summary>
    public static Canvas SkipHint()
    {
        var canvas = new Canvas { Order = 10, Enabled = false };
        var key = Kit.ActionKey(Kit.FaceButton(Anchor.Bottom)).At(Anchor.BottomRight, -48, 48);
        var words = Kit.Text("ui/skip", Fonts.Outlined(32), Tones.Quiet, Align.Right).At(Anchor.BottomRight, -172, 48, 400, 46);
        _ = new Node { Name = "Cutscene", Components = { canvas }, Children = { key, words } }.Translated();
        return canvas;
    }

    private static RoomPiece Paving => field ??=
        new RoomBuilder(new RoomTheme { FloorDark = "#40384c", FloorLight = "#544a5c", MossShare = 0 }, 5).Floor(-8, -4.8f, 8, 8).Build();

    /// <summary>Each leaves a trail of smoke as the ring of them turns and narrows.</summary>
    private static IEnumerable<SceneObject> Wisps() => Enumerable.Range(0, 6).Select(wisp => new SceneObject
    {
        Position = Vector3.Transform(new Vector3(0, 0.2f + wisp % 3 * 0.3f, 1), Turn.ByYaw(wisp * 60)),
        Components =
        {
            new Particles
            {
                Loop = true, Rate = 40, Shape = EffectShape.Smoke, Color = "#9a3cf070", EndColor = "#30105000", Add = 0.35f, Speed = (0.1f, 0.4f),
                Life = (0.4f, 0.8f), Size = (0.16f, 0.3f), EndSize = 1.8f, Spin = 90, Pull = new Vector3(0, 1.2f, 0),
            },
        },
    });

    private static SceneObject Mark() => new()
    {
        Name = "Mark",
        Active = false,
        Position = new Vector3(0, 2.65f, 0),
        Components =
        {
            new Halo { Shape = EffectShape.Rays, Color = "#b04cff90", Size = 1.5f },
            new GroundMark { Shape = EffectShape.Ring, Color = "#b04cffe0", Radius = 1.5f, Add = 0.6f },
            new Particles { Burst = 30, Speed = (1.5f, 4), Life = (0.4f, 0.9f), Color = "#d49cff", EndColor = "#5a1c8a00", Pull = default, Drag = 2 },
        },
        Children = { new SceneObject { Position = new Vector3(0, 0, -0.2f), Components = { new WorldSprite { Sprite = Icons.Curse, Height = 1.1f } } } },
    };
}
