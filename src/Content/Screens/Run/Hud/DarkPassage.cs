using Quendal.Core;
using Quendal.Dungeon;

namespace Quendal.Content;

/// <summary>
/// In the dark between two rooms the sign of the door stays in sight, and the hero is heard walking on. A question mark turns over and shows what he has found.
/// </summary>
internal sealed class DarkPassage : Component
{
    private const int Steps = 4;

    private const float FirstStep = 0.15f, Pace = 0.34f;

    /// <summary>Seconds in which a sign turns over, and after that is seen.</summary>
    private const float Turning = 0.45f, Seen = 0.7f;

    private readonly SceneObject _sign;
    private readonly Image _face;
    private readonly Feedback _walk;

    private DarkPassage(SceneObject sign, Image face, Feedback walk) => (_sign, _face, _walk) = (sign, face, walk);

    /// <summary>The next room waits until the player has seen what it is.</summary>
    public bool IsTurning { get; private set; }

    /// <summary>Lies on the cover of the run, and is seen only with it.</summary>
    public static Node Build(out DarkPassage passage)
    {
        var face = Kit.Picture(null, 190);
        var sign = Kit.Box(Kit.Glow("#ffd27a38", 900, 560).At(Anchor.Center), face.At(Anchor.Center)).Over().Hidden();
        var feet = new SoundSource { Output = Mixer.Main.Sound, Volume = 0.5f };
        var walk = new Feedback
        {
            Effects = [.. Enumerable.Range(0, Steps).Select(i => new CallEffect { At = FirstStep + i * Pace, Call = () => feet.PlayOnce(Sounds.StepStone) })],
        };
        return Kit.Box(sign).Named("Dark passage").With(feet, walk, passage = new DarkPassage(sign, face.Image, walk)).Over();
    }

    protected override void WhenCreated()
    {
        EndPortal.OnEndPortalReached += Follow;
        MapEventsModule.OnPrepareLevelScene += TurnOver;
        MapEventsModule.OnRoomPrepared += Arrive;
    }

    protected override void WhenDestroyed()
    {
        EndPortal.OnEndPortalReached -= Follow;
        MapEventsModule.OnPrepareLevelScene -= TurnOver;
        MapEventsModule.OnRoomPrepared -= Arrive;
    }

    private void Follow(EndPortal door)
    {
        var plaque = World.All<DoorSign>().Find(sign => sign.Door == door)?.Plaque?.Sprite;
        if (_sign.Active || plaque is null || plaque == DoorSigns.WayOutPlaque)
            return;
        _face.Sprite = plaque;
        _sign.Active = true;
        _walk.Play();
    }

    private void TurnOver()
    {
        if (!_sign.Active || _face.Sprite != DoorSigns.PlaqueOf(BonusChunkType.Random)
            || Workflow.Instance.DIContainer.Get<MapRoomGeneratorModule>() is not { Kind: not BonusChunkType.None and var found })
            return;
        IsTurning = true;
        var face = _face.Object;
        Gesture.Play(face, nameof(TurnOver), Turning + Seen, share =>
        {
            var turned = Math.Min(share * (Turning + Seen) / Turning, 1);
            if (turned >= 0.5f)
                _face.Sprite = DoorSigns.PlaqueOf(found);
            face.LocalScale = new Vector3(Math.Max(0.01f, MathF.Abs(MathF.Cos(turned * MathF.PI))), 1, 1);
            IsTurning = share < 1;
        });
    }

    private void Arrive() => _sign.Active = false;
}
