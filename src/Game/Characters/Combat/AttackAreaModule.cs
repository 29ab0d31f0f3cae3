using Quendal.Abilities;
using Quendal.Core;

namespace Quendal.Characters;

// unfinished
/// <summary>Shows on the ground what an attack is going to cover.</summary>
internal sealed class AttackAreaModule : BaseModule
{
    [Inject] internal TargetFactory? _targetFactory;

    /// <summary>The first call only brings the marker; values count from the second.</summary>
    public void ShowArea(float range, float angle, float progress) { }

    public void HideArea() { }

    /// <summary>Tells the number by which the line is known from now on.</summary>
    public void ShowLine(ReadOnlySpan<Vector3> points, float width, Action<int>? shown) { }

    public void UpdateLine(int id, ReadOnlySpan<Vector3> points, float width) { }

    public void HideLine(int id) { }
}
