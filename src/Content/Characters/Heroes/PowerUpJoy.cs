using System.Collections;
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;

namespace Quendal.Content;

/// <summary>
/// The moment of each new power-up is the hero's: he holds it up in a pillar of light, with a fountain of stars if it is a rare one, and then it goes into him.
/// In a fight that is a small sign over his head: nobody must lose sight of his foes for it. Where it would cover the sign of a door he holds it beside him.
/// </summary>
internal sealed class PowerUpJoy : BaseModule
{
    /// <summary>Seconds for which he holds it up, and how much longer with each degree of rarity.</summary>
    private const float Length = 1, Longer = 0.35f;

    /// <summary>All three in a fight: seconds, metres, and its share of the usual size and light.</summary>
    private const float LengthInFight = 0.7f, HeightInFight = 4, InFight = 0.4f;

    private const float Absorbing = 0.22f, Height = 4.9f, Chest = 1, Size = 1.9f;

    /// <summary>Metres above his feet and to his side at which it covers no door's sign, and how fast it gets there, a second.</summary>
    private const float Shoulder = 1.9f, Beside = 2.1f, Haste = 14;

    /// <summary>By rarity.</summary>
    private static readonly string[] Colours = ["#2fe0cc", "#7be04e", "#4fb4ff"];

    [Inject] internal GameDesignDatabase _data = null!;
    [Inject] internal MapEnemiesModule? _enemies;

    private readonly WorldSprite _picture = new() { Height = Size };
    private readonly Halo _rays = new() { Shape = EffectShape.Rays, Color = "#ffd27a", Size = 2.6f, Pulse = 0.08f };
    private SceneObject _prize = null!;
    private AttributesModule? _life;
    private Restraint? _restraint;
    private Routine? _joy;
    private bool _hasBegun;

    public override void Initialize()
    {
        base.Initialize();
        (_life, _restraint) = (Controller.GetModule<AttributesModule>(), Controller.GetModule<Restraint>());
        _prize = new SceneObject { Name = "New power-up", Active = false, Components = { _rays, _picture } };
        Controller.Object.Children.Add(_prize);
        Listen(Controller.GetModule<PowerUpModule>(), Begin, (it, h) => it.OnPowerupAdded += h, (it, h) => it.OnPowerupAdded -= h);
        Listen(_life, () => _joy?.Stop(), (it, h) => it.OnDeath += h, (it, h) => it.OnDeath -= h);
    }

    public override void RoundStarted()
    {
        base.RoundStarted();
        _hasBegun = true;
    }

    /// <summary>What he brings along into the run is no news.</summary>
    private void Begin(PowerUpID added)
    {
        if (!_hasBegun || _life is { IsAlive: false })
            return;
        _joy?.Stop();
        _joy = Run(Rejoice(_data.AltarPowerUps[added.ID]));
    }

    private IEnumerator Rejoice(AttributeAltarPowerUpData powerUp)
    {
        var (isRare, body) = (powerUp.Rarity == PowerUpRarity.Rare, Controller.GetModule<CharacterAnimator>()?.Animator);
        var isFighting = _enemies is { RemainingEnemyCount: > 0 };
        var (length, height, size) = isFighting
            ? (LengthInFight, HeightInFight, InFight)
            : (Length + Longer * (int)powerUp.Rarity, Height, isRare ? 1.4f : 1);
        var (signs, place) = (World.All<DoorSign>(), (Vector3?)null);
        _rays.Enabled = !isFighting;
        _picture.Sprite = IconPaint.Plaque(SheetIcons.PowerUp(powerUp.IconAssetID), Colours[(int)powerUp.Rarity]);
        _prize.Active = true;
        body?.Set("Cheers", true);
        Foreground.Play(isRare ? Sounds.RewardEpic : Sounds.RewardUncommon);
        Show(HitEffects.PowerUp, 0);
        if (isRare && !isFighting)
            Show(HitEffects.RarePowerUp, Chest);
        try
        {
            for (var time = 0f; time < length; time += Clock.Delta)
            {
                var (coming, going) = (Curve.Back.At(Math.Min(time / Absorbing, 1)), Math.Clamp((time - length) / Absorbing + 1, 0, 1));
                var free = FindPlace(height, size, signs);
                place = Vector3.Lerp(place ?? free, free, Math.Min(Haste * Clock.Delta, 1));
                _prize.Position = Controller.Object.Position + Vector3.Lerp(place.Value, Chest * Vector3.UnitY, going * going);
                _prize.LocalScale = new Vector3(coming * (1 - 0.8f * going) * size);
                yield return null;
            }

            Show(HitEffects.ChargeFull, Chest);
        }
        finally
        {
            body?.Set("Cheers", false);
            _prize.Active = false;
        }

        void Show(int effect, float at) => _restraint?.Show(effect, at, isFighting ? InFight : 1);
    }

    /// <summary>From his feet.</summary>
    private Vector3 FindPlace(float height, float size, List<DoorSign> signs)
    {
        var feet = Controller.Object.Position;
        foreach (var place in (ReadOnlySpan<Vector3>)[new(0, height, 0), new(Beside, Shoulder, 0), new(-Beside, Shoulder, 0)])
            if (!signs.Exists(sign => sign.IsCoveredFrom(feet + place, size * Size / 2)))
                return place;
        return new Vector3(0, Chest, 0);
    }
}
