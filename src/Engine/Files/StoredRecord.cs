using System.Text;
using System.Text.Json;

namespace Quendal.Engine;

/// <summary>
/// One record in a file of its own in the user folder. A file that cannot be read is put aside under another name and the record starts anew; a disk that
/// cannot be written does not stop the game, and is logged once.
/// </summary>
internal sealed class StoredRecord<T>(string name) where T : new()
{
    private readonly string _file = name + ".json", _aside = name + ".unreadable.json";
    private bool _unwritable;

    /// <summary>The record began anew because its file could not be read: an absent value may have been lost.</summary>
    public bool IsLost { get; private set; }

    public T Load()
    {
        try
        {
            return Files.Exists(_file) ? Json.Read<T>(Encoding.UTF8.GetString(Files.ReadWhole(_file))) ?? throw new JsonException("It is empty") : new T();
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException or JsonException)
        {
            IsLost = true;
            Log.Warning($"{_file} could not be read and starts anew{PutAside()}: {failure.Message}");
            return new T();
        }
    }

    /// <summary>Takes the record as it is now; it reaches the disk a moment later.</summary>
    public void Save(T record)
    {
        var bytes = Encoding.UTF8.GetBytes(Json.Write(record));
        Errands.Disk.Send(() => Write(bytes), _file);
    }

    private void Write(byte[] bytes)
    {
        try
        {
            Files.WriteWhole(_file, bytes);
            _unwritable = false;
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            if (!_unwritable)
                Log.Error($"{_file} could not be written: {failure.Message}");
            _unwritable = true;
        }
    }

    private string PutAside()
    {
        try
        {
            Files.Move(_file, _aside, overwrite: true);
            return $"; the old one is now {_aside}";
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            return "";
        }
    }
}
