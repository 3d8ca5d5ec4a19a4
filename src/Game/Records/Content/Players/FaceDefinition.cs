using System.Text.Json.Serialization;
using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>A face, possibly in several variants. A face assigned to a role is used for players without one of their own.</summary>
public sealed class FaceDefinition : BaseDatabaseDefinition
{
    public PlayerRolePosition Position { get; init; }
    public PlayerRoleSide Side { get; init; }
    public HeadLook[] FaceTextures { get; init; } = [];

    [JsonIgnore] public HeadLook? RandomFace => FaceTextures.Length switch { 0 => null, 1 => FaceTextures[0], _ => ShowChance.Pick(FaceTextures) };
}
