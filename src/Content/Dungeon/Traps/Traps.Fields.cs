using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;
using Quendal.UI;
using static Quendal.Content.TrapParts;

namespace Quendal.Content;

/// <summary>Ground that does something to whoever walks on it, at any time.</summary>
internal static partial class Traps
{
    private static SceneObject Tar(Vector2 at)
    {
        var grip = new TrapBonusesRegion
        {
            _validDetectedTags = [Tags.Player],
            _detectStayState = true,
            _detectStayStateInterval = 0.25f,
            EffectOnStay = new("Tar", [new(BonusType.MovementSpeed, -0.4f)]),
        };
        var bubbles = new Particles
        {
            Loop = true,
            Rate = 3,
            Radius = 0.7f,
            Shape = EffectShape.Ring,
            Flat = true,
            Color = "#8c78b0a0",
            EndColor = "#8c78b000",
            Add = 0,
            Speed = (0, 0),
            Life = (0.8f, 1.2f),
            Size = (0.06f, 0.1f),
            EndSize = 3,
            Pull = default,
            Local = true,
        };
        return Field("Tar", at, 1.3f, PropModels.Tar, [bubbles], [grip]);
    }

    /// <summary>They sting once, however long he stays among them: a short cut with a small price.</summary>
    private static SceneObject Nettles(Vector2 at, TrapCombatModule sting)
    {
        var rustle = RoomSounds.Only(Sounds.StepGrass);
        Component[] touch =
        [
            new TrapDamageRegion { _traps = [sting], _validDetectedTags = [Tags.Player], ApplyDamageOnEnter = true },
            new PlayerCharacterRegion { _validDetectedTags = [Tags.Player], OnPlayerEnter = Rustle, OnPlayerExit = Rustle },
        ];
        return Field("Nettles", at, 1.1f, PropModels.Nettles, [], touch, sting, rustle, rustle._audioSource);

        void Rustle() => rustle.Play(0);
    }

    /// <summary>
    /// They burn whoever steps on them, and then a little every second. The hero strikes faster for a while after it, which is worth the first burn.
    /// </summary>
    private static SceneObject Coals(Vector2 at, TrapCombatModule burn)
    {
        (burn.DamageType, burn._smoulders) = (DamageType.Fire, true);
        var sound = RoomSounds.Only(Sounds.Fire, 0.7f);
        var sparks = new Particles
        {
            Loop = true,
            Rate = 9,
            Radius = 0.9f,
            Color = "#ffb04a",
            EndColor = "#ff3a1e00",
            Direction = Vector3.UnitY,
            Speed = (0.5f, 1.2f),
            Life = (0.6f, 1.1f),
            Size = (0.05f, 0.1f),
            Pull = default,
        };
        var glow = new GroundMark { Shape = EffectShape.Glow, Color = "#ff6a1e90", Radius = 1.7f, Add = 1 };
        Component[] heat =
        [
            new TrapDamageRegion { _traps = [burn], _validDetectedTags = [Tags.Player], _detectStayState = true, _detectStayStateInterval = 1 },
            new TrapDamageRegion { _traps = [burn], _validDetectedTags = [Tags.Enemy], ApplyDamageOnEnter = true },
            new TrapBonusesRegion
            {
                _validDetectedTags = [Tags.Player],
                ApplyEnterEffect = true,
                EffectOnEnter = new("Coals", [new(BonusType.AttackSpeed, 0.4f)], Duration: 5),
            },
            new PlayerCharacterRegion { _validDetectedTags = [Tags.Player], OnPlayerEnter = Kindle },
        ];
        return Field("Coals", at, 1.2f, PropModels.Coals, [sparks, glow], heat, burn, sound, sound._audioSource);

        void Kindle()
        {
            sound.Play(0);
            var scene = Workflow.Instance.DIContainer;
            if (scene.Get<PlayerCharacter>().OrNull() is not { } hero)
                return;
            scene.Get<HitEffectFactory>()?.CreateAsync(HitEffects.Flare, hero.Object.Position, Quaternion.Identity, null);
            RunScreens.Get<InjuriesController>()?.ShowWord(hero.Controller.GetModule<InjuryModule>()!.Anchor, "combat/faster_strikes");
        }
    }

    private static SceneObject Field(
        string name, Vector2 at, float radius, Figure look, Component[] effects, Component[] regions, params Component[] modules)
    {
        var bed = new SceneObject { LocalScale = new Vector3(radius, 1, radius), Components = { new Model(look) { CastsShadow = false } } };
        // a trigger that has shrunk to a point would still be stepped on: this one shrinks towards a point deep below the floor
        var trigger = new SceneObject
        {
            Name = "Trigger",
            Position = Vector3.UnitY * -3,
            Components = { new SphereCollider { IsTrigger = true, Radius = radius - 0.3f, Centre = Vector3.UnitY * 3.5f }, regions },
        };

        // it is the hero's choice to run through, so no way that he is shown leads there
        var place = new Hazard { Radius = radius };
        var field = Trap(name, at, new SceneObject { Name = "Bed", Components = { effects }, Children = { bed } }, [.. modules, place]);
        field.Children.Add(trigger);
        field.Get<DeactivateTrapModule>()!._partsToDeactivation.Add(trigger);
        return field;
    }
}
