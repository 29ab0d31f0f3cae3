namespace Quendal.Content;

/// <summary>
/// How one walks through a ground: straight up, round something in its middle on either side, round a corner, on past the picture, in from one side and out at
/// the other, or in at a far corner, down, and up again.
/// </summary>
internal enum Course { Up, Round, Bent, Long, Across, Down }
