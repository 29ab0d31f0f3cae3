using Quendal.Core;
using Quendal.UI;

namespace Quendal.Characters;

/// <summary>Knows whether anybody plays: a hero who is left to himself soon stops fighting and says so. Otherwise easy rooms would win themselves.</summary>
internal sealed class GuidanceModule : BaseModule
{
    /// <summary>Seconds of a fight without a touch until he stops, and from one word to the next.</summary>
    private const float Patience = 8, Silence = 3;

    private BaseEnemyModule? _enemyModule;
    private Vector2 _mouse;
    private float _untouched, _nextWord;

    public bool IsGuided => _untouched < Patience;

    public override void Initialize()
    {
        base.Initialize();
        _enemyModule = Controller.GetModule<BaseEnemyModule>();
    }

    public override void RoundStarted()
    {
        base.RoundStarted();
        _untouched = 0;
    }

    protected override void EachFrame()
    {
        if (Devices.KeysHeld || Pointer.IsHeld || Input.SecondaryHeld || Devices.MousePosition != _mouse)
            (_untouched, _mouse) = (0, Devices.MousePosition);
        else if (_enemyModule is { Enemy: not null })
            _untouched += Clock.Delta;
        if (IsGuided || Clock.Time < _nextWord)
            return;
        _nextWord = Clock.Time + Silence;
        RunScreens.Get<InjuriesController>()?.ShowWord(Controller.GetModule<InjuryModule>()!.Anchor, "combat/your_turn");
    }
}
