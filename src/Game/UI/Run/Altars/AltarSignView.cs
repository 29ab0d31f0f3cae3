using Quendal.Abilities;
using Quendal.Core;

namespace Quendal.UI;

/// <summary>Tells whoever has earned a new level in a fight when the altar comes.</summary>
internal sealed class AltarSignView : BaseView
{
    internal required Label _sign;

    /// <summary>The bar of his experience is full by then, and the sign is read in its place.</summary>
    internal required SceneObject _bar;

    internal Feedback? _effect;

    [Inject] internal SurvivorModule? _survivor;

    protected override void Initialize()
    {
        _sign.Object.Active = false;
        if (_survivor is null)
            return;
        Bind(_survivor.Waits, waits =>
        {
            (_sign.Object.Active, _bar.Active) = (waits, !waits);
            if (waits)
                _effect?.Play();
        });
    }
}
