/*
 * Turns events of a creature's modules into sounds, effects, flashes and shakes. The constructor
 * ties each event to a handler, and Initialize fetches the paint, shield and reaction modules that
 * the handlers use. Most handlers play a sound through the shared voice and show an effect through
 * CreaturePaint; the heavier ones also shake the camera, hold the creature or still the whole
 * scene. Paint, reaction and shield model may be missing, and then only that part of the answer is
 * left out.
 */
using System.Collections;
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Core;

namespace Quendal.Content;

/// <summary>What is seen and heard of a creature when a blow does more than to hurt it, or nothing at all.</summary>
internal sealed class BlowAnswers : BaseModule
{
    /// <summary>The effect of what falls into water, and how near that has to glitter.</summary>
    private const int Splash = 10;
    private const float Beside = 1.8f;

    [Inject] internal VFXFactory? _vfxFactory;

    internal required SoundSource _voice;

    private CreaturePaint? _paint;
    private ShieldModule? _shield;
    private ReactionModule? _reaction;

    /// <summary>
    /// Looked up at each use and not kept, so it gives the shield that the graphics module holds at
    /// that moment, or null.
    /// </summary>
    private Model? ShieldModel => Controller.GetModule<EnemyGraphicsModule>()?.Shiled?.Get<Model>();

    /// <summary>
    /// The typed parameter of each first lambda tells which module the event belongs to; the second
    /// lambda has to detach from the same event. Some handlers serve several modules: Stumble
    /// answers both a daze and the opening of a finale, and ShowUnhurt four different events, so a
    /// change to either is noticed in all of them.
    /// </summary>
    public BlowAnswers()
    {
        Hear(HandleShieldHit, (ShieldModule it, Action<Hit, float> h) => it.OnHit += h, (it, h) => it.OnHit -= h);
        Hear(ShowBlock, (ShieldModule it, Action<IBlockable> h) => it.OnResisted += h, (it, h) => it.OnResisted -= h);
        Hear(LowerShield, (ShieldModule it, Action<bool> h) => it.OnLowered += h, (it, h) => it.OnLowered -= h);
        Hear(ShowCharge, (HitableModule it, Action<Hit> h) => it.OnHit += h, (it, h) => it.OnHit -= h);
        Hear(BurstStars, (BossStarsModule it, Action<float> h) => it.OnBurst += h, (it, h) => it.OnBurst -= h);
        Hear(Stumble, (DazeModule it, Action h) => it.OnStumbled += h, (it, h) => it.OnStumbled -= h);
        Hear(Reel, (DazeModule it, Action h) => it.OnInterrupted += h, (it, h) => it.OnInterrupted -= h);
        Hear(FallIn, (PlungeModule it, Action<Vector3> h) => it.OnFallen += h, (it, h) => it.OnFallen -= h);
        Hear(Stumble, (FinaleModule it, Action h) => it.OnOpened += h, (it, h) => it.OnOpened -= h);
        Hear(ShowCaught, (GuardModule it, Action h) => it.OnCaught += h, (it, h) => it.OnCaught -= h);
        Hear(ShowUnhurt, (CrownModule it, Action h) => it.OnUnhurt += h, (it, h) => it.OnUnhurt -= h);
        Hear(ShowUnhurt, (BraceModule it, Action h) => it.OnStopped += h, (it, h) => it.OnStopped -= h);
        Hear(ShowUnhurt, (TurningPointModule it, Action h) => it.OnUnhurt += h, (it, h) => it.OnUnhurt -= h);
        Hear(ShowRebuff, (RebuffModule it, Action h) => it.OnRebuffed += h, (it, h) => it.OnRebuffed -= h);
        Hear(ShowUnhurt, (HoldModule it, Action h) => it.OnUnhurt += h, (it, h) => it.OnUnhurt -= h);
    }

    public override void Initialize()
    {
        base.Initialize();
        (_paint, _shield, _reaction) = (Controller.GetModule<CreaturePaint>(), Controller.GetModule<ShieldModule>(), Controller.GetModule<ReactionModule>());
    }

    /// <summary>The greatest blow of a fight: all holds its breath, and he is seen to break open.</summary>
    private void BurstStars(float taken)
    {
        const float pause = 0.2f, stillness = 0.1f;
        Stillness.Begin(stillness);
        _paint?.Show(HitEffects.StarsBurst, _paint.Chest, _paint.Colour);
        _voice.PlayOnce(Sounds.StarsBurst);
        _reaction?.Hold(pause);
        // The shakes are graded: 0.8 for a charged shot, a caught creature or a rebuff, 1.2 for a
        // living one that falls, and 1.8 here.
        CreaturePaint.Shake(1.8f);
    }

