using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Core;
using Quendal.Dungeon;

namespace Quendal.Content;

/// <summary>
/// A shot that the player has charged fells somebody, or goes through several, an ability answers somebody's blow, or he has led somebody into a trap who
/// falls to it: all holds its breath for a moment, once for all who fall together.
/// </summary>
internal sealed class FeatLook : BaseModule
{
    /// <summary>Seconds for which all stands still.</summary>
    private const float Stands = 0.07f;

    internal required SoundSource _voice;

    [Inject] internal HitEffectFactory? _effects;

    private float _last;

    public override void Initialize()
    {
        base.Initialize();
        Listen(Controller.GetModule<PlayerChargeRangedWeaponCombatModule>(), Answer, (it, h) => it.OnFeat += h, (it, h) => it.OnFeat -= h);
        Listen(Controller.GetModule<RetortModule>(), Answer, (it, h) => it.OnFeat += h, (it, h) => it.OnFeat -= h);
        Listen(Answer, h => BaseTrapCombatModule.OnFelled += h, h => BaseTrapCombatModule.OnFelled -= h);
    }

    private void Answer(Character struck)
    {
        // the end of a boss or leader is a longer one
        if (struck is EnemyCharacter { IsAlive: false, IsMaster: true } || Clock.Time < _last + Stands)
            return;
        _last = Clock.Time;
        Stillness.Begin(Stands);
        _effects?.CreateAsync(HitEffects.Feat, struck.Object.Position + Vector3.UnitY, Quaternion.Identity, null);
        _voice.PlayOnce(Sounds.Feat);
        if (CameraShake.IsCreated)
            CameraShake.Instance.Shake(1.2f, Turn.Unit(struck.Object.Position - Controller.Object.Position));
    }
}
