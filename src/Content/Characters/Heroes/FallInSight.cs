using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Core;
using Quendal.Dungeon;

namespace Quendal.Content;

/// <summary>When the hero has fallen the picture shows him above the panel that says why, and who has struck him down, however far away he stands.</summary>
internal sealed class FallInSight : BaseModule
{
    /// <summary>So many metres higher he is seen than he may be otherwise, in a wide and in a tall picture, and how many of them in a second.</summary>
    private const float Higher = 4.5f, HigherInTall = 13.5f, Speed = 9;

    private AttributesModule? _life;
    private SceneObject? _striker;
    private LookAtCameraController? _camera;

    public override void Initialize()
    {
        base.Initialize();
        _life = Controller.GetModule<AttributesModule>();
        Listen(Controller.GetModule<HitableModule>(), Remember, (it, h) => it.OnAnyHit += h, (it, h) => it.OnAnyHit -= h);
    }

    protected override void EachFrame()
    {
        if (!_camera.Exists())
            _camera = World.First<LookAtCameraController>();
        if (_camera is not { } camera)
            return;
        var hasFallen = _life is { IsAlive: false };
        var change = Speed * Clock.Delta;
        camera.Raised = Math.Clamp(!hasFallen ? 0 : Screen.Size.Y > Screen.Size.X ? HigherInTall : Higher, camera.Raised - change, camera.Raised + change);
        if (hasFallen && !camera.Companion.Exists())
            camera.Companion = _striker;
        else if (!hasFallen && _striker.Exists() && camera.Companion == _striker && _striker.Get<EnemyCharacter>() is not { Boss: true })
            camera.Companion = null;
    }

    private void Remember(Hit hit)
    {
        if (_life is { IsAlive: true } && (hit.hitter as IOwnable)?.Owner is EnemyCharacter { Object: var striker })
            _striker = striker;
    }
}
