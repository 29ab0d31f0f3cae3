using System.Numerics;

namespace Quendal.Engine;

/// <summary>
/// How somebody who is led by hand gets past what he runs into: to one side, until the way ahead is free there. Where that has brought him no further he stands
/// still for as long as he is led the same way, or he would go to and fro.
/// </summary>
internal struct Sidestep
{
    /// <summary>Ways so near to each other, as the cosine, are the same: between two of eight keys lies more.</summary>
    private const float SameWay = 0.87f;

    /// <summary>Metres ahead that count as further, and metres from where he was held up to where that means nothing any more.</summary>
    private const float Further = 0.3f, Elsewhere = 4;

    private Vector2 _ahead, _heldUpAt;

    /// <summary>1 while he passes it on its right, -1 on its left.</summary>
    private int _side;

    /// <summary>The step to take in place of the one that he is led.</summary>
    public Vector2 Past(GroundGrid grid, Vector2 from, Vector2 step)
    {
        var length = step.Length();
        if (!(length > 0))
            return step;
        var ahead = step / length;
        if (Vector2.Dot(ahead, _ahead) < SameWay || Vector2.Distance(from, _heldUpAt) > Elsewhere)
            this = default;
        if (_side != 0 && !grid.Leads(from, ahead, _heldUpAt, GroundGrid.Radius)
            && grid.ToOpening(from, ahead, Right(ahead) * _side, _heldUpAt) is var aside and < float.MaxValue)
            return Right(ahead) * (_side * MathF.Min(length, aside));
        _side = 0;
        var past = grid.PastPost(from, step);
        if (past == step || (_ahead != default && Vector2.Dot(from - _heldUpAt, ahead) < Further))
            return step;
        (_ahead, _side, _heldUpAt) = (ahead, MathF.Sign(Vector2.Dot(past, Right(ahead))), from);
        return past;
    }

    private static Vector2 Right(Vector2 ahead) => new(ahead.Y, -ahead.X);
}
