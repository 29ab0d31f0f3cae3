/*
 * Powers of two, so one number can combine several: Critical with Headshot is 32 + 64 = 96.
 */
namespace Quendal.Characters;

/// <summary>What a floating number is about.</summary>
[Flags]
public enum InjuryType
{
    None = 0, Damage = 1, Heal = 2, Critical = 32, Headshot = 64, Armor = 128, HolyShield = 256, Shield = 512, Charge = 1024, Interrupted = 2048,
    Caught = 4096, Dazed = 8192, Trapped = 16384, ChargedShot = 32768, AllSparks = 65536,
}
