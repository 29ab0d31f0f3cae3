using Quendal.Abilities;

namespace Quendal.Characters;

/// <summary>Whom blows or shots can't hurt now. The hero chooses nobody of them by himself while another one is in reach.</summary>
internal static class Immunity
{
    /// <summary>Metres at which he strikes by hand, past any shield.</summary>
    private const float Arm = 2.2f;

    /// <summary>Others guard him, or he is a boss who becomes another.</summary>
    public static bool ToAll(Character one) => IsGuarded(one) || TurningPointModule.Wastes(one);

    /// <param name="way">From the hero.</param>
    public static bool ToPlainShots(Character one, Vector3 way) => IsGuarded(one) || way.Length() > Arm
        && (TurningPointModule.Wastes(one) || StopsPlainShots(one, way));

    /// <summary>A blade goes past any shield, and breaks the lights that have no other way.</summary>
    public static bool ToBlade(Character one) =>
        IsGuarded(one) || one.Controller.GetModule<TurningPointModule>() is { IsWrapped: true, IsBrokenByShots: false };

    /// <summary>
    /// Such a shot breaks many a shield, and most of the lights in which bosses become another. Of those who raise one against it only a captain is worth it.
    /// </summary>
    public static bool ToChargedShots(Character one, Vector3 way) => IsGuarded(one)
        || one.Controller.GetModule<BraceModule>() is { AwaitsShot: true }
        || one.Controller.GetModule<ShieldModule>() is { IsUnbreakable: true } shield && shield.Stops(way)
        || one.Controller.GetModule<TurningPointModule>() is { IsWrapped: true, IsBrokenByShots: false, IsSeen: false };

    /// <summary>His shield keeps them also from whoever stands behind him.</summary>
    public static bool StopsPlainShots(Character one, Vector3 way) =>
        one.Controller.GetModule<ShieldModule>() is { IsHeavy: true } shield && shield.Stops(way);

    /// <inheritdoc cref="StopsPlainShots"/>
    public static bool StopsChargedShots(Character one, Vector3 way) => one.Controller.GetModule<ShieldModule>()?.Stops(way) == true;

    /// <summary>Sends them back, or raises his shield against each.</summary>
    public static bool PunishesChargedShots(Character one) =>
        one.Controller.GetModule<ShotsTurnedBack>() is not null || one.Controller.GetModule<BraceModule>() is { IsWise: true };

    private static bool IsGuarded(Character one) => one.Controller.GetModule<CrownModule>() is { IsGuarded: true };
}
