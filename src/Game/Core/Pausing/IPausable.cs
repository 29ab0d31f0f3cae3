namespace Quendal.Core;

/// <summary>Stands still while the game is paused.</summary>
internal interface IPausable
{
    void Pause();

    void Unpause();
}
