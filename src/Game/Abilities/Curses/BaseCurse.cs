namespace Quendal.Abilities;

/// <summary>A handicap for the rest of the run, until it is cleansed. Its values come from its design record by name.</summary>
internal abstract class BaseCurse
{
    public int ID { get; set; }

    public abstract void Activate();

    public abstract void Deactivate();
}
