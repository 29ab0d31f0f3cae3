using System.Text.Json.Serialization;

namespace Quendal.Engine;

/// <summary>What a map, or a block of input, is about.</summary>
[Flags]
[JsonConverter(typeof(JsonStringEnumConverter<InputScope>))]
public enum InputScope { None = 0, Interface = 1, Gameplay = 2, All = Interface | Gameplay }
