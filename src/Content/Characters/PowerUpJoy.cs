using System.Collections;
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Core;
using Quendal.Data;

namespace Quendal.Content;

/// <summary>
/// The moment of each new power-up is the hero's: he holds it up in a pillar of light, with a fountain of stars if it is a rare one, and then it goes into him.
/// </summary>
internal sealed class PowerUpJoy : BaseModule
{
    /// <summary>Seconds for which he holds it up, and how much longer with each degree of rarity.</summary>
    private const float Length = 1, Longer = 0.35f;

    private const float Absorbing = 0.22f, Height = 4.9f, Chest = 1, Size = 1.9f;

    /// <summary>By rarity.</summary>
    private static readonly string[] Colours = ["#2fe0cc", "#7be04e", "#4fb4ff"];

    [Inject] internal GameDesignDatabase _data = null!;
    [Inject] internal HitEffectFactory? _effects;

    private readonly WorldSprite _picture = new() { Height = Size };
    private SceneObject _prize = null!;
    private AttributesModule? _life;
    private Routine? _joy;
    private bool _hasBegun;

    public override void Initialize()
    {
        base.Initialize();
        _life = Controller.GetModule<AttributesModule>();
        var rays = new Halo { Shape = EffectShape.Rays, Color = "#ffd27a", Size = 2.6f, Pulse = 0.08f };
        _prize = new SceneObject { Name = "New power-up", Active = false, Components = { rays, _picture } };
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
        var length = Length + Longer * (int)powerUp.Rarity;
        _picture.Sprite = IconPaint.Plaque(SheetIcons.PowerUp(powerUp.IconAssetID), Colours[(int)powerUp.Rarity]);
        _prize.Active = true;
        body?.Set("Cheers", true);
        Foreground.Play(isRare ? Sounds.RewardEpic : Sounds.RewardUncommon);
        Show(HitEffects.PowerUp, 0);
        if (isRare)
            Show(HitEffects.RarePowerUp, Chest);
        try
        {
            for (var time = 0f; time < length; time += Clock.Delta)
            {
                var (coming, going) = (Curve.Back.At(Math.Min(time / Absorbing, 1)), Math.Clamp((time - length) / Absorbing + 1, 0, 1));
                _prize.LocalPosition = Vector3.UnitY * float.Lerp(Height, Chest, going * going);
                _prize.LocalScale = new Vector3(coming * (1 - 0.8f * going) * (isRare ? 1.4f : 1));
                yield return null;
            }

            Show(HitEffects.ChargeFull, Chest);
        }
        finally
        {
            body?.Set("Cheers", false);
            _prize.Active = false;
        }
    }

    private void Show(int effect, float height) =>
        _effects?.CreateAsync(effect, Controller.Object.Position + Vector3.UnitY * height, Quaternion.Identity, null);
}
