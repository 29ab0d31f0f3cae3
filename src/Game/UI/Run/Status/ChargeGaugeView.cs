using Quendal.Characters;
using Quendal.Core;
using Quendal.Data;

namespace Quendal.UI;

/// <summary>The charge of the hero's shot below his health, where no crowd hides it. Once it is full a sign pops up, and stays until he lets go.</summary>
internal sealed class ChargeGaugeView : BaseView
{
    /// <summary>Metres above his feet; his health is shown there.</summary>
    private const float Height = 3;

    internal required Image _filling;
    internal required FadeGroup _gauge;

    /// <summary>Told whether the button may be let go.</summary>
    internal required Action<bool> _enoughChanged;

    internal required Node _ready;
    internal required Feedback _pop;

    [Inject(DIConstants.Player)] internal ChargeAttackModule? _charge;
    [Controller] internal InjuriesController? _numbers;

    private WorldFollower _follower = null!;
    private bool _showedEnough;

    protected override void Initialize()
    {
        _follower = new WorldFollower(WorldFollower.RootOf(this));
        (_gauge.Opacity, _ready.Active) = (0, false);
        _numbers?.Signs.Add(_ready);
        if (_charge is not null)
            Listen(_charge.Progress, Update);
    }

    protected override void EachFrameLate()
    {
        if (_gauge.Opacity > 0 && _charge?.Controller is { } hero)
            _follower.Place((Node)Object, hero.Object.Position + Vector3.UnitY * Height);
    }

    private void Update(float charge)
    {
        (_gauge.Opacity, _filling.Fill) = (charge > 0 ? 1 : 0, charge);
        if (charge >= _charge!.Enough != _showedEnough)
            _enoughChanged(_showedEnough = !_showedEnough);
        if (charge >= 1 == _ready.Active)
            return;
        _ready.Active = charge >= 1;
        if (_ready.Active)
            _pop.Play();
    }
}
