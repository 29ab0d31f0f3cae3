using System.Collections;
using Quendal.Core;

namespace Quendal.UI;

/// <summary>A pin that sweeps to and fro between 0 and 1, in real time, and is to be stopped in the middle.</summary>
internal sealed class UserInteractionController : BaseController
{
    /// <summary>Sweeps a second.</summary>
    private const float Speed = 1;

    /// <summary>Passes whether the pin stood between the bounds.</summary>
    public event Action<bool>? OnInteracted;

    public ObservableProperty<float> Value { get; } = new();

    public ObservableProperty<float> MinValue { get; } = new() { Value = 0.35f };

    public ObservableProperty<float> MaxValue { get; } = new() { Value = 0.65f };

    public Action ShowCommand => Show;

    public Action HideCommand => Hide;

    public Action InteractCommand => Interact;

    public void Show()
    {
        StopRoutines();
        Run(IE_Sweep());
    }

    public void Hide() => StopRoutines();

    public void Interact() => OnInteracted?.Invoke(MinValue.Value < Value.Value && Value.Value < MaxValue.Value);

    private IEnumerator IE_Sweep()
    {
        Value.Value = Dice.Rules.Unit();
        var direction = 1;
        while (true)
        {
            yield return null;
            Value.Value = Math.Clamp(Value.Value + Speed * direction * Clock.RealDelta, 0, 1);
            if (Value.Value is 0 or 1)
                direction = Value.Value == 0 ? 1 : -1;
        }
    }
}
