using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Dungeon;

namespace Quendal.Content;

/// <summary>An elite who calls is seen to do so: a horn grows over his head, a ring runs from him, and a horn hangs where they come out.</summary>
internal sealed class HornCall : Component
{
    /// <summary>Seconds for which the horn is large, how many times, and metres to which the ring runs meanwhile.</summary>
    private const float Sounding = 1, Larger = 2, Reach = 3;

    /// <summary>As for everything that creatures do for each other.</summary>
    private static readonly Color Violet = "#c9a6ff";

    private readonly GroundArc _wave = new() { Width = 0.14f, Progress = 1, Color = Violet, Back = Color.Clear };
    private readonly SoundSource _voice = FighterParts.Source();
    private float _blownAt = float.NegativeInfinity;

    /// <summary>Null for whoever is marked in another way.</summary>
    internal SceneObject? _sign;

    public static SceneObject On(CallForHelp deed)
    {
        var look = new HornCall { _sign = deed._sign };
        deed.OnCalled += look.Blow;
        return new SceneObject { Components = { deed, look, look._wave, look._voice }, Children = { deed._sign } };
    }

    /// <summary>A leader who runs blows it for each pack that comes to his help.</summary>
    public static void Follow(EnemyCharacter leader, WaveEnemySpawner waves)
    {
        var look = new HornCall();
        leader.Object.Children.Add(new SceneObject { Name = "Horn", Components = { look, look._wave, look._voice } });
        waves.OnWaveSpawned += wave =>
        {
            if (wave == 0 || leader is not { IsAlive: true } || leader.Controller.GetModule<RunawayModule>() is not { GoesOn: true })
                return;
            leader.Controller.GetModule<CharacterAnimator>()?.MeleeAttack();
            look.Blow();
        };
    }

    /// <summary>The mark of whoever follows a call.</summary>
    public static SceneObject Mark()
    {
        var mark = PresentLand.Arrival.Sign();
        mark.Children.Add(new SceneObject { LocalPosition = new Vector3(0, 1, 0), Components = { new WorldSprite { Sprite = Icons.Horn, Height = 0.7f } } });
        return mark;
    }

    protected override void EachFrame()
    {
        var share = Math.Min(1, (Clock.Time - _blownAt) / Sounding);
        _wave.Enabled = share < 1;
        _wave.Radius = Reach * Curve.Out.At(share);
        _wave.Color = Violet.Fade(1 - share);
        _sign?.LocalScale = new Vector3(1 + (Larger - 1) * MathF.Sin(MathF.PI * share));
    }

    private void Blow()
    {
        _blownAt = Clock.Time;
        _voice.PlayOnce(Sounds.HornCall);
    }
}
