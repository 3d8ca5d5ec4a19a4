using System.Numerics;

namespace Vantrel.Kickvale;

/// <summary>
/// The match as on television: the familiar high camera on the near stand, and a few others for moments that they show better. Numbered as
/// in <see cref="Core"/>.
/// </summary>
internal static class MatchShots
{
    /// <summary>How much of the pitch fits between the lower and upper edge in open play, whether the ball is near or far.</summary>
    public const float Tall = 68;
    /// <summary>The same for a throw-in on the far side, where the thrower would otherwise be lost in front of the boards.</summary>
    public const float TallAtFarLine = 45, Widens = 0.5f;

    // The gantry is in front of the upper tier of the near stand.
    private const float Gantry = 56, GantryAway = -104;
    private static readonly (Vector3, Vector3) s_gantry = (new(-FarthestAim, Gantry, -98), new(FarthestAim, Gantry, -88));

    /// <summary>
    /// In a tall window, open play is shown from above the near line: from the stand, half of the view would be stands. How far the camera
    /// rises, and how much of the usual view it then shows.
    /// </summary>
    public static readonly Vector3 Rises = new(0, 84, 5);
    public const float ShownFromAbove = 0.7f, LowerHalfway = 9;
    /// <summary>Nothing nearer than this is drawn: on its way up, the camera passes through the roof.</summary>
    public const float AboveRoof = 42;
    /// <summary>The nearest place worth showing: from above, the boards in front of the near stand.</summary>
    public const float Nearest = -PitchSize.TouchLine - 30, NearestFromAbove = -PitchSize.TouchLine - 10;
    /// <summary>Width of the window divided by its height at which the camera begins to rise, and at which it is highest.</summary>
    public const float RisesAt = 1, HighestAt = 0.65f;

    /// <summary>The stands aren't worth much of the view, so play near a line stays near the edge of it.</summary>
    private static readonly (Vector3, Vector3) s_betweenStands = (new(-FarthestAim, -10, -36), new(FarthestAim, 2, 34));
    /// <summary>The same for the ends of the pitch: how far from the halfway line the view is aimed in open play.</summary>
    public const float FarthestAim = 74;

    /// <summary>At a throw-in on the near side, the view ends at the boards.</summary>
    private static readonly (Vector3, Vector3) s_beforeNearBoards = (new(-FarthestAim, -10, -33), new(FarthestAim, 2, 34));

    /// <summary>The area between the boards.</summary>
    private static readonly (Vector3, Vector3) s_grass = (new(-106, 0, -68), new(106, 10, 68));

    /// <summary>Anyone closer would be cut off at chest height by the lower edge.</summary>
    private const float BeforeTheRun = 55;

    /// <summary>At corners, nothing nearer than the taker is drawn.</summary>
    public const float BeforeTaker = 13;
    public static readonly Vector3 BehindTaker = new(-95, 12, -80);

    /// <summary>The thrower on the far side is so close to the dugouts that the camera looks over their roofs.</summary>
    private const float BehindDugout = 5.5f;

    /// <summary>When the user aims a goal kick, the camera turns through the beams under the roof of the small stadium.</summary>
    private const float BehindBeams = 20;

