namespace Quendal.Core;

/// <summary>A record that turns itself into bytes and back.</summary>
internal interface IBinaryData
{
    /// <summary>The format that <see cref="Serialize"/> writes.</summary>
    int SerializeVersion { get; }

    byte[] Serialize();

    void Load(byte[] data);
}
