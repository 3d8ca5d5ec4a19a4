/*
 * Picks a head for a role: the first face matching both position and side supplies a random
 * variant, or null without a match or variants.
 */
namespace Vantrel.Kickvale;

public sealed class FaceDatabase : BaseLevelDatabase<FaceDefinition>
{
    public HeadLook? DefaultHomeSkin { get; init; }
    public HeadLook? DefaultAwaySkin { get; init; }

    public HeadLook? GetFaceByRole(PlayerRolePosition pos, PlayerRoleSide side) =>
        AllLevels.FirstOrDefault(face => face.Position == pos && face.Side == side)?.RandomFace;
}
