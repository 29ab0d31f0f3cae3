using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Core;

namespace Quendal.Content;

/// <summary>
/// What costs the hero health or speed is seen all around him for as long as it lasts: flames, bubbles of poison, murk, or cold. It rises behind him, so that
/// he keeps his own colours.
/// </summary>
internal sealed class Ailments : BaseModule
{
    /// <summary>By the numbers in <see cref="FighterParts.Conditions"/>.</summary>
    internal required Particles[] _signs;

    /// <summary>Seconds for which he is seen to burn after each blow of a floor that does: the next one comes before that.</summary>
    private const float Burning = 0.7f;

    /// <summary>Where it rises, from his feet: whichever way he turns, his body is before it.</summary>
    private static readonly Vector3 Behind = new(0, 0.6f, 0.65f);

    /// <summary>Metres to either side of him in which it is seen.</summary>
    private const float Width = 1;

    /// <summary>The sign of fire.</summary>
    private const int Fire = 1;

    private ConditionModule? _conditions;
    private float _burnsUntil;
    private int _shown;

    public static SceneObject Make()
    {
        var flames = Bursts.Fire(Width, isLit: false);
        (flames.Rate, flames.Size, flames.Add) = (34, (0.34f, 0.56f), 0.1f);
        Particles[] signs =
        [
            flames, Rising(EffectShape.Ring, "#a8ff5c", "#3cb02800"), Rising(EffectShape.Smoke, "#8a3cf0c0", "#2a085000"),
            Rising(EffectShape.Crystal, "#e4f8ff", "#78c8ff00"),
        ];
        return new SceneObject { Name = "Ailments", Components = { new Ailments { _signs = signs }, signs } };
    }

    public override void Initialize()
    {
        base.Initialize();
        _conditions = Controller.GetModule<ConditionModule>();
        Listen(Controller.GetModule<HitableModule>(), Burn, (it, h) => it.OnHit += h, (it, h) => it.OnHit -= h);
    }

    protected override void EachFrame()
    {
        Object.Position = Controller.Object.Position + Behind;
        var suffered = Clock.Time < _burnsUntil ? Fire : 0;
        for (var i = 0; i < _conditions?.Conditions.Count; i++)
            suffered |= 1 << _conditions.Conditions[i].IconID;
        for (var icon = 0; icon < _signs.Length; icon++)
        {
            var bit = 1 << icon;
            if ((suffered & ~_shown & bit) != 0)
                _signs[icon].Play();
            else if ((_shown & ~suffered & bit) != 0)
                _signs[icon].Stop();
        }

        _shown = suffered;
    }

    private void Burn(Hit hit)
    {
        if (hit.IsOfFloor)
            _burnsUntil = Clock.Time + Burning;
    }

    private static Particles Rising(EffectShape shape, Color colour, Color end) => new()
    {
        PlaysAtOnce = false,
        Loop = true,
        Rate = 22,
        Radius = Width,
        Shape = shape,
        Color = colour,
        EndColor = end,
        Add = 0,
        Direction = Vector3.UnitY,
        Speed = (0.3f, 0.9f),
        Life = (0.5f, 0.9f),
        Size = (0.2f, 0.34f),
        EndSize = 0.6f,
        Tilt = 20,
        Pull = default,
    };
}
