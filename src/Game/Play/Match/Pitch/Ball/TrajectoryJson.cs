using System.Text.Json;
using System.Text.Json.Serialization;

namespace Vantrel.Kickvale;

/// <summary>Generated readers for the recorded shots.</summary>
[JsonSourceGenerationOptions(JsonSerializerDefaults.Web)]
[JsonSerializable(typeof(TrajectoryRow[]))]
internal sealed partial class TrajectoryJson : JsonSerializerContext;
