using System.Collections;

namespace Quendal.Characters;

/// <summary>Starts the creatures' behaviour trees one after the other, a moment after the round starts.</summary>
internal sealed class EnemyBehaviourTreeModule : BaseBehaviourTreeModule
{
    /// <summary>Indexed by <see cref="BehaviourTreeType"/>; all start switched off.</summary>
    internal BehaviourTree[] _behaviourTrees = [];

    internal float _delayMin = 1, _delayMax = 3;

    /// <summary>For a boss, who is looked at before he is fought. If null, he is as quick as the others.</summary>
    internal float? _bossDelay;

    private float Delay =>
        _bossDelay is { } delay && Controller.Object.Get<EnemyCharacter>() is { Boss: true } ? delay : Dice.Rules.Float(_delayMin, _delayMax);

    public void SetTree(BehaviourTreeType type) => Current = _behaviourTrees[(int)type];

    public override void RoundStarted()
    {
        base.RoundStarted();
        Run(IE_SwitchOn());
    }

    public override void Deinitialize()
    {
        base.Deinitialize();
        StopRoutines();
    }

    private IEnumerator IE_SwitchOn()
    {
        yield return After.Seconds(Delay);
        SwitchOn();
    }
}
