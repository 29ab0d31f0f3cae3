using Quendal.Core;

namespace Quendal.Characters;

// unfinished
/// <summary>One of the buttons that charge an attack.</summary>
internal abstract class ChargeInputModule : BaseModule;

/// <summary>The button beside the stick on the screen.</summary>
internal sealed class VirtualButtonChargeModule : ChargeInputModule;

/// <summary>The "Charge" action of keys and pads.</summary>
internal sealed class JoystickButtonChargeModule : ChargeInputModule;
