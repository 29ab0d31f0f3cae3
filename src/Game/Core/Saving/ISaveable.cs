namespace Quendal.Core;

/// <summary>Keeps a part of the player's progress; asked by <see cref="SaveSystem"/>.</summary>
internal interface ISaveable
{
    void Save(bool invokeCloudSave);
}
