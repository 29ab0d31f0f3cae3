using Quendal.Characters;

namespace Quendal.Abilities;

/// <summary>A line of light between two fighters.</summary>
internal sealed class Chain : ClingingEffect
{
    /// <summary>The radius of the ring in which it tears.</summary>
    public const float Ring = 1;

    private Character? _from, _to;

    public Vector3 From { get; private set; }
    public Vector3 To { get; private set; }

    /// <summary>0 to 1: how far it has come from the one who throws it.</summary>
    public float Reach { get; set; }

    /// <summary>0 to 1: at 1 it is too short, and tears.</summary>
    public float Strain { get; set; }

    /// <summary>The share of its length at which it was torn; 1 if it has struck.</summary>
    public float TornAt { get; private set; }

    /// <summary>Whoever gets there tears it.</summary>
    public Vector3 Shelter { get; private set; }

    public bool IsTorn => IsOver && TornAt < 1;

    /// <summary>Whom it holds; null once it is over.</summary>
    public Character? Held => IsOver ? null : _to;

    public void Tie(Character from, Character to, string words, Vector3 shelter)
    {
        (_from, _to, Reach, Strain, TornAt, Shelter) = (from, to, 0, 0, 0, shelter);
        Follow(from, to);
        Begin(words);
    }

    public void Tear(float at)
    {
        TornAt = at;
        End();
    }

    /// <summary>It has struck.</summary>
    public void Close() => Tear(1);

    protected override void EachFrameLate()
    {
        if (IsOver)
            return;
        if (!_from.Exists() || !_to.Exists())
        {
            GoOut();
            return;
        }

        Follow(_from, _to);
        TellWhatToDo();
    }

    private void Follow(Character from, Character to) => (From, To) = (from.Object.Position, to.Object.Position);
}