    /// <summary>In open play, the ball has three times as much influence on the view as the centre of play.</summary>
    public const float BallInAim = 3, GameInAim = 1;
    /// <summary>
    /// Near a goal, its penalty spot also has some influence: the goal comes into view early, and the stand behind it never fills the view.
    /// </summary>
    public const float SpotInAim = 1.2f, SpotTurnsIn = 0.9f;
    /// <summary>How far from the halfway line it begins to have this influence if this goal is under attack.</summary>
    public const float NearGoal = 13;
    /// <summary>
    /// How far ahead of the ball the view is aimed, and how far while the user's goalkeeper has it in his hands, because his kicks are long.
    /// </summary>
    public const float LooksAhead = 26, LooksUpfield = 70;
    /// <summary>
    /// About how many seconds the view takes to change sides after the ball has been lost. For a user who clicks on the pitch, it takes longer: what he points at
    /// must not slip away under the mouse just when he has won the ball.
    /// </summary>
    public const float TurnsIn = 0.4f, TurnsForPointerIn = 0.6f;
    /// <summary>
    /// How many seconds a team must have had the ball before the view changes sides, and how many if it has stopped the user's attack near its own goal and one
    /// of his players is this close to the ball. The longer wait applies in full this far from the halfway line.
    /// </summary>
    public const float WaitsForWinner = 0.1f, WaitsForDuel = 1.1f, Contested = 8, DuelNearGoal = 50;
    /// <summary>How far towards its receiver the view precedes a pass, as a fraction of the distance.</summary>
    public const float FollowsPass = 0.5f;
    /// <summary>How far play may move before the view follows it.</summary>
    public static readonly Vector3 Idle = new(3, 0, 6);
    /// <summary>
    /// A pass longer than this widens the view by the rest of its way, up to a limit, so that ball and receiver fit into it; and how quickly.
    /// </summary>
    public const float LongPass = 35, MostWidened = 20, WidensForPass = 0.2f;
    /// <summary>How long a pass has to be for the view to follow it without any hurry, because it is in the air for long enough.</summary>
    public const float LongestPass = 60;
    /// <summary>How much less of the pitch is shown in a far corner, and where that begins and is complete.</summary>
    public const float CloserInCorner = 13;
    public static readonly Vector3 CornerFrom = new(40, 0, 15), CornerTo = new(75, 0, 45);
    /// <summary>How tall the view may become to show everything that the user needs to see.</summary>
    public const float Tallest = 90;
    public static readonly Vector3 AimOffset = new(0, 0, 2);
    /// <summary>How many seconds the view usually lags behind, and how many when something is out of it.</summary>
    public const float Lag = 0.45f, HurriedLag = 0.24f, HurriesAt = 12;
    /// <summary>Influence of the ball, the players and the last member on the centre of play.</summary>
    public const float BallWeight = 8, PlayerWeight = 0.35f, KeeperWeight = 0.3f;

