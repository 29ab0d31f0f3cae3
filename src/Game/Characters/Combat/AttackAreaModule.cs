using Quendal.Abilities;
using Quendal.Core;

namespace Quendal.Characters;

/// <summary>Shows on the ground what an attack is going to cover. Meanwhile nobody pushes the attacker, or his marks would move along.</summary>
internal sealed class AttackAreaModule : BaseModule
{
    private const int Area = 0, Line = 1;

    [Inject] internal TargetFactory? _targetFactory;

    private readonly Dictionary<int, ProjectileTarget> _projectileTargets = [];
    private BaseAreaTarget? _areaTarget;
    private int _projectileID;
    private GroundAgent? _feet;

    public override void Initialize()
    {
        base.Initialize();
        _feet = Controller.Object.Get<GroundAgent>();
    }

    /// <summary>The first call only fetches the marker; the values count from the second call on.</summary>
    /// <param name="seconds">Until the blow.</param>
    public void ShowArea(float range, float angle, float progress, float seconds, bool isGreat)
    {
        if (_areaTarget is not { } marker)
        {
            Fetch(isGreat);
            return;
        }

        if (!marker.IsShowed)
            marker.Show();
        (marker.Range, marker.Angle, marker.Progress, marker.Remaining) = (range, angle, progress, seconds);
    }

    public void HideArea()
    {
        _areaTarget?.ReturnToPool?.Invoke();
        _areaTarget = null;
        StandFirm();
    }

    /// <param name="seconds">Until the blow.</param>
    /// <param name="shown">Receives the line's identifier for later calls.</param>
    /// <param name="look">The marker; 0 for the plain one.</param>
    /// <param name="times">As <see cref="BaseTarget.Times"/>.</param>
    public void ShowLine(ReadOnlySpan<Vector3> points, float width, float seconds, Action<int>? shown, bool isGreat = false, int look = 0, float times = 1)
    {
        ProjectileTarget? line = null;
        _targetFactory?.CreateProjectileTargetAsync(Object.Position, Object.Rotation, made => line = made, look > 0 ? look : Line);
        if (line is null)
            return;
        line.Object.AttachTo(Object, Keep.Reset);
        line.SetLine(points, width);
        (line.Warning, line.IsGreat, line.Times) = (seconds, isGreat, times);
        line.Show();
        _projectileTargets.Add(_projectileID, line);
        StandFirm();
        shown?.Invoke(_projectileID++);
    }

    public void UpdateLine(int id, ReadOnlySpan<Vector3> points, float width) => _projectileTargets.GetValueOrDefault(id)?.SetLine(points, width);

    /// <summary>The floor is shaded that it is going to sweep.</summary>
    /// <param name="ends">Where its ends will be, one step after the other.</param>
    /// <param name="seconds">Until it is at the last one.</param>
    public void LeadLine(int id, ReadOnlySpan<(Vector3 From, Vector3 To)> ends, float seconds) =>
        _projectileTargets.GetValueOrDefault(id)?.Lead(ends, seconds);

    public void HideLine(int id)
    {
        if (!_projectileTargets.Remove(id, out var line))
            return;
        line.End();
        StandFirm();
    }

    private void Fetch(bool isGreat) =>
        _targetFactory?.CreateAreaTargetAsync(Object.Position, Object.Rotation, marker => Take(marker, isGreat), Area);

    /// <summary>Resets a pooled marker, so that nothing of its last attack is seen.</summary>
    private void Take(BaseAreaTarget marker, bool isGreat)
    {
        _areaTarget = marker;
        marker.Object.AttachTo(Object, Keep.Reset);
        (marker.Range, marker.Progress, marker.Remaining, marker.IsGreat, marker.Times) = (0, 0, float.MaxValue, isGreat, 1);
        marker.Show();
        StandFirm();
    }

    private void StandFirm() => _feet?.StandsFirm = _areaTarget is not null || _projectileTargets.Count > 0;
}
