using System.Text;
using System.Text.Json;

namespace Quendal.Engine;

/// <summary>
/// One record in a file of its own in the user folder. A file that cannot be read is put aside under another name and the record starts anew, and so is one
/// that came to light later, with a disk that was connected after the start. A disk that cannot be written does not stop the game, and is logged once.
/// </summary>
internal sealed class StoredRecord<T>(string name) where T : new()
{
    private readonly string _file = name + ".json";
    private byte[]? _onDisk;

    /// <summary>The record began anew because its file could not be read: an absent value may have been lost.</summary>
    public bool IsLost { get; private set; }

    /// <summary>The last attempt to write it failed.</summary>
    public bool IsRefused { get; private set; }

    public T Load()
    {
        try
        {
            if (!Files.Exists(_file))
                return new T();
            _onDisk = Files.ReadWhole(_file);
            return Json.Read<T>(Encoding.UTF8.GetString(_onDisk)) ?? throw new JsonException("It is empty");
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException or JsonException)
        {
            IsLost = true;
            Log.Warning($"{_file} could not be read and starts anew{PutAside("unreadable")}: {failure.Message}");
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
            if (!Files.IsStill(_file, _onDisk))
                Log.Warning($"Another {_file} was found{PutAside("found")}");
            Files.WriteWhole(_file, bytes);
            (_onDisk, IsRefused) = (bytes, false);
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            if (!IsRefused)
                Log.Error($"{_file} could not be written: {failure.Message}");
            IsRefused = true;
        }
    }

    private string PutAside(string reason)
    {
        var aside = $"{name}.{reason}.json";
        try
        {
            Files.Move(_file, aside, overwrite: true);
            return $"; the old one is now {aside}";
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            return "";
        }
    }
}
