using Quendal.Characters;
using Quendal.Core;
using Quendal.Data;

namespace Quendal.Content;

/// <summary>The hero's weapon sounds like what he holds, and heavier when he is slow with it.</summary>
internal sealed class WeaponVoice : SoundController
{
    /// <summary>By <see cref="WeaponType"/>: no weapon, then sword, axe, staff, dagger, mace.</summary>
    public static readonly List<SoundData>
        Blades = Each(Sounds.Slash, Sounds.Slash, Sounds.SlashHeavy, Sounds.Slash, Sounds.Slash, Sounds.SlashHeavy),
        Bows = Each(Sounds.Bow, Sounds.Throw, Sounds.Throw, Sounds.Staff, Sounds.Throw, Sounds.Throw);

    /// <summary>Seconds of an attack from which on he is heard to put his weight behind it.</summary>
    private const float Slow = 0.75f;

    public WeaponCombatModule? Weapon { get; set; }

    public override void Play(int type)
    {
        base.Play((int)(Weapon?.WeaponType ?? WeaponType.None));
        if (Weapon?.ComputeAttackTime() > Slow)
            _audioSource.PlayOnce(Sounds.HeavyAttack);
    }

    private static List<SoundData> Each(params SoundClip[] clips) => [.. clips.Select(Bodies.Sound)];
}
