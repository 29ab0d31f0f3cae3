using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Core;
using Quendal.Dungeon;

namespace Quendal.Content;

/// <summary>
/// What the hero lets flash grows faint while a mark lies near him, or something flies at him: where he will be struck matters more. What he only wears is
/// seen between fights.
/// </summary>
internal sealed class Restraint : BaseModule
{
    /// <summary>How much is left.</summary>
    private const float Least = 0.3f;

    /// <summary>Metres to such a mark and to a shot, which comes nearer while something flashes, and how fast he holds back.</summary>
    private const float Near = 1.6f, NearShots = 3.5f, Speed = 8;

    internal required Slash[] _slashes;
    internal required SceneObject _signs;

    [Inject] internal HitEffectFactory? _effects;
    [Inject] internal MapEnemiesModule? _room;

    /// <summary>Metres from him up to which others hold back as he does, and from which they need not.</summary>
    private const float Beside = 2, Apart = 4;

    private static float _ofHero = 1;

    private float _worn = 1;

    static Restraint() => Statics.OnReset(() => _ofHero = 1);

    /// <summary>How much he shows: 1 while no mark is near.</summary>
    public float Share { get; private set; } = 1;

    /// <summary>How much is seen there of what threatens nobody.</summary>
    public static float At(Vector3 place) =>
        float.Lerp(_ofHero, 1, Math.Clamp((Vector3.Distance(place, HerosWay.Here) - Beside) / (Apart - Beside), 0, 1));

    /// <summary>Lets something flash at him; <paramref name="most"/> is how much of it is seen at best.</summary>
    public void Show(int effect, float height = 0, float most = 1) => _effects?.CreateAsync(
        effect, Controller.Object.Position + Vector3.UnitY * height, Quaternion.Identity, made =>
        {
            foreach (var particles in made.GetBelow<Particles>())
                particles.Strength = Math.Min(Share, most);
        });

    protected override void EachFrame()
    {
        _ofHero = Share;
        WearSigns(_room is { RemainingEnemyCount: > 0 } ? 0 : 1);
        var aim = Warnings.CountAround(Controller.Object.Position, Near) > 0 || IsShotAt() ? Least : 1;
        if (aim == Share)
            return;
        Share += Math.Clamp(aim - Share, -Speed * Clock.Delta, Speed * Clock.Delta);
        foreach (var slash in _slashes)
            slash.Strength = Share;
    }

    private void WearSigns(float aim)
    {
        _worn = Math.Clamp(aim, _worn - Speed * Clock.Delta, _worn + Speed * Clock.Delta);
        foreach (var sign in _signs.Children)
            sign.Get<WorldSprite>()!.Color = Color.White.Fade(_worn);
    }

    private bool IsShotAt()
    {
        if (!ProjectileFactory.IsCreated)
            return false;
        foreach (var shot in ProjectileFactory.Instance.Flying)
            if (!shot.IsDestroyed && shot.Owner is not PlayerCharacter
                && Vector3.DistanceSquared(shot.Object.Position, Controller.Object.Position) < NearShots * NearShots)
                return true;
        return false;
    }
}
