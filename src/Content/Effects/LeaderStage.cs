using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Core;
using Quendal.Dungeon;

namespace Quendal.Content;

/// <summary>
/// The elite who leads a room's last wave has a moment of his own: his name and what he does stand over him as he enters, while the fight goes on. As he
/// falls a ring of light runs from him, and takes those along who are left.
/// </summary>
internal sealed class LeaderStage : Component
{
    /// <summary>Seconds for which his name can be read.</summary>
    private const float NameTime = 1.8f;

    /// <summary>Metres after which the ring has faded, and in which it fades.</summary>
    private const float Reach = 15, Fading = 5;

    private const float Width = 760, NameSize = 78, Veil = 0.35f;

    private static readonly Color Gold = "#ffc23a";

    internal required GroundWave _wave;
    internal required SoundSource _voice;

    public static SceneObject Build()
    {
        var (wave, voice) = (new GroundWave { Color = Gold }, new SoundSource { Output = Mixer.Main.Sound });
        return new SceneObject { Name = "Leader", Components = { new LeaderStage { _wave = wave, _voice = voice }, wave, voice } };
    }

    protected override void WhenCreated()
    {
        MapEnemiesModule.OnLeaderCame += Enter;
        MapEnemiesModule.OnLeaderFell += Fall;
        MapEventsModule.OnDestroyLevelScene += Reset;
    }

    protected override void WhenDestroyed()
    {
        MapEnemiesModule.OnLeaderCame -= Enter;
        MapEnemiesModule.OnLeaderFell -= Fall;
        MapEventsModule.OnDestroyLevelScene -= Reset;
    }

    private void Enter(EnemyCharacter leader)
    {
        _voice.PlayOnce(Sounds.BossRoar);
        if (CameraShake.IsCreated)
            CameraShake.Instance.Shake(1);
        Workflow.Instance.DIContainer.Get<HitEffectFactory>()?.CreateAsync(HitEffects.BossWakes, leader.Object.Position, Quaternion.Identity, null);
        if (leader.Controller.GetModule<HPBarModule>() is { } bar)
            Call(leader, bar.Title, bar.Deed);
    }

    /// <summary>His name goes with him, as far as the window reaches.</summary>
    private static void Call(EnemyCharacter leader, string name, string deed)
    {
        var (called, rule) = (Kit.Words("", Fonts.PageTitle with { Size = NameSize }, Gold), Kit.Words("", Fonts.Outlined(40), Color.White));
        called.Label.Localized(name);
        rule.Label.Localized(deed);
        var words = Kit.Column(0, called.Sized(Width, 1.3f * NameSize), rule.Sized(Width, 52));
        var (title, fade) = (Kit.Box(SeeThrough.On(words, Veil)), new FadeGroup { Opacity = 0, TakesInput = false });
        title.Named("Leader's name").With(fade);
        Gesture.Play(Foreground.Show(title, Over(leader)), nameof(LeaderStage), NameTime, share =>
        {
            if (leader.OrNull() is { IsAlive: true })
                Foreground.Move(title, Over(leader));
            fade.Opacity = Math.Clamp(Math.Min(share * 12, (1 - share) * 6), 0, 1);
            title.LocalScale = new Vector3(1.3f - 0.3f * Curve.Out.At(Math.Min(share * 6, 1)));
        }, ended: title.Destroy);
    }

    /// <summary>Above his head and the bar over it, in pixels of the window.</summary>
    private static Vector2 Over(EnemyCharacter leader)
    {
        const float head = 3.4f, lowest = 0.2f, highest = 0.8f;
        if (Camera.Main is not { } camera)
            return Screen.Size / 2;
        var (seen, half) = (camera.ToView(leader.Object.Position + Vector3.UnitY * head), Width / 2 * Screen.Unit);
        return new Vector2(
            Math.Clamp(seen.X * Screen.Size.X, half, MathF.Max(half, Screen.Size.X - half)), Math.Clamp(seen.Y, lowest, highest) * Screen.Size.Y);
    }

    private void Fall(EnemyCharacter leader)
    {
        Object.Position = leader.Object.Position with { Y = 0 };
        this.DelayedAction(MapEnemiesModule.LeadersEnd, () => Run(_wave.Spread(Reach, MapEnemiesModule.NewsSpeed, Fading)));
    }

    private void Reset()
    {
        StopRoutines();
        _wave.Radius = 0;
    }
}
