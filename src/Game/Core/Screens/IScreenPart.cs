namespace Quendal.Core;

/// <summary>What a scene finds by class and identifier, sets up and takes down: a controller or a view.</summary>
internal interface IScreenPart
{
    string ID { get; }

    void RegisterToLocator();

    void Preinitialize();

    void TryDeinitialize();
}
