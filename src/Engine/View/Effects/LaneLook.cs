/*
 * A plain choice among five named looks, without drawing code.
 */
namespace Quendal.Engine;

/// <summary>
/// Cracks is 0, so an unset value means Cracks.
/// </summary>
public enum LaneLook { Cracks, Table, Carpet, Light, Rails }
