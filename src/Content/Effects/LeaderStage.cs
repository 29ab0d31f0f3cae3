using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Core;
using Quendal.Dungeon;
using Quendal.UI;

namespace Quendal.Content;

/// <summary>
/// The elite who leads a room's last wave has a moment of his own: his name and what he does stand at the upper edge as he enters, while the fight goes on.
/// </summary>
internal sealed class LeaderStage : Component
{
    /// <summary>Seconds for which his name stands out, by how much, and for which share of the time whole.</summary>
    private const float NameTime = 1.3f, Swollen = 0.3f, Stays = 0.6f;

    /// <summary>Seconds until something else is read.</summary>
    private const float Alone = 2;

    internal required SoundSource _voice;

    public static SceneObject Build()
    {
        var voice = new SoundSource { Output = Mixer.Main.Sound };
        return new SceneObject { Name = "Leader", Components = { new LeaderStage { _voice = voice }, voice } };
    }

    protected override void WhenCreated() => MapEnemiesModule.OnLeaderCame += Enter;

    protected override void WhenDestroyed() => MapEnemiesModule.OnLeaderCame -= Enter;

    private void Enter(EnemyCharacter leader)
    {
        _voice.PlayOnce(Sounds.BossRoar);
        if (CameraShake.IsCreated)
            CameraShake.Instance.Shake(1);
        Workflow.Instance.DIContainer.Get<HitEffectFactory>()?.CreateAsync(HitEffects.BossWakes, leader.Object.Position, Quaternion.Identity, null);
        leader.Controller.GetModule<BossPaint>()?.KeepInPicture(leader.Object);
        if (World.First<WaveEnemySpawner>() is { HasRunaway: true } waves)
            HornCall.Follow(leader, waves);
        RunScreens.Get<CaptionController>()?.KeepQuiet(Alone);
        Call();
    }

    /// <summary>The wide bar with his name comes large, and is in its place after a good second. A notch tells where he breaks free.</summary>
    private static void Call()
    {
        if (World.First<TurningPoints>() is not { } points || points.Object.Parent is not { } bar)
            return;
        points.Show(parts: 2);
        Gesture.Play(bar, nameof(LeaderStage), NameTime, share =>
            bar.LocalScale = new Vector3(1 + Swollen * (1 - Curve.Out.At(Math.Clamp((share - Stays) / (1 - Stays), 0, 1)))));
    }
}
