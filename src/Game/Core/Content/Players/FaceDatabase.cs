/*
 * Picks a face for a player's role from the face definitions of the database.
 */
using System.Text.Json.Serialization;

namespace Vantrel.Kickvale;

public sealed class FaceDatabase : BaseLevelDatabase<FaceDefinition>
{
    public FaceLook? DefaultHomeSkin { get; init; }
    public FaceLook? DefaultAwaySkin { get; init; }

    [JsonIgnore] public FaceLook? DefaultFace => GetFaceByRole(PlayerRolePosition.None, PlayerRoleSide.None);

    public FaceLook? GetFaceByRole(PlayerRole role) => GetFaceByRole(role.Position, role.Side);
    /// <summary>
    /// Position and side must both match; the first such definition wins, and without one the
    /// result is null, not DefaultFace.
    /// </summary>
    public FaceLook? GetFaceByRole(PlayerRolePosition pos, PlayerRoleSide side) =>
        AllLevels.FirstOrDefault(face => face.Position == pos && face.Side == side)?.RandomFace;
}
