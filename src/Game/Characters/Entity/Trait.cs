namespace Quendal.Characters;

/// <summary>A value up to a maximum that raises an event when either changes: health, armour, corruption.</summary>
internal sealed class Trait
{
    /// <summary>If false, values above the maximum are kept.</summary>
    internal bool _clamp = true;

    private float _value, _maxValue;

    public Trait()
    {
    }

    public Trait(float maxValue, float value)
    {
        MaxValue = maxValue;
        Value = value;
    }

    public event Action<Trait, TraitValueChangeEventArgs>? OnValueChanged;

    /// <summary>The arguments' old value is the current <see cref="Value"/>, not the earlier maximum.</summary>
    public event Action<Trait, TraitValueChangeEventArgs>? OnMaxValueChanged;

    /// <summary>Never below 0. Writing the same value raises no event; writing more than the maximum to a full trait does.</summary>
    public float Value
    {
        get => _value;
        set
        {
            if (value == _value)
                return;
            var from = _value;
            _value = Math.Max(value, 0);
            if (_clamp && _value > _maxValue)
                _value = _maxValue;
            OnValueChanged?.Invoke(this, new TraitValueChangeEventArgs(from, _value));
        }
    }

    /// <summary>A lower maximum leaves the value where it is, until it is written next.</summary>
    public float MaxValue
    {
        get => _maxValue;
        set
        {
            if (value == _maxValue)
                return;
            _maxValue = value;
            OnMaxValueChanged?.Invoke(this, new TraitValueChangeEventArgs(_value, value));
        }
    }

    /// <summary>The value's share of the maximum: more than 1 once that was lowered below the value, and 0 while there is none.</summary>
    public float Progress => _maxValue == 0 ? 0 : _value / _maxValue;

    public bool IsEmpty => _value == 0;

    public bool IsFull => _value == _maxValue;
}

internal readonly record struct TraitValueChangeEventArgs(float From, float To)
{
    /// <summary>The change, rounded to whole points.</summary>
    public int Points => (int)MathF.Round(To - From);
}
