using Quendal.Characters;
using Quendal.Dungeon;

namespace Quendal.Content;

/// <summary>
/// What the plaque over a door shows at the moment, for the heads-up display to take over while the door is far ahead. Of two doors the plaques light up when
/// the room is cleared: until then what waits behind them may still change.
/// </summary>
internal sealed class DoorSign : Component
{
    /// <summary>Metres from the door within which the plaque hangs before the hero's head.</summary>
    private const float Covering = 1, Clear = 2;

    private const float Faint = 0.15f;

    /// <summary>Metres from the middle of the plaque to its upper edge, to the lower edge of the words below it, and to their ends.</summary>
    private const float HalfPlaque = 0.8f, DownToWords = 1.5f, HalfWords = 1.4f;

    /// <summary>Seconds.</summary>
    private const float LightingUp = 0.4f;

    private SceneObject? _hero;
    private float _light;
    private bool _isCleared;

    public required EndPortal Door { get; init; }

    /// <summary>The mark of a corrupted door, beside the plaque.</summary>
    public required WorldSprite Eye { get; init; }

    /// <summary>The mark of a door with a captain behind it, on the other side of the plaque.</summary>
    public required WorldSprite Crown { get; init; }

    public WorldSprite? Plaque { get; set; }

    public GroundMark? Glow { get; set; }

    /// <summary>The key of what the plaque promises, or of what the door waits for.</summary>
    public string Promise
    {
        get => Door.WaitsForChest ? "ui/door_waits" : Door.IsBlocked ? "ui/door_barred"
            : field == DoorSigns.Surprise && MapRoomGeneratorModule.RandomRoomsExceptBossAndHealing.Value ? DoorSigns.Anything : field;
        set;
    } = "";

    /// <summary>The plaque shows what the room has to give, and not that it has to be fought for.</summary>
    public bool IsGuarded { get; set; }

    /// <summary>A captain waits there, and the sign does not keep that back.</summary>
    public bool IsLed { get; set; }

    public bool ShowsCrown => IsLed && !Door.IsBlocked;

    /// <summary>The key of all that is read below the plaque; with the parameter "gift", if the room has something to give.</summary>
    public string Words => Door.WaitsForChest || Door.IsBlocked ? Promise
        : IsGuarded ? ShowsCrown ? "ui/door_after_captain" : "ui/door_after_fight"
        : ShowsCrown ? "ui/door_captain" : Promise;

    /// <summary>What a curse has done to the door; null for nothing.</summary>
    public Sprite? Warning => Door.IsBlocked ? Icons.Lock : Door._corruption is { CanApplyCorruption: true } ? Icons.Curse : null;

    /// <summary>Whether something so many metres wide to each side would hide the plaque there, or the words below it, from the player.</summary>
    public bool IsCoveredFrom(Vector3 place, float half)
    {
        if (Camera.Main is not { } camera || Plaque is null)
            return false;
        var metre = Sight.Of(place + Vector3.UnitX, camera).X - Sight.Of(place, camera).X;
        var sign = Door.FarSign.IsEmpty ? Sight.Of(Object.Position, camera) : Door.FarSign.Center;
        var away = (Sight.Of(place, camera) - sign) / metre;
        return MathF.Abs(away.X) < half + HalfWords && away.Y < half + HalfPlaque && away.Y > -half - DownToWords;
    }

    protected override void WhenActive() => MapEventsModule.OnRoomCleared += LightUp;

    protected override void WhenInactive() => MapEventsModule.OnRoomCleared -= LightUp;

    /// <summary>Whoever stands in the doorway is seen through the plaque.</summary>
    protected override void EachFrame()
    {
        var waits = Door.IsAvailableForBlock || Plaque?.Sprite == DoorSigns.WayOutPlaque; // behind a boss's name it would only be in the way
        _light = waits && !_isCleared ? 0 : Math.Min(_light + Clock.Delta / LightingUp, 1);
        Glow?.Enabled = _light > 0;
        _hero ??= World.First<PlayerCharacter>()?.Object;
        if (_hero is null)
            return;
        var away = Vector3.Distance(_hero.Position, Door.Object.Position);
        var colour = Color.White.Fade(float.Lerp(Faint, 1, Math.Clamp((away - Covering) / (Clear - Covering), 0, 1)) * _light);
        Eye.Color = colour;
        Plaque?.Color = colour;
        Crown.Color = colour;
        Crown.Object.Active = ShowsCrown && Plaque is { Enabled: true };
    }

    private void LightUp() => _isCleared = true;
}
