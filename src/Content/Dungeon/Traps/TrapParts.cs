using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;

namespace Quendal.Content;

/// <summary>What all traps are made of.</summary>
internal static class TrapParts
{
    /// <summary>The name of every object that marks where a trap strikes. It is active from the warning to the end of the harm.</summary>
    public const string Warning = "Trap warning";

    /// <summary>Red is what is about to hurt the hero, whoever does it. Stripes tell that it is the place itself, and no creature.</summary>
    public static readonly Color Danger = "#ff3424f0";

    /// <summary>Seconds in which a new room is safe.</summary>
    public const float Grace = 2;

    /// <summary>The words for what a trap of that name strikes the hero with.</summary>
    private static readonly Dictionary<string, string> Means = new()
    {
        ["Spike trap"] = "ui/blow_spikes",
        ["Spring trap"] = "ui/blow_spikes",
        ["Spike row"] = "ui/blow_spikes",
        ["Thorns"] = "ui/blow_thorns",
        ["Loose roof"] = "ui/blow_falling_rock",
        ["Steam vent"] = "ui/blow_steam",
        ["Steam pipe"] = "ui/blow_steam",
        ["Sweeping pipe"] = "ui/blow_steam",
        ["Bridge"] = "ui/blow_bridge",
        ["Edge of the deep"] = "ui/blow_wind",
        ["Swinging blade"] = "ui/blow_saw",
        ["Hanging lamp"] = "ui/blow_falling_lamp",
        ["Dart turret"] = "ui/blow_dart",
        ["Rolling trunk"] = "ui/blow_trunk",
        ["Runaway cart"] = "ui/blow_cart",
        ["Turntable"] = "ui/blow_cart",
        ["Stairs"] = "ui/blow_stairs",
        ["Bell"] = "ui/blow_bell",
        ["Orrery"] = "ui/blow_star",
        ["Rolling crown"] = "ui/blow_crown",
        ["Leaping carp"] = "ui/blow_carp",
        ["Mill front"] = "ui/blow_mill",
        ["Nettles"] = "ui/blow_nettles",
        ["Coals"] = "ui/blow_coals",
        ["Lantern tree"] = "ui/blow_falling_lamp",
        ["Geode"] = "ui/blow_ray",
        ["Leviathan"] = "ui/blow_breath",
        ["Organ"] = "ui/blow_organ",
    };

    /// <param name="harmful">Shrinks away when the room is cleared.</param>
    public static SceneObject Trap(string name, Vector2 at, SceneObject harmful, params Component[] modules)
    {
        foreach (var blow in modules.OfType<BaseTrapCombatModule>())
            blow._means = Means.GetValueOrDefault(name, "");
        return new SceneObject
        {
            Name = name,
            Position = new Vector3(at.X, 0, at.Y),
            Components =
            {
                new Trap(),
                new ModulesController(),
                modules,
                new DeactivateTrapModule
                {
                    _activateModule = modules.OfType<ActivateTrapModule>().FirstOrDefault(),
                    _partsToDeactivation = [harmful],
                    _useAnimation = true,
                },
            },
            Children = { harmful },
        };
    }

    /// <param name="isLate">Half a period behind the others, so that the traps of a room take turns.</param>
    public static ActivateTrapModule Every(float period, bool isLate, Action? activated = null, float grace = Grace) => new()
    {
        ActivateOnStart = true,
        ActivateOnStartDelay = isLate ? grace + period / 2 : grace,
        Reactivable = true,
        ReactivableAutomatic = true,
        ReactivationCooldown = period,
        OnTrapActivated = activated,
    };

    /// <summary>
    /// Strikes the hero, and the creatures that are after him, once each time that they and the trigger meet. It is smaller than its mark, since his body is
    /// wider than his feet.
    /// </summary>
    public static SceneObject Edge(Collider trigger) =>
        new() { Name = "Edge", Components = { trigger, new TrapTriggerModule { _targetTags = [Tags.Player, Tags.Enemy], _sparesUnaware = true } } };

    public static SceneObject Edge(Collider trigger, params string[] prey) =>
        new() { Name = "Edge", Components = { trigger, new TrapTriggerModule { _targetTags = [.. prey] } } };

    /// <summary>The edge of a trap that rolls: it strikes only what lies ahead.</summary>
    public static SceneObject Front(BoxCollider trigger) => new()
    {
        Name = "Edge",
        Components = { trigger, new RollingTriggerModule { _front = trigger, _targetTags = [Tags.Player, Tags.Enemy], _sparesUnaware = true } },
    };

    /// <summary>One activation: it warns, strikes after <paramref name="warning"/> seconds, and rests after <paramref name="harm"/> seconds more.</summary>
    public static Timeline Strike(Action warn, float warning, Action strike, float harm, Action rest) => new()
    {
        Effects = { new CallEffect { Call = warn }, new CallEffect { At = warning, Call = strike }, new CallEffect { At = warning + harm, Call = rest } },
    };

    /// <summary>It is seen once the hero comes near.</summary>
    public static SceneObject Mark(params Component[] marks)
    {
        foreach (var mark in marks)
            if (mark is Polyline lane)
                (lane.IsStriped, lane.Color) = (true, Danger);
            else if (mark is GroundMark { Shape: EffectShape.Zone or EffectShape.Solid } spot)
                spot.IsStriped = true;
        return new SceneObject { Name = Warning, Active = false, Components = { new TrapMark(), marks } };
    }

    /// <summary>
    /// What runs over the hero costs him as much as a great blow of a creature: so its whole way is marked as theirs are, and seen from wherever he stands.
    /// </summary>
    public static SceneObject RedMark(Polyline way) => new() { Name = Warning, Active = false, Components = { new TrapMark { IsSeenFromAfar = true }, way } };

    /// <summary>Dust from above warns of what will fall.</summary>
    public static Particles Trickle(float seconds, Color dust, float height, float rate) => new()
    {
        PlaysAtOnce = false,
        Duration = seconds,
        Rate = rate,
        Radius = 0.75f,
        Shape = EffectShape.Puff,
        Color = dust.Fade(0.7f),
        EndColor = dust.Fade(0),
        Add = 0,
        Direction = -Vector3.UnitY,
        Spread = 0.05f,
        Speed = (1.5f * height, 2 * height),
        Life = (0.5f, 0.6f),
        Size = (0.08f, 0.2f),
        Drag = 0,
        Pull = default,
    };
}
