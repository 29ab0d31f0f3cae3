using Quendal.Core;
using Quendal.Dungeon;

namespace Quendal.Characters;

/// <summary>The thing in the room that a character turns to.</summary>
internal abstract class BaseMapObjectModule : BaseModule
{
    public MapObject? MapObject { get; set; }
}
