using Quendal.Abilities;
using Quendal.Core;

namespace Quendal.Content;

/// <summary>
/// What bids the hero to stand still, or to come. Red is for one spot that is struck: where the whole floor is, night falls over it, and every mark there is
/// still read.
/// </summary>
internal static class BiddingLights
{
    public static SceneObject Gaze()
    {
        var light = new BiddingLight();
        GroundMark floor = new() { Shape = EffectShape.Disc, Angle = GazeAbility.Angle, EndsAtWalls = true, Order = 1 };
        GroundMark beam = new() { Shape = EffectShape.Glow, Angle = GazeAbility.Angle, EndsAtWalls = true, Order = 2, Add = 0.8f };
        GroundMark front = new() { Shape = EffectShape.Ring, Angle = GazeAbility.Angle, EndsAtWalls = true, Order = 3, Add = 0.4f };
        var eye = new WorldSprite { Sprite = Icons.ShutEye, Height = 1.2f };
        var view = new GazeView { Light = light, _floor = floor, _beam = beam, _front = front, _eye = eye };
        return Make(light, Sounds.HeldBreath, null, view, [floor, beam, front], eye);
    }

    public static SceneObject Refuge()
    {
        var light = new BiddingLight();
        GroundMark floor = new() { Shape = EffectShape.Disc, Order = 2, Add = 0.35f };
        GroundMark rays = new() { Shape = EffectShape.Rays, Order = 3, Add = 0.9f };
        GroundMark rim = new() { Shape = EffectShape.Ring, Order = 4, Add = 0.3f };
        var around = new FloorAround { Outer = RefugeAbility.Farthest };
        var (sign, way) = (new WorldSprite { Sprite = Icons.Lantern, Height = 0.95f }, new ArrowRow());
        var view = new RefugeView { Light = light, _floor = floor, _rays = rays, _rim = rim, _around = around, _sign = sign, _way = way };
        return Make(light, Sounds.RefugeRise, Sounds.RefugeStrike, view, [around, floor, rays, rim, way], sign);
    }

    private static SceneObject Make(BiddingLight light, SoundEffect begins, SoundEffect? due, BiddingView view, SceneEffect[] marks, WorldSprite sign)
    {
        var voice = FighterParts.Source();
        var sounds = new SoundController { _audioSource = voice, _sounds = [new(new AudioClipSettings(begins)), new(new AudioClipSettings(due))] };
        light.Begun = () =>
        {
            view.Paint();
            sounds.Play(0);
        };
        light.Due = () => sounds.Play(1);
        return new SceneObject
        {
            Components = { light, view, marks, sounds, voice },
            Children = { new SceneObject { Name = "Sign", Components = { sign } } },
        };
    }
}

/// <summary>It is painted as it appears, too: marks that nobody has painted are red.</summary>
internal abstract class BiddingView : Component
{
    internal required BiddingLight Light { get; init; }

    internal abstract void Paint();

    protected override void EachFrameLate() => Paint();
}

/// <summary>
/// A pale cone that widens, and an eye over the hero that opens: from then on it counts whether he moves. It flushes red with each of his steps in it, also
/// before that: so he sees what it looks for.
/// </summary>
internal sealed class GazeView : BiddingView
{
    private const float Overhead = 4.3f;

    private static readonly Color Pale = "#dcecff", Bright = "#ffffff", Caught = "#ff4a38";

    internal required GroundMark _floor, _beam, _front;
    internal required WorldSprite _eye;

    internal override void Paint()
    {
        var (share, isDue) = (Light.Share, Light.IsDue);
        (_floor.Radius, _beam.Radius, _front.Radius) = (Light.Range, 1.3f * Light.Range, Light.Range * (isDue ? 1 : share));
        var (pale, bright, isClear) = Light.IsWrong ? (Caught, Caught, true) : (Pale, Bright, isDue);
        _floor.Color = pale.Fade(isClear ? 0.34f : 0.1f + 0.12f * share);
        _beam.Color = bright.Fade(isClear ? 0.42f : 0.2f * share);
        _front.Color = bright.Fade(isClear ? 0.9f : 0.6f);
        _eye.Sprite = isDue ? Icons.OpenEye : Icons.ShutEye;
        if (Light.Hero.OrNull() is { } hero)
            _eye.Object.Position = hero.Object.Position + Vector3.UnitY * Overhead;
    }
}

/// <summary>A calm golden circle in the midst of a floor that is about to be struck. Arrows lead to it, past a crowd or into the picture.</summary>
internal sealed class RefugeView : BiddingView
{
    private const float Overhead = 3;

    /// <summary>Metres from the edge of the light at which the night is seen first. It reaches the light as the floor is struck.</summary>
    private const float Dusk = 8;

    /// <summary>How fast the floor cools once it was struck, a second.</summary>
    private const float Cooling = 2.6f;

    /// <summary>The whole floor is red only for whom it has struck.</summary>
    private static readonly Color Gold = "#ffdf8a", Pale = "#fff4c8", Night = "#0c0838", Struck = "#ff5a30", Edge = "#8c80ff";

    private float _heat;

    internal required GroundMark _floor, _rays, _rim;
    internal required FloorAround _around;
    internal required WorldSprite _sign;
    internal required ArrowRow _way;

    internal override void Paint()
    {
        var (share, isDue) = (Light.Share, Light.IsDue);
        GoalWay.Lead(_way, Light.Hero.OrNull(), Object.Position, Light.Range, isDue ? Color.Clear : Gold);
        _floor.Radius = _rim.Radius = _around.Inner = Light.Range;
        _heat = isDue ? Math.Max(_heat - Cooling * Clock.Delta, 0) : 1;
        var flash = Light.HasSaved ? _heat : 0;
        _rays.Radius = (1.1f + 0.4f * flash) * Light.Range;
        (_floor.Color, _rays.Color, _rim.Color) = (Gold.Mix(Color.White, flash).Fade(0.5f + 0.5f * flash), Pale.Fade(0.5f + 0.5f * flash), Pale);
        _around.Front = Light.Range + Dusk * (1 - share);
        _around.Floor = isDue ? (Light.HasSaved ? Edge : Struck).Fade(0.35f * _heat) : Night.Fade(Math.Min(4 * share, 1) * 0.35f);
        (_around.Night, _around.Edge) = isDue ? (_around.Floor, _around.Floor) : (Night.Fade(Math.Min(4 * share, 1) * 0.82f), Edge.Fade(0.8f));
        _sign.Object.LocalPosition = Vector3.UnitY * Overhead;
    }
}
