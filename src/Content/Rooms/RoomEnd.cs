namespace Quendal.Content;

/// <summary>How a piece of a room ends: open towards the next one, closed, or with doors. Two of them may stand to one side.</summary>
internal enum RoomEnd { Open, Closed, OneDoor, TwoDoors, BossDoor, DoorsApart, DoorsLeft, DoorsRight }
