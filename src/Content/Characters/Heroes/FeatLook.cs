using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Core;
using Quendal.Dungeon;

namespace Quendal.Content;

/// <summary>A shot that the player has charged fells somebody, or goes through several: all holds its breath for a moment, once for each shot.</summary>
internal sealed class FeatLook : BaseModule
{
    /// <summary>Seconds for which all stands still.</summary>
    private const float Stands = 0.07f;

    internal required SoundSource _voice;

    [Inject] internal HitEffectFactory? _effects;

    public override void Initialize()
    {
        base.Initialize();
        Listen(Controller.GetModule<PlayerChargeRangedWeaponCombatModule>(), Answer, (it, h) => it.OnFeat += h, (it, h) => it.OnFeat -= h);
    }

    private void Answer(Character struck)
    {
        // the end of a boss or leader is a longer one
        if (struck is EnemyCharacter { IsAlive: false } and ({ Boss: true } or { LeadsTheRoom: true }))
            return;
        Stillness.Begin(Stands);
        _effects?.CreateAsync(HitEffects.Feat, struck.Object.Position + Vector3.UnitY, Quaternion.Identity, null);
        _voice.PlayOnce(Sounds.Feat);
        if (CameraShake.IsCreated)
            CameraShake.Instance.Shake(1.2f, Turn.Unit(struck.Object.Position - Controller.Object.Position));
    }
}
