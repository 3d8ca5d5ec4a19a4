using System.Numerics;
using Vantrel.Engine;
using static Vantrel.Kickvale.CameraFollowType;

namespace Vantrel.Kickvale;

/// <summary>The view of each mode of the automatic camera: levels, the replay, and the moments around a match.</summary>
internal static class CameraModes
{
    // The usual view: as far away and with as long a lens as on television, so that at least two players besides the one on the ball are
    // always visible.
    public const float Height = 54, Distance = 94, Pitch = 30, FieldOfView = 30;

    /// <summary>Follows whatever target it is given.</summary>
    public const int Replay = 1;

    private const int Count = 26;
    private const float Ahead = 14, Higher = 1.22f, BehindRoof = 45, BeforeStand = 41, FarthestFromAbove = 72;
    /// <summary>The higher camera goes back as far as its target does, and has more of the near stand below it.</summary>
    private const float BehindNearStand = 65;
    private static readonly Vector3 s_side = new(Pitch, 0, 0);

    /// <summary>Each camera has its own table, because its pitch determines the boxes.</summary>
    public static CameraMode[] Create()
    {
        var modes = new CameraMode[Count];
        // Modes without a name use the usual view.
        for (int i = 0; i < Count; i++) modes[i] = Side(tilts: true, focuses: true);
        // Closer than the match is ever shown, since a replay has to show how it was done.
        modes[Replay] = new(Moving)
        {
            DistanceOffset = new(0, 30, -54),
            RotationOffset = new(28, 0, 0),
            FieldOfView = 27,
            Near = BeforeStand,
            IsLevel = true,
            Tall = FromAbove(73, 27, PitchSize.Length, nearest: -75),
        };
        // The whole stadium, behind the result.
        modes[Core.CameraModeFulltime] = new(Static) { DistanceOffset = new(-88, 33, -70), RotationOffset = new(13, 49, 0), FieldOfView = 44 };
        modes[Core.CameraModeMatchKickoff] = new(Animated) { AnimTrigger = CameraFlights.Kickoff, FieldOfView = 32 };
        modes[Core.CameraModeMatchPreview] = new(Animated) { AnimTrigger = CameraFlights.Preview, FieldOfView = 42 };
        modes[Core.CameraModeMatchPreviewInit] = new(Static)
        {
            DistanceOffset = CameraFlights.TunnelPlace,
            RotationOffset = CameraFlights.TunnelAngles,
            FieldOfView = 42,
        };
        modes[Core.CameraModeMatchGoalHome] = BehindGoal(-1);
        modes[Core.CameraModeMatchGoalAway] = BehindGoal(1);
        // "Home" shows the left goal, "away" the right one.
        modes[Core.CameraModePenaltyHome] = Penalty(-1);
        modes[Core.CameraModePenaltyAway] = Penalty(1);
        modes[Core.CameraModeDefaultNoTiltNoFocus] = Side(tilts: false, focuses: false);
        modes[Core.CameraModeDefaultNoTilt] = Side(tilts: false, focuses: true);
        modes[Core.CameraModeDefaultNoTiltWithOffset] = Side(tilts: false, focuses: true, Ahead);
        modes[Core.CameraModeHigherNoTiltWithOffset] = Side(tilts: false, focuses: true, Ahead, Higher);
        // From behind the taker, as in a match.
        modes[Core.CameraModeCorner] = new(Relative)
        {
            DistanceOffset = new(0, 12, 0),
            RotationOffset = new(21, 0, 0),
            FieldOfView = 45,
            // The boards of a level's ground are a little further in.
            Near = MatchShots.BeforeTaker + 0.5f,
            IsAboveBoards = true,
        };
        modes[Core.CameraModeFreeKick] = new(Relative) { DistanceOffset = new(0, 10.5f, 0), RotationOffset = new(11.5f, 0, 0), FieldOfView = 32 };
        modes[Core.CameraModeTrophyCelebration] = new(Static) { DistanceOffset = new(-4, 3.2f, -22), RotationOffset = new(-3, 8, 0), FieldOfView = 24 };
        modes[Core.CameraModeGoalkeeperKickIn] = new(Static) { DistanceOffset = new(-126, 32, 0), RotationOffset = new(27, 90, 0), FieldOfView = 36 };
        // Behind the user's team, which changes ends at half-time.
        modes[^2] = Behind(1);
        modes[^1] = Behind(-1);
        return modes;
    }

    private static CameraMode Side(bool tilts, bool focuses, float ahead = 0, float higher = 1) => new(Moving)
    {
        DistanceOffset = new(ahead, Height * higher, -Distance * higher),
        RotationOffset = s_side,
        FieldOfView = FieldOfView,
        Near = higher == 1 ? BehindRoof : BehindNearStand,
        UseClamp = higher == 1,
        UseTilt = tilts,
        BallFocus = focuses,
        Tall = FromAbove(new Vector2(Height, Distance).Length() * higher, FieldOfView, higher == 1 ? FarthestFromAbove : PitchSize.Length, -55, tilts, focuses, ahead),
    };

    /// <summary>For tall windows: from the stand, the lower third of the view would be the boards and the spectators below it.</summary>
    /// <param name="away">Distance from the followed point.</param>
    /// <param name="farthest">How far the camera moves along the pitch.</param>
    /// <param name="nearest">How far back it moves. Beyond this, it would show the near stand.</param>
    private static CameraMode FromAbove(float away, float fieldOfView, float farthest, float nearest, bool tilts = false, bool focuses = false, float ahead = 0)
    {
        const float pitch = 58;
        var (down, back) = MathF.SinCos(pitch * Geometry.Radians);
        var mode = new CameraMode(Moving)
        {
            DistanceOffset = new(ahead, away * down, -away * back),
            RotationOffset = new(pitch, 0, 0),
            FieldOfView = fieldOfView,
            Near = BehindRoof,
            IsLevel = true,
            UseClamp = true,
            UseTilt = tilts,
            BallFocus = focuses,
        };
        mode.SetMinClamp(new(-farthest, 0, nearest));
        mode.SetMaxClamp(new(farthest, 0, PitchSize.Width));
        return mode;
    }

    private static CameraMode Penalty(int side) => new(Static)
    {
        DistanceOffset = new(side * 45, 10.5f, 5),
        RotationOffset = new(10.4f, side * 96, 0),
        FieldOfView = 27,
    };

    private static CameraMode BehindGoal(int side) => new(Static)
    {
        DistanceOffset = new(side * 116, 12, 16),
        RotationOffset = new(12, side * -100, 0),
        FieldOfView = 40,
    };

    private static CameraMode Behind(int way)
    {
        // It goes back to the first rows behind the user's own goal, but not so far forward that his attackers disappear below it.
        const float back = 133, front = 32, side = 36;
        var mode = new CameraMode(Moving)
        {
            DistanceOffset = new(-way * 52, 31, 0),
            RotationOffset = new(24, way * 90, 0),
            FieldOfView = 42,
            BallFocus = true,
            UseClamp = true,
            // Corners and crosses would otherwise begin with the goal outside the view.
            SeeksGoal = 0.5f,
            PlayerFrom = 44,
            IsLevel = true,
        };
        mode.SetMinClamp(new(way > 0 ? -back : -front, 0, -side));
        mode.SetMaxClamp(new(way > 0 ? front : back, 0, side));
        return mode;
    }
}
