using Quendal.Dungeon;

namespace Quendal.Content;

/// <summary>In the dark between two rooms the sign of the door stays in sight, and the hero is heard walking on.</summary>
internal sealed class DarkPassage : Component
{
    private const int Steps = 4;

    private const float FirstStep = 0.15f, Pace = 0.34f;

    private readonly SceneObject _sign;
    private readonly Image _face;
    private readonly Feedback _walk;

    private DarkPassage(SceneObject sign, Image face, Feedback walk) => (_sign, _face, _walk) = (sign, face, walk);

    /// <summary>Lies on the cover of the run, and is seen only with it.</summary>
    public static Node Build()
    {
        var face = Kit.Picture(null, 190);
        var sign = Kit.Box(Kit.Glow("#ffd27a38", 900, 560).At(Anchor.Center), face.At(Anchor.Center)).Over().Hidden();
        var feet = new SoundSource { Output = Mixer.Main.Sound, Volume = 0.5f };
        var walk = new Feedback
        {
            Effects = [.. Enumerable.Range(0, Steps).Select(i => new CallEffect { At = FirstStep + i * Pace, Call = () => feet.PlayOnce(Sounds.StepStone) })],
        };
        return Kit.Box(sign).Named("Dark passage").With(feet, walk, new DarkPassage(sign, face.Image, walk)).Over();
    }

    protected override void WhenCreated()
    {
        EndPortal.OnEndPortalReached += Follow;
        MapEventsModule.OnRoomPrepared += Arrive;
    }

    protected override void WhenDestroyed()
    {
        EndPortal.OnEndPortalReached -= Follow;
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

    private void Arrive() => _sign.Active = false;
}
