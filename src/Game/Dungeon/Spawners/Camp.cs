using System.Collections;
using Quendal.Characters;
using Quendal.Core;

namespace Quendal.Dungeon;

/// <summary>Creatures who have not noticed the hero. All of them do as soon as one is struck, or hears him come near.</summary>
/// <param name="hearing">Metres from which they hear him.</param>
internal sealed class Camp(float hearing)
{
    private readonly List<EnemyCharacter> _members = [];
    private bool _isAwake;

    /// <summary>Most of those who came here still stand.</summary>
    public bool Holds => 2 * _members.Count(static one => one.IsAlive) > _members.Count;

    /// <summary>Where they stand together, if they have a middle to look at.</summary>
    public Vector3? Middle { get; init; }

    public void Join(EnemyCharacter one)
    {
        _members.Add(one);
        if (Middle is { } middle && Vector3.Distance(middle, one.Object.Position) > one.HitableRadius)
            one.Object.LookAt(middle with { Y = one.Object.Position.Y });
        one.Run(Rest(one));
    }

    public void Wake() => _isAwake = true;

    private IEnumerator Rest(EnemyCharacter one)
    {
        var senses = one.Controller.GetModule<BaseEnemyModule>();
        while (!_isAwake)
        {
            one.Aggressive = false;
            if (senses is not null)
                (senses.DetectionRange, senses.Enemy) = (0, null);
            yield return null;
            _isAwake |= _members.Exists(IsDisturbed);
        }

        one.Aggressive = true;
        senses?.ApplyLongDetectionRange();
    }

    private bool IsDisturbed(EnemyCharacter one) =>
        !one.Exists() || one.Controller.GetModule<AttributesModule>() is { } life && life.Hits.Value < life.Hits.MaxValue
        || World.First<PlayerCharacter>() is { } hero && Vector3.Distance(hero.Object.Position, one.Object.Position) < hearing;
}
