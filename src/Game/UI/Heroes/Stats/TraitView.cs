/*
 * Writes the value of a trait and the gain or loss beside it. Both come from TraitController
 * through separate bindings, and _written keeps the last value shown so that _changed can be given
 * the old and the new one.
 */
using Quendal.Core;

namespace Quendal.UI;

internal sealed class TraitView : BaseView
{
    internal required Label _value;
    internal Label? _bonus;

    /// <summary>Seen only with a bonus.</summary>
    internal SceneObject[] _bonusObjects = [];

    internal Color _bonusColor;
    internal Color _penaltyColor;
    internal bool _canShowBonus = true;

    /// <summary>Called with the old and the new value once the new one is written, for an animation.</summary>
    internal Action<float, float>? _changed;

    [Controller(localTransform: true)] internal TraitController _controller = null!;

    private float _written;

    protected override void Initialize()
    {
        Bind(_controller.Value, UpdateValue);
        Bind(_controller.Bonus, UpdateBonus);
    }

    private void UpdateValue(float value)
    {
        _value.Text = TextFormat.Number(value);
        // Zero stands for nothing written yet, so the first value starts no animation, and neither
        // does a change away from 0.
        if (_written != 0 && _written != value)
            _changed?.Invoke(_written, value);
        _written = value;
    }

    private void UpdateBonus(float value)
    {
        // The sign is written by hand, so Abs keeps -3 from reading "--3".
        _bonus?.Text = (value > 0 ? "+" : "-") + TextFormat.Number(MathF.Abs(value));
        _bonus?.Color = value > 0 ? _bonusColor : _penaltyColor;
        foreach (var part in _bonusObjects)
            part.Active = value != 0 && _canShowBonus;
    }
}
