/*
 * Selects the list from which MapEndChunk draws an end at random.
 */
namespace Quendal.Dungeon;

public enum EndChunkType { Common, Boss, Special }
