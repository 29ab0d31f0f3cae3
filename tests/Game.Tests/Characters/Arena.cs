/*
 * Provides the scene in which the character tests run, and the helpers that put fighters into it.
 * Arena starts the test host, marks the workflow as done unless told otherwise, and announces a
 * prepared room. Creature and Hero go through Enter, which builds the scene object with its
 * standard modules and then initialises the character. The extension methods read modules, grant
 * bonuses, place fighters and strike them. An Arena has to exist before fighters enter, and
 * disposing of it ends the host.
 */
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Core;
using Quendal.Dungeon;

namespace Game.Tests.Characters;

/// <summary>A scene that has started, with a room ready to fight in.</summary>
internal sealed class Arena : IDisposable
{
    private readonly TestHost _host = new();

    /// <summary>
    /// With started false the workflow is left unfinished, and the test itself has to invoke
    /// OnLoaded. The room is announced as prepared in both cases, before any fighter can enter.
    /// </summary>
    public Arena(bool started = true)
    {
        if (started)
            Workflow.Instance.State = WorkflowState.Done;
        Map.InvokeRoomPrepared();
    }

    public MapEventsModule Map { get; } = new();

    /// <summary>Steps frames of 0.02 s.</summary>
    public void Wait(float seconds) => _host.Step((int)MathF.Round(seconds / 0.02f));

    public void ExpectError(string words) => _host.ExpectError(words);

    public void Dispose() => _host.Dispose();

    /// <summary>
    /// The ground is rebuilt after the surface is in the world, as it could not take account of it
    /// earlier.
    /// </summary>
    public static void Floor(float size)
    {
        World.Add(new SceneObject { Components = { new Surface { Size = new Vector2(size, size) } } });
        Ground.Rebuild();
    }

    public static EnemyCharacter Creature(float health, params BaseModule[] modules) => Enter(new EnemyCharacter(), health, modules);

    public static PlayerCharacter Hero(float health, params BaseModule[] modules) => Enter(new PlayerCharacter(), health, modules);

    /// <summary>A fighter with health, armour and bonuses of its own, and the modules given.</summary>
    public static T Enter<T>(T character, float health, params BaseModule[] modules) where T : Character
    {
        // Armour is added only if the caller gave none. The other three standard modules are added
        // regardless, so passing one of them would make a second.
        BaseModule[] all =
        [
            new BonusesModule(), new AttributesModule { Hits = new Trait(health, health) }, new HitableModule(),
            .. modules.Any(module => module is ArmorModule) ? modules : [new ArmorModule(), .. modules],
        ];
        // Enemy and charge modules each get a child object with a trigger sphere of their own, and
        // the rest sit on the fighter itself. The sphere of a charge module starts disabled.
        World.Add(new SceneObject
        {
            Tag = character is PlayerCharacter ? "Player" : "Enemy",
            Components =
            {
                new ModulesController(), character, new CharacterCapsule { Radius = 0.4f, Height = 1.8f },
                new GroundAgent { GivesWay = character is not PlayerCharacter },
                all.Where(module => module is not (BaseEnemyModule or ChargeModule)),
            },
            Children =
            {
                all.Where(module => module is BaseEnemyModule or ChargeModule).Select(module => new SceneObject
                {
                    Components = { new SphereCollider { IsTrigger = true, Radius = 10, Enabled = module is BaseEnemyModule }, module },
                }),
            },
        });
        // Comes after the object is complete, so that the modules on the children are there too.
        character.Initialize();
        return character;
    }
}

internal static class FighterExtensions
{
    /// <summary>
    /// A missing module comes back as null despite the return type, and fails where the caller uses
    /// it.
    /// </summary>
    public static T Module<T>(this Character character) where T : BaseModule => character.Controller.GetModule<T>()!;

    public static float Health(this Character character) => character.Module<AttributesModule>().Hits.Value;

    public static void Grant(this Character character, BonusType bonus, float value, bool run = false) =>
        character.Module<BonusesModule>().AddMod($"{bonus}", bonus, value, adventureOnly: run);

    public static Hit Blow(float damage, DamageType type = DamageType.Physical) => new(null, Vector3.Zero, Vector3.UnitY, damage, type);

    /// <summary>Puts it there, as a teleport does.</summary>
    public static T At<T>(this T character, float x, float z) where T : Character
    {
        // The agent is off during the jump and takes up its work again from the new place.
        var agent = character.Object.Get<GroundAgent>()!;
        agent.Enabled = false;
        character.Object.Position = new Vector3(x, 0, z);
        agent.Enabled = true;
        return character;
    }

    /// <summary>Strikes the character and returns the health that the blow took.</summary>
    public static float Strike(this Character character, float damage, DamageType type = DamageType.Physical)
    {
        character.GetHit(Blow(damage, type), out var injury);
        return injury;
    }
}
