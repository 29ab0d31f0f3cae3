using System.Collections;
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Core;

namespace Quendal.Content;

/// <summary>What is seen and heard of a creature when a blow does more than to hurt it, or nothing at all.</summary>
internal sealed class BlowAnswers : BaseModule
{
    internal required SoundSource _voice;

    private CreaturePaint? _paint;
    private ShieldModule? _shield;
    private ReactionModule? _reaction;

    private Model? ShieldModel => Controller.GetModule<EnemyGraphicsModule>()?.Shiled?.Get<Model>();

    public override void Initialize()
    {
        base.Initialize();
        (_paint, _shield, _reaction) = (Controller.GetModule<CreaturePaint>(), Controller.GetModule<ShieldModule>(), Controller.GetModule<ReactionModule>());
        Listen(_shield, HandleShieldHit, (it, h) => it.OnHit += h, (it, h) => it.OnHit -= h);
        Listen(_shield, ShowBlock, (it, h) => it.OnResisted += h, (it, h) => it.OnResisted -= h);
        Listen(_shield, LowerShield, (it, h) => it.OnLowered += h, (it, h) => it.OnLowered -= h);
        var daze = Controller.GetModule<DazeModule>();
        Listen(daze, BurstStars, (it, h) => it.OnStarsBurst += h, (it, h) => it.OnStarsBurst -= h);
        Listen(daze, Stumble, (it, h) => it.OnStumbled += h, (it, h) => it.OnStumbled -= h);
        Listen(daze, Reel, (it, h) => it.OnInterrupted += h, (it, h) => it.OnInterrupted -= h);
        Listen(Controller.GetModule<FinaleModule>(), Stumble, (it, h) => it.OnOpened += h, (it, h) => it.OnOpened -= h);
        Listen(Controller.GetModule<GuardModule>(), ShowCaught, (it, h) => it.OnCaught += h, (it, h) => it.OnCaught -= h);
        Listen(Controller.GetModule<CrownModule>(), ShowUnhurt, (it, h) => it.OnUnhurt += h, (it, h) => it.OnUnhurt -= h);
        Listen(Controller.GetModule<TurningPointModule>(), (bool isStruck) => ShowLight(isStruck), (it, h) => it.OnHeld += h, (it, h) => it.OnHeld -= h);
        Listen(Controller.GetModule<RebuffModule>(), ShowRebuff, (it, h) => it.OnRebuffed += h, (it, h) => it.OnRebuffed -= h);
        Listen(Controller.GetModule<HoldModule>(), ShowUnhurt, (it, h) => it.OnUnhurt += h, (it, h) => it.OnUnhurt -= h);
    }

    /// <summary>The greatest blow of a fight: all holds its breath, and he is seen to break open.</summary>
    private void BurstStars(float taken)
    {
        const float pause = 0.2f, stillness = 0.1f;
        Stillness.Begin(stillness);
        _paint?.Show(HitEffects.StarsBurst, _paint.Chest, _paint.Colour);
        _voice.PlayOnce(Sounds.StarsBurst);
        _reaction?.Hold(pause);
        CreaturePaint.Shake(1.8f);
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
        var (shield, isBroken) = (ShieldModel, _shield!.HP <= 0);
        _voice.PlayOnce(isBroken ? Sounds.CrateBreak : Sounds.HitShield);
        shield?.Flash("#ffe9c850");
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
            down = isDown ? down : 1 - down;
            (shield.LocalPosition, shield.LocalRotation) = (Vector3.UnitY * (Lowest * down), Turn.ByPitch(Slope * down));
        }
    }

    private void ShowRebuff()
    {
        ShowUnhurt();
        foreach (var model in Controller.Object.GetBelow<Model>())
            model.Flash("#ffffffa0");
        CreaturePaint.Shake(0.8f);
    }

    /// <summary>A word comes without a blow, too.</summary>
    private void ShowLight(bool isStruck)
    {
        if (isStruck)
            ShowUnhurt();
    }

    private void ShowUnhurt()
    {
        _voice.PlayOnce(Sounds.HitArmor);
        _paint?.Show(HitEffects.Spark, _paint.Chest);
    }
}
