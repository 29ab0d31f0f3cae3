using Quendal.Characters;
using Quendal.Core;

namespace Quendal.Abilities;

// unfinished
/// <summary>Strikes crates and barrels near the hero.</summary>
internal sealed class LightningStrikeModule : BaseModule;

// unfinished
/// <summary>Watches as far as the bonus reaches.</summary>
internal sealed class LightningStrikeMapObjectModule : NearestMapObjectModule;
