/*
 * Numbers two separate sets of cameras, the match camera's modes and the cinematic ones. Both are
 * plain ints with overlapping values, so the compiler does not notice a mix-up: 2 is the default
 * mode in the first set and VirtualCameraGoalLeft in the second. A value may change only together
 * with the list that it points into.
 */
namespace Vantrel.Kickvale;

public static partial class Core
{
    // Indices into the match camera's table of modes. 0, 1, 4 to 6, 9 and 19 have no name.
    public const int CameraModeDefault = 2;
    public const int CameraModeFulltime = 3;
    public const int CameraModeMatchKickoff = 7;
    public const int CameraModeMatchPreview = 8;
    public const int CameraModeMatchGoalHome = 10;
    public const int CameraModeMatchGoalAway = 11;
    public const int CameraModeMatchPreviewInit = 12;
    /// <summary>
    /// As with the goal modes 10 and 11, the away side is the home side plus 1.
    /// </summary>
    public const int CameraModePenaltyHome = 13;
    public const int CameraModePenaltyAway = 14;
    public const int CameraModeDefaultNoTiltNoFocus = 15;
    public const int CameraModeCorner = 16;
    public const int CameraModeDefaultNoTilt = 17;
    public const int CameraModeFreeKick = 18;
    public const int CameraModeDefaultNoTiltWithOffset = 20;
    public const int CameraModeTrophyCelebration = 21;
    public const int CameraModeHigherNoTiltWithOffset = 22;
    public const int CameraModeGoalkeeperKickIn = 23;

    // The cinematic cameras.
    public const int VirtualCameraGoalInitLeft = 0;
    /// <summary>
    /// The three goal shots of the left side come first, then those of the right, so right is left
    /// plus 3: 1 becomes 4.
    /// </summary>
    public const int VirtualCameraGoalStartLeft = 1;
    public const int VirtualCameraGoalLeft = 2;
    public const int VirtualCameraGoalInitRight = 3;
    public const int VirtualCameraGoalStartRight = 4;
    public const int VirtualCameraGoalRight = 5;
    public const int VirtualCameraOwnGoalLeft = 6;
    public const int VirtualCameraOwnGoalRight = 7;
    public const int VirtualCameraMatch = 8;
    public const int VirtualCameraKickOff = 9;
    /// <summary>
    /// From here to 21 the sides alternate, left even and right odd, so right is left plus 1.
    /// </summary>
    public const int VirtualCamera_GK_KickOff_Left = 10;
    public const int VirtualCamera_GK_KickOff_Right = 11;
    public const int VirtualCamera_NearGoalLeft = 12;
    public const int VirtualCamera_NearGoalRight = 13;
    public const int VirtualCamera_5kaLeft = 14;
    public const int VirtualCamera_5kaRight = 15;
    public const int VirtualCamera_PenaltyLeft = 16;
    public const int VirtualCamera_PenaltyRight = 17;
    public const int VirtualCamera_CornerTopLeft = 18;
    public const int VirtualCamera_CornerTopRight = 19;
    public const int VirtualCamera_CornerBottomLeft = 20;
    public const int VirtualCamera_CornerBottomRight = 21;
    /// <summary>
    /// Bottom comes before top here, while the corners above begin with the top.
    /// </summary>
    public const int VirtualCamera_ThrowinBottom = 22;
    public const int VirtualCamera_ThrowinTop = 23;
    public const int VirtualCamera_Trophy = 24;
    /// <summary>
    /// Here left is odd, so testing for an even number does not tell the side.
    /// </summary>
    public const int VirtualCamera_CornerTakerLeft = 25;
    public const int VirtualCamera_CornerTakerRight = 26;
    public const int VirtualCamera_ThrowinGantry = 27;
}