    public static MatchShot[] Create()
    {
        var shots = new MatchShot[28];

        // The scorer first runs from the halfway line past his crowd; then the camera runs backwards in front of him; then he is in the
        // corner, and the others join him.
        Corners(Core.VirtualCameraGoalInitLeft, Core.VirtualCameraGoalInitRight, "the run", new("", 10)
        {
            StartPosition = new(0, 13, 0),
            LookAtOffset = new(0, 3.2f, 0),
            LookAtLag = 0.08f,
            Near = BeforeTheRun,
            NearInTallWindow = 16,
        });
        foreach (int face in (ReadOnlySpan<int>)[Core.VirtualCameraGoalStartLeft, Core.VirtualCameraGoalStartRight])
        {
            shots[face] = new("before the scorer", 30)
            {
                FollowOffset = new(-9, 2.6f, 15),
                FollowLag = 0.12f,
                Rails = s_grass,
                LeastDistance = 15,
                LookAtOffset = new(0, 2, 0),
                LookAtLag = 0.12f,
                Framing = 13,
            };
        }
        Corners(Core.VirtualCameraGoalLeft, Core.VirtualCameraGoalRight, "the corner", new("", 18)
        {
            StartPosition = new(52, 3.8f, 67),
            LookAtOffset = new(0, 2.2f, 0),
            LookAtLag = 0.3f,
            Framing = 13,
        });
        Both(Core.VirtualCameraOwnGoalLeft, Core.VirtualCameraOwnGoalRight, "own goal", new("", 25)
        {
            StartPosition = new(0, 4, -14),
            LookAtOffset = new(0, 0.9f, 0),
            LookAtLag = 0.4f,
            Framing = 11.5f,
        });

        shots[Core.VirtualCameraMatch] = new("open play", 28, 1.2f)
        {
            Near = AboveRoof,
            FollowOffset = new(0, Gantry, GantryAway),
            FollowLag = 0,
            FollowsAim = true,
            Rails = s_gantry,
            LookAtOffset = AimOffset,
            LookAtLag = Lag,
            LookAtRails = s_betweenStands,
            Framing = Tall,
        };
        // Open play turns to a goal by itself, so these show the same.
        shots[Core.VirtualCamera_NearGoalLeft] = shots[Core.VirtualCamera_NearGoalRight] = shots[Core.VirtualCameraMatch];
        shots[Core.VirtualCameraKickOff] = new("kick-off", 32, 1)
        {
            StartPosition = CameraFlights.KickoffPlace,
            StartEulerAngles = CameraFlights.KickoffAngles,
        };

        Both(Core.VirtualCamera_GK_KickOff_Left, Core.VirtualCamera_GK_KickOff_Right, "out of his hands", new("", 36, 0.9f)
        {
            StartPosition = new(-126, 32, 0),
            LookAtOffset = new(22, 0, 0),
            LookAtLag = 0.5f,
        });
        // Behind the ball, which is to the kicker's left in front of either goal.
        shots[Core.VirtualCamera_5kaLeft] = new("goal kick, left", 42)
        {
            Near = BehindBeams,
            StartPosition = new(-126, 34, 8),
            StartEulerAngles = new(29, 90, 0),
        };
        shots[Core.VirtualCamera_5kaRight] = shots[Core.VirtualCamera_5kaLeft]!.Turned("goal kick, right");
        Both(Core.VirtualCamera_PenaltyLeft, Core.VirtualCamera_PenaltyRight, "penalty", new("", 27)
        {
            StartPosition = new(-45, 10.5f, 5),
            StartEulerAngles = new(10.4f, -96, 0),
        });
        // From the gantry, the taker, the box and the goal are all in view, and the ball stays visible all the way.
        Both(Core.VirtualCamera_CornerTopLeft, Core.VirtualCamera_CornerTopRight, "corner, far side", new("", 26)
        {
            StartPosition = new(-62, Gantry, -96),
            StartEulerAngles = new(27.4f, -11.5f, 0),
        });
        // Behind the taker, inside the stand. The taker is next to the on-screen stick or button,
        // and the penalty area is below the score.
        Both(Core.VirtualCamera_CornerBottomLeft, Core.VirtualCamera_CornerBottomRight, "corner, near side", new("", 45)
        {
            Near = BeforeTaker,
            StartPosition = BehindTaker,
            StartEulerAngles = new(21, 5.5f, 0),
            EndsAtStand = -1,
        });
        // If the user takes a corner on the far side, he looks along it from behind the taker as well.
        shots[Core.VirtualCamera_CornerTakerLeft] = shots[Core.VirtualCamera_CornerBottomRight]!.Turned("corner by the user, left");
        shots[Core.VirtualCamera_CornerTakerRight] = shots[Core.VirtualCamera_CornerBottomLeft]!.Turned("corner by the user, right");
        // Over the thrower's shoulder.
        shots[Core.VirtualCamera_ThrowinBottom] = new("throw-in, near side", 50)
        {
            FollowOffset = new(2.6f, 9.3f, -7.4f),
            FollowLag = 0,
            ChangesShoulder = true,
            StartEulerAngles = new(18, 0, 0),
        };
        shots[Core.VirtualCamera_ThrowinTop] = new("throw-in, far side", 50)
        {
            FollowOffset = new(-2.2f, 8.1f, 5.7f),
            FollowLag = 0,
            ChangesShoulder = true,
            Near = BehindDugout,
            StartEulerAngles = new(18, 180, 0),
        };
        // Throw-ins on the near side by opponents or with gestures, from straight behind. At an angle, the boards and the stand would be seen
        // from above.
        shots[Core.VirtualCamera_ThrowinGantry] = shots[Core.VirtualCameraMatch]! with
        {
            Name = "throw-in from the stand",
            LookAtRails = s_beforeNearBoards,
        };
        shots[Core.VirtualCamera_Trophy] = new("trophy", 24)
        {
            StartPosition = new(-4, 3.2f, -22),
            StartEulerAngles = new(-3, 8, 0),
        };
        return shots;

        void Both(int left, int right, string name, MatchShot shot)
        {
            shots[left] = shot with { Name = $"{name}, left" };
            shots[right] = shot.Mirrored($"{name}, right");
        }

        void Corners(int left, int right, string name, MatchShot shot)
        {
            shots[left] = shot with { Name = $"{name}, left" };
            shots[right] = shot.Turned($"{name}, right");
        }
    }
}
