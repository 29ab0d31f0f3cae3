using Quendal.Characters;
using Quendal.Core;
using Quendal.Data;

namespace Quendal.UI;

/// <summary>Whoever gets up by himself reads while he lies there who felled him, and that it does not happen again.</summary>
internal sealed class SecondLifeView : BaseView
{
    /// <summary>Seconds in which he falls. Only after the blow is it known who struck it.</summary>
    private const float Fall = 0.3f;

    internal required LastBlow _lastBlow;
    internal required PriceOfRising _price;
    internal required Feedback _feedback;

    [Inject(DIConstants.Player)] internal SecondLifeModule? _secondLife;
    [Controller] internal GameDeathController? _death;

    protected override void Initialize()
    {
        _lastBlow.Object.Active = _price.Object.Active = false;
        Listen(_secondLife, () => this.DelayedAction(Fall, Tell), (it, h) => it.OnSecondLife += h, (it, h) => it.OnSecondLife -= h);
    }

    private void Tell()
    {
        _lastBlow.Show(_death?.LastBlowBy, _death is { WasLastBlowByTrap: true }, _death?.MeansOfLastBlow ?? "", _death?.TraitOfLastStriker ?? "");
        _price.Show();
        _feedback.Play();
    }
}