    /// <summary>Nothing moves a boss, but he is seen to feel each shot that the player has charged.</summary>
    private void ShowCharge(Hit hit)
    {
        // Both must hold: the hit comes from the charged bow, and the creature is a boss still
        // alive. Other hits pass without an answer from here.
        if (hit.hitter is not PlayerChargeRangedWeaponCombatModule || Controller.Object.Get<EnemyCharacter>() is not { Boss: true, IsAlive: true })
            return;
        _paint?.ShowInFront(HitEffects.Shatter, _paint.Colour);
        _paint?.Recoil();
        _voice.PlayOnce(Sounds.CrateBreak);
        CreaturePaint.Shake(0.8f);
    }

    private void Stumble()
    {
        _paint?.Show(HitEffects.Spark, _paint.Chest);
        _voice.PlayOnce(Sounds.Stumble);
    }

    /// <summary>The blow that it was about to strike bursts like glass.</summary>
    private void Reel()
    {
        _paint?.Show(HitEffects.BlowBreaks, _paint.Chest);
        _voice.PlayOnce(Sounds.Interrupted);
    }

    /// <summary>Beside some floors lies no water. Whoever is still alive was thrown there, which is a feat.</summary>
    private void FallIn(Vector3 place)
    {
        // The dead who fall get no feat, but the splash below does not depend on this.
        if (Controller.GetModule<AttributesModule>() is { IsAlive: true })
        {
            Stillness.Begin(0.07f);
            CreaturePaint.Shake(1.2f);
            _voice.PlayOnce(Sounds.Feat);
        }

        // Places are offsets from the water's object, so its position is added first. A glint 1.5
        // m from the fall brings a splash, one 2 m away does not. The distance counts height too,
        // and uses the place as it was reported; only the splash itself is put at floor level.
        if (World.All<Glints>().Exists(water => water.Places.Any(at => Vector3.Distance(water.Object.Position + at, place) < Beside)))
            _vfxFactory?.CreateAsync(Splash, place with { Y = 0 }, Quaternion.Identity, static splash =>
            {
                splash.Show();
                splash.Play();
            });
    }

    /// <summary>The hero's blade has found him without a guard.</summary>
    private void ShowCaught()
    {
        const float pause = 0.12f;
        _paint?.Show(HitEffects.Caught, _paint.Chest);
        _voice.PlayOnce(Sounds.Caught);
        _reaction?.Hold(pause);
        CreaturePaint.Shake(0.8f);
    }

    private void HandleShieldHit(Hit hit, float taken)
    {
        // The event comes from the ShieldModule, hence the field is taken as present. HP is read
        // as it stands now, so the blow that breaks the shield is recognised only if its damage
        // has been subtracted before the event.
        var (shield, isBroken) = (ShieldModel, _shield!.HP <= 0);
        _voice.PlayOnce(isBroken ? Sounds.CrateBreak : Sounds.HitShield);
        shield?.Flash("#ffe9c850");
        // The shards take the main colour of the shield, not of the creature. Without a shield
        // model there is just the sound.
        if (isBroken && shield is not null)
            _paint?.Show(HitEffects.Shatter, _paint.Chest, shield.Figure?.MainColour);
    }

    /// <summary>Nothing breaks that shield, and it says so.</summary>
    private void ShowBlock(IBlockable shot)
    {
        _voice.PlayOnce(Sounds.HitArmor);
        ShieldModel?.Flash("#ffffffa0");
        _paint?.ShowInFront(HitEffects.Spark);
    }

    private void LowerShield(bool isDown)
    {
        // Both directions are animated, but only lowering is heard.
        if (ShieldModel is { } shield)
            Run(Tilt(shield.Object, isDown));
        if (isDown)
            _voice.PlayOnce(Sounds.HitShield);
    }

    private static IEnumerator Tilt(SceneObject shield, bool isDown)
    {
        const float Seconds = 0.25f, Lowest = -0.35f, Slope = -55;
        for (var share = 0f; share < 1; share += Clock.Delta / Seconds)
        {
            yield return null;
            var down = Curve.Out.At(Math.Min(share, 1));
            // Raising plays the same curve backwards. Fully down, the shield is 0.35 lower and
            // pitched by -55 degrees; at half it is 0.175 and -27.5. The pose is set outright and
            // not added to the present one, so the shield must rest at zero position and rotation
            // below its parent.
            down = isDown ? down : 1 - down;
            (shield.LocalPosition, shield.LocalRotation) = (Vector3.UnitY * (Lowest * down), Turn.ByPitch(Slope * down));
        }
    }

    private void ShowRebuff()
    {
        ShowUnhurt();
        // Reaches each active model below the creature, so what it holds flashes along with the
        // body.
        foreach (var model in Controller.Object.GetBelow<Model>())
            model.Flash("#ffffffa0");
        CreaturePaint.Shake(0.8f);
    }

    /// <summary>
    /// Also the first half of ShowRebuff, which adds the flash and the shake to it.
    /// </summary>
    private void ShowUnhurt()
    {
        _voice.PlayOnce(Sounds.HitArmor);
        _paint?.Show(HitEffects.Spark, _paint.Chest);
    }
}
