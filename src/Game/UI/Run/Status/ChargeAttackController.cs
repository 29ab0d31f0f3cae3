using Quendal.Characters;
using Quendal.Core;
using Quendal.Data;

namespace Quendal.UI;

/// <summary>How far the hero's next shot is charged.</summary>
internal sealed class ChargeAttackController : BaseController
{
    [Inject(DIConstants.Player)] internal ChargeAttackModule? _chargeAttackModule;

    /// <summary>0 to 1; the module's own value, so that the ring follows it directly.</summary>
    public ObservableProperty<float> Progress { get; private set; } = new();

    protected override void Initialize() => Progress = _chargeAttackModule?.Progress ?? Progress;
}
