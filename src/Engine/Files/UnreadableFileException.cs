namespace Quendal.Engine;

/// <summary>What stands in the file's place can be opened and still gives no content: a folder, a damaged disk, far too many bytes.</summary>
public sealed class UnreadableFileException(string message, Exception? cause = null) : IOException(message, cause);
