namespace Quendal.Abilities;

/// <summary>
/// One blow on one target. The target changes it on its way through reductions and shields, so make a new one for each target and never copy it in between:
/// later listeners read the damage that is left.
/// </summary>
internal sealed class Hit(
    IHitter? hitter,
    Vector3 point,
    Vector3 normal,
    float damage,
    DamageType damageType = DamageType.Physical,
    bool isCritical = false,
    float dotDamage = 0,
    float dotCount = 0,
    bool canBeDodged = true,
    float corruption = 0,
    IDamageSource? damageSource = null,
    bool canBeReflected = false,
    bool isHeadshot = false,
    float dotInterval = 1,
    float slowdownRatio = 0,
    float slowdownDuration = 0,
    ISlowdowner? slowdowner = null,
    LightningModule? lightning = null,
    float armorIgnore = 0,
    float holyShieldIgnore = 0,
    IProjectilePuller? puller = null,
    bool isInstantKill = false)
{
    /// <summary>Null for reflected damage and explosions.</summary>
    public IHitter? hitter = hitter;

    public Vector3 point = point;
    public Vector3 normal = normal;
    public DamageType damageType = damageType;

    /// <summary>The damage that is still to be taken.</summary>
    public float damage = damage;

    /// <summary>The part of it that the target's bonuses have let through.</summary>
    public float Through { get; private set; } = 1;

    /// <summary>What armour, shields and the toughness of an elite have taken of it.</summary>
    public float Warded { get; set; }

    public bool isCritical = isCritical;

    /// <summary>The damage of each tick of the damage over time that the blow starts.</summary>
    public float dotDamage = dotDamage;

    /// <summary>Seconds that the ticks go on for; 0 for none.</summary>
    public float dotCount = dotCount;

    public float dotInterval = dotInterval;
    public float corruption = corruption;
    public bool canBeDodged = canBeDodged;

    /// <summary>The weapon, shot, orb or area effect that carried the blow.</summary>
    public IDamageSource? damageSource = damageSource;

    public bool canBeReflected = canBeReflected;

    /// <summary>Passes every reduction and shield and takes all health.</summary>
    public bool isHeadshot = isHeadshot;

    public float slowdownRatio = slowdownRatio;
    public float slowdownDuration = slowdownDuration;

    /// <summary>Null slows nothing.</summary>
    public ISlowdowner? slowdowner = slowdowner;

    /// <summary>Lets the blow jump on to others.</summary>
    public LightningModule? Lightning = lightning;

    /// <summary>The share that passes armour; from 1 on armour is not touched.</summary>
    public float ArmorIgnore = armorIgnore;

    public float HolyShieldIgnore = holyShieldIgnore;

    /// <summary>Drags the target along, if the shot that hit it carries a hook.</summary>
    public IProjectilePuller? Puller = puller;

    /// <summary>How many times as hard it is for luck, or for the moment.</summary>
    public float Greatness { get; set; } = 1;

    /// <summary>It has found its target without a guard, or rooted to the spot.</summary>
    public bool IsTimely { get; set; }

    /// <summary>The player has pressed the button of an ability for it.</summary>
    public bool IsAsked { get; set; }

    /// <summary>It wakes a sleeper: nobody is tough in his sleep.</summary>
    public bool IsUnawares { get; set; }

    /// <summary>The target's own blow has come back to him.</summary>
    public bool IsAnswer { get; set; }

    /// <summary>It has glanced off: a word says so, and no number tells of the little that it takes.</summary>
    public bool HasGlancedOff { get; set; }

    /// <summary>What the target has kept of it, since nothing carries him past the beginning of a part of his fight.</summary>
    public float Held { get; set; }

    /// <summary>He stands in it: the floor burns.</summary>
    public bool IsOfFloor { get; set; }

    /// <summary>Takes all health, after the reductions.</summary>
    public bool isInstantKill = isInstantKill;

    /// <summary>A bonus of the target takes that share of it.</summary>
    public void Lessen(float share)
    {
        var left = Math.Max(0, 1 - share);
        (damage, Through) = (left * damage, left * Through);
    }

    /// <summary>Of several reasons for a great blow the best one counts: so everybody learns how hard he strikes.</summary>
    public void MakeGreat(float times)
    {
        damage *= Math.Max(times / Greatness, 1);
        (Greatness, isCritical) = (Math.Max(times, Greatness), true);
    }
}
