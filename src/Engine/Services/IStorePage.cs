namespace Quendal.Engine;

/// <summary>The game's own page in the store.</summary>
public interface IStorePage
{
    void AskForRating();

    void Open();
}

/// <summary>The desktop game has no such page.</summary>
public sealed class NoStorePage : IStorePage
{
    public void AskForRating() { }

    public void Open() { }
}
