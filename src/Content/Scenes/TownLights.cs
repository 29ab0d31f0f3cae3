using Quendal.Core;
using Quendal.Dungeon;
using Quendal.Meta;

namespace Quendal.Content;

/// <summary>
/// What shines before the gate: a great lamp and a house for each dungeon of the campaign, and the evening itself, which grows brighter with them. The lamp
/// that the last run has relit is still dark at first.
/// </summary>
internal sealed class TownLights
{
    private const float LampLight = 2.2f;

    private static readonly Color Flame = new(1, 0.62f, 0.26f);

    /// <summary>How the evening looks once all lamps burn.</summary>
    private static readonly Lighting Festive = TownGate.Dusk with
    {
        KeyColour = new Vector3(1.85f, 1.47f, 1.02f),
        Sky = new Vector3(0.6f, 0.54f, 0.74f),
        Ground = new Vector3(0.52f, 0.36f, 0.28f),
        RimColour = new Vector3(1.5f, 0.95f, 0.5f),
        Fog = "#d98a7e",
    };

    /// <summary>By height, before the first lamp is lit and after the last.</summary>
    private static readonly (float Height, Color Dark, Color Festive)[] SkyColours =
        [(0, "#c06a62", "#ffc07a"), (8, "#553a78", "#e07a86"), (24, "#241b4c", "#7a4a9c"), (44, "#171030", "#3a2a70")];

    /// <summary>On both sides of the gate, in the order of the dungeons.</summary>
    private static readonly Spot[] Lamps = [new(-2.3f, 11), new(1.75f, 11), new(-3.1f, 10.7f), new(2.55f, 10.7f), new(-3.75f, 9.1f), new(3.35f, 10.4f)];

    /// <summary>One for each lamp, in the order in which their windows become bright.</summary>
    private static readonly Spot[] Houses =
        [new(-4.6f, 10.6f, 168), new(5, 11, 190), new(7.9f, 10.4f, 196), new(-7.6f, 9.6f, 160), new(10.6f, 9.4f, 205), new(-10.8f, 8.6f, 152)];

    /// <summary>Across the street, one for each of the last lamps.</summary>
    private static readonly Spot[] Garlands = [new(0, 9.6f, 180, 2.35f), new(5.4f, 8.4f, 176, 2.9f), new(-5.2f, 8.6f, 184, 2.5f)];

    private readonly int _lit = DIContainer.Application?.Get<TownTalk>()?.LitLamps ?? 0;
    private readonly Sky _sky = new() { Stars = 90 };

    private SceneObject? _newHouse, _flare;

    /// <summary>Null when no lamp was relit since the town was last seen.</summary>
    public SceneObject? NewLamp { get; private set; }

    public IEnumerable<SceneObject> Build()
    {
        var dungeons = DIContainer.Application?.Get<DungeonService>();
        var relit = DIContainer.Application?.Get<TownTalk>()?.News is { LitLamp: true } news ? news.DungeonID : 0;
        var burning = relit > 0 ? _lit - 1 : _lit;
        Brighten(burning);
        yield return new SceneObject { Name = "Sky", Position = new Vector3(0, -4, 66), Components = { _sky } };
        yield return new SceneObject
        {
            Name = "Fireflies",
            Position = new Vector3(0, 0, 1),
            Components = { new Motes { Size = new Vector3(9, 4.6f, 8), Count = 24 + 8 * _lit, Color = "#ffb45a" } },
        };
        for (var i = 0; i < Lamps.Length; i++)
        {
            var lamp = Lamp(Lamps[i], isLit: i + 1 != relit && dungeons?.IsFinished(i + 1, 0) == true, rests: i + 1 != relit);
            var house = Thing(i < burning ? TownBuildings.LitHouse : TownBuildings.DarkHouse, Houses[i], rests: relit == 0 || i != burning);
            NewLamp = i + 1 == relit ? lamp : NewLamp;
            _newHouse = i == burning ? house : _newHouse;
            yield return lamp;
            yield return house;
        }

        for (var i = 0; i < Garlands.Length && i + Lamps.Length - Garlands.Length < _lit; i++)
            yield return Thing(TownBuildings.Garland, Garlands[i], rests: true);
    }

    /// <summary>The new lamp catches fire, and its light spreads over the town.</summary>
    /// <param name="share">Of its full light.</param>
    public void Kindle(float share)
    {
        if (NewLamp is not { } lamp)
            return;
        if (_flare is null)
        {
            lamp.Get<Model>()!.Figure = PropModels.LitGreatLamp;
            lamp.Get<Model>()!.Flash(Color.White, 0.5f);
            _newHouse?.Get<Model>()!.Figure = TownBuildings.LitHouse;
            lamp.Children.Add(_flare = Flare());
        }

        lamp.Get<Light>()!.Intensity = LampLight * share;
        _flare.Get<GroundMark>()!.Radius = 14 * share;
        _flare.Get<GroundMark>()!.Color = Flame.Fade(0.5f * (1 - share));
        _flare.Get<Halo>()!.Color = Flame.Fade(0.6f * (1 - share));
        Brighten(_lit - 1 + share);
    }

    /// <summary>A small likeness of the lamp that stands behind a dungeon's boss.</summary>
    private static SceneObject Lamp(Spot spot, bool isLit, bool rests)
    {
        var lamp = Thing(isLit ? PropModels.LitGreatLamp : PropModels.DeadGreatLamp, spot, rests);
        lamp.LocalScale = new Vector3(0.38f);
        lamp.Components.Add(new Light { Range = 3.2f, Color = Flame, Intensity = isLit ? LampLight : 0 });
        return lamp;
    }

    private static SceneObject Thing(Figure look, Spot spot, bool rests)
    {
        var thing = new SceneObject { Name = look.Name, Components = { new Model(look) { Rests = rests } } };
        spot.Put(thing);
        return thing;
    }

    private static SceneObject Flare() => new()
    {
        Name = "Flare",
        LocalPosition = new Vector3(0, 1.8f, 0.6f),
        Components =
        {
            new GroundMark { Shape = EffectShape.Glow, Add = 1 },
            new Halo { Shape = EffectShape.Rays, Size = 9, Pulse = 0.03f },
            new SoundSource { Output = Mixer.Main.Sound, Clip = Sounds.Revive, PlaysWhenActive = true },
            new Particles { Burst = 48, Speed = (1, 3.5f), Life = (0.7f, 1.6f), Size = (0.03f, 0.07f), Drag = 1.6f, Pull = new Vector3(0, 0.6f, 0) },
        },
    };

    private void Brighten(float lamps)
    {
        var share = lamps / Lamps.Length;
        Lighting.Current = TownGate.Dusk.Towards(Festive, share);
        _sky.Colors = [.. SkyColours.Select(colour => (colour.Height, colour.Dark.Mix(colour.Festive, share)))];
    }
}
