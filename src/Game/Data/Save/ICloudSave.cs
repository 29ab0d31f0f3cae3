namespace Quendal.Data;

/// <summary>What <see cref="SaveGameStorage"/> needs of the cloud save. Register it under this type before the save is loaded.</summary>
internal interface ICloudSave
{
    /// <summary>Whether the player has chosen automatic syncing.</summary>
    bool SyncAutomatically { get; }

    bool IsSyncing { get; }

    /// <summary>Puts the cloud's save in the place of the one on this machine; false if that fails.</summary>
    Func<byte[], bool>? HandleUpdatedCloudData { get; set; }

    void SetSaveGameStorage(SaveGameStorage storage);

    void Synchronize(Action<bool>? onCompleted);

    /// <summary>
    /// Takes every save; <paramref name="sync"/> tells whether the cloud was asked for, <paramref name="ignoreUser"/> whether anyone may be signed in.
    /// </summary>
    void SetDataToCloudSave(byte[] data, DateTime created, bool sync, bool ignoreUser);
}
