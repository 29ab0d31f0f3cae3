using Quendal.Core;

namespace Quendal.UI;

/// <summary>One number of a hero, and what is about to be added to it. The screen that holds the line sets both.</summary>
internal sealed class TraitController : BaseController
{
    public ObservableProperty<float> Value { get; } = new();

    public ObservableProperty<float> Bonus { get; } = new();
}
