using System.Collections;
using Quendal.Abilities;
using Quendal.Core;
using Quendal.Data;

namespace Quendal.Characters;

/// <summary>The wind-up of an announced volley.</summary>
internal partial class RangedWeaponCombatModule
{
    private const float LineWidth = 0.15f, LineLength = 30, OffTheWall = 0.01f;

    /// <summary>What the lines of aim end or bounce at.</summary>
    internal Layers _aimingLineMask;

    private readonly List<int> _lines = [];
    private int _channelingSeed;

    /// <summary>Shows where the shots will fly, for as long as the shooter still aims.</summary>
    private IEnumerator IE_Channelling()
    {
        var start = Clock.Time;
        _channelingSeed = Dice.Rules.Int(int.MinValue, int.MaxValue);
        DrawLines();
        while (Clock.Time - start < ChannellingTime)
        {
            if (CanTarget)
                DrawLines();
            yield return null;
        }

        HideLines();
    }

    /// <summary>Draws the aim lines from the same random numbers as the volley that follows.</summary>
    private void DrawLines()
    {
        if (_attackAreaModule is not { } area || ProjectileType != ProjectileType.Shot)
            return;
        Span<Vector3> line = stackalloc Vector3[ProjectileBounces + 2];
        using var dice = new SeededDice(_channelingSeed);
        for (var i = 0; i < ProjectileCount; i++)
        {
            var yaw = Volley.Yaw(i, ProjectileCount, ProjectileAngle, ProjectileAngleOffset, ProjectileRandomAngleOffset);
            Trace(line, Vector3.Transform(Muzzle.Forward, Turn.ByYaw(yaw)));
            if (i < _lines.Count)
                area.UpdateLine(_lines[i], line, LineWidth);
            else
                area.ShowLine(line, LineWidth, _lines.Add);
        }
    }

    /// <summary>Traces an aim line: it bends where a shot would bounce and ends where the shot would. Unused points repeat the last one.</summary>
    private void Trace(Span<Vector3> line, Vector3 direction)
    {
        line[0] = Muzzle.Position;
        line[1..].Fill(line[0] + direction * LineLength);
        for (var i = 1; i < line.Length && Physics.Ray(line[i - 1] + direction * OffTheWall, direction, LineLength, _aimingLineMask, out var wall); i++)
        {
            line[i..].Fill(wall.Point);
            if (wall.Collider.Object.Layer != GameLayers.Mirror)
                return;
            direction = Vector3.Reflect(direction, wall.Normal);
        }
    }

    private void HideLines()
    {
        foreach (var line in _lines)
            _attackAreaModule?.HideLine(line);
        _lines.Clear();
    }
}
