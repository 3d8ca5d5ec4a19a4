using System.Numerics;
using static Vantrel.Kickvale.CameraFollowType;

namespace Vantrel.Kickvale;

/// <summary>How each mode of the match camera looks at the pitch.</summary>
public static class CameraModes
{
    // The usual view: from the near stand, low enough to see faces and high enough to see whom to pass to.
    public const float Height = 46, Distance = 70, Pitch = 31, FieldOfView = 34;

    private const int Count = 26;
    private static readonly Vector3 s_side = new(Pitch, 0, 0);

    /// <summary>The table is one camera's own, since its pitch sets the boxes.</summary>
    public static CameraMode[] Create()
    {
        var modes = new CameraMode[Count];
        // Numbers without a name look as usual.
        for (int i = 0; i < Count; i++) modes[i] = Side(tilts: true, focuses: true);
        modes[Core.CameraModeFulltime] = new(Moving) { DistanceOffset = new(0, 20, -42), RotationOffset = new(22, 0, 0), FieldOfView = 40 };
        modes[Core.CameraModeMatchKickoff] = new(Animated) { AnimTrigger = CameraFlights.Kickoff, FieldOfView = FieldOfView };
        modes[Core.CameraModeMatchPreview] = new(Animated) { AnimTrigger = CameraFlights.Preview, FieldOfView = 48 };
        modes[Core.CameraModeMatchPreviewInit] = new(Static) { DistanceOffset = new(-34, 6, 24), RotationOffset = new(3, 12, 0), FieldOfView = 48 };
        modes[Core.CameraModePenaltyHome] = Penalty(1);
        modes[Core.CameraModePenaltyAway] = Penalty(-1);
        modes[Core.CameraModeDefaultNoTiltNoFocus] = Side(tilts: false, focuses: false);
        modes[Core.CameraModeDefaultNoTilt] = Side(tilts: false, focuses: true);
        modes[Core.CameraModeDefaultNoTiltWithOffset] = Side(tilts: false, focuses: true, ahead: 14);
        modes[Core.CameraModeHigherNoTiltWithOffset] = Side(tilts: false, focuses: true, ahead: 14, higher: 1.25f);
        modes[Core.CameraModeCorner] = new(Relative) { DistanceOffset = new(0, 14, 0), RotationOffset = new(11, 0, 0), FieldOfView = 44 };
        modes[Core.CameraModeFreeKick] = new(Relative) { DistanceOffset = new(0, 11, 0), RotationOffset = new(9, 0, 0), FieldOfView = 44 };
        modes[Core.CameraModeTrophyCelebration] = new(Static) { DistanceOffset = new(0, 8, -26), RotationOffset = new(5, 0, 0), FieldOfView = 36 };
        // Behind the human's team, which changes ends at half-time.
        modes[^2] = Behind(1);
        modes[^1] = Behind(-1);
        return modes;
    }

    private static CameraMode Side(bool tilts, bool focuses, float ahead = 0, float higher = 1) => new(Moving)
    {
        DistanceOffset = new(ahead, Height * higher, -Distance * higher),
        RotationOffset = s_side,
        FieldOfView = FieldOfView,
        UseClamp = higher == 1,
        UseTilt = tilts,
        BallFocus = focuses,
    };

    private static CameraMode Penalty(int side) => new(Static)
    {
        DistanceOffset = new(side * (PitchSize.PenaltySpot - 40), 19, 0),
        RotationOffset = new(17, side * 90, 0),
        FieldOfView = 32,
    };

    private static CameraMode Behind(int way) => new(Moving) { DistanceOffset = new(-way * 46, 30, 0), RotationOffset = new(26, way * 90, 0), FieldOfView = 44, BallFocus = true };
}
