using System.Text.Json;
using Quendal.Data;

namespace Quendal.Online;

/// <summary>
/// What the cloud holds: a save, and a summary beside it. The save's own bytes tell its date and figures, since an upload may have broken off between the two;
/// the summary only speaks for bytes that this game cannot read.
/// </summary>
internal sealed class CloudCopy
{
    private readonly SaveBinaryData? _save;

    public CloudCopy(byte[]? data, string summary)
    {
        Data = data;
        _save = data is null ? null : SaveBinaryData.Read(data);
        IsMissing = data is null && summary == "";
        Summary = _save is null ? Read(summary) : CloudSaveMetaData.Of(_save);
    }

    /// <summary>The cloud holds neither entry; with only one of them, the other may still be on its way.</summary>
    public bool IsMissing { get; }

    public byte[]? Data { get; }

    /// <summary>Null when nothing tells what the save is.</summary>
    public CloudSaveMetaData? Summary { get; }

    /// <summary>Whether this game can go on from it.</summary>
    public bool IsPlayable => _save is { Version: <= SaveBinaryData.SERIALIZE_VERSION };

    private static CloudSaveMetaData? Read(string summary)
    {
        try
        {
            return summary == "" ? null : Json.Read<CloudSaveMetaData>(summary);
        }
        catch (JsonException failure)
        {
            Log.Warning($"The summary of the cloud save cannot be read: {failure.Message}");
            return null;
        }
    }
}
