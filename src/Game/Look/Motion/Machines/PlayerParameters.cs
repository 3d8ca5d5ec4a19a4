using Vantrel.Engine.Animation;

namespace Vantrel.Kickvale;

/// <summary>The parameters that control the animators of outfield players and goalkeepers.</summary>
public static class PlayerParameters
{
    /// <summary>The speed of all clips.</summary>
    public static readonly FloatParameter AnimationSpeed = new("animationSpeed");
    public static readonly FloatParameter AnimationOffset = new("animationOffset");

    // Movement.
    public static readonly FloatParameter Speed = new("speed");
    public static readonly FloatParameter Direction = new("direction");
    public static readonly FloatParameter Angle = new("angle");
    public static readonly FloatParameter XDot = new("xDot");
    public static readonly FloatParameter ZDot = new("zDot");
    public static readonly BoolParameter Defending = new("defending");
    public static readonly BoolParameter Strafing = new("strafing");
    public static readonly BoolParameter WaitForTurn = new("waitForTurn");
    public static readonly TriggerParameter Stop = new("stop");
    public static readonly TriggerParameter ForceStop = new("forcestop");

    // With the ball.
    public static readonly TriggerParameter Pass = new("pass");
    public static readonly FloatParameter PassAngle = new("passangle");
    /// <summary>The fraction of a pass or shot to skip when it begins.</summary>
    public static readonly FloatParameter KickStart = new("kickstart");
    public static readonly TriggerParameter Strike = new("kick");
    public static readonly IntParameter KickNumber = new("kicknum");
    /// <summary>The direction of a shot, in degrees to his right.</summary>
    public static readonly FloatParameter KickAngle = new("kickangle");
    public static readonly TriggerParameter Trick = new("trick");
    public static readonly IntParameter TrickNumber = new("tricknum");
    public static readonly TriggerParameter ThrowIn = new("throwin");
    public static readonly TriggerParameter RunUpRight = new("rohr");
    public static readonly TriggerParameter RunUpLeft = new("rohl");
    public static readonly FloatParameter RunUpSpeed = new("rohspeed");
    public static readonly FloatParameter RunUpStart = new("rohstart");

    // Without the ball.
    public static readonly TriggerParameter Tackle = new("tackle");
    /// <summary>Whether he runs on early after a kick or a standing tackle, his own or one that took the ball from him.</summary>
    public static readonly BoolParameter Recovers = new("recovers");
    public static readonly TriggerParameter Slide = new("slide");
    public static readonly TriggerParameter Stagger = new("stagger");
    public static readonly TriggerParameter Fall = new("fall");

    /// <summary>On which side he pushes against an opponent: 1 right, -1 left, 0 neither.</summary>
    public static readonly FloatParameter Shoulder = new("shoulder");

    // Celebrations and other special moments.
    /// <summary>-1 none, 0 to 2 stretching, 3, 4, 10 and 11 dejection, 5 holding up the trophy.</summary>
    public static readonly IntParameter Other = new("other");
    public static readonly BoolParameter Celebration = new("celebration");
    public static readonly IntParameter CelebrationNumber = new("celebrationnum");
    public static readonly BoolParameter BlockGoalAnimations = new("blockGoalAnimations");
    public static readonly TriggerParameter Special = new("m_special");
    public static readonly IntParameter SpecialId = new("m_specialID");

    // The goalkeeper.
    public static readonly TriggerParameter RushOut = new("gkVybeh");
    public static readonly IntParameter RushOutNumber = new("gkVybehNum");
    public static readonly TriggerParameter Save = new("gkJump");
    public static readonly IntParameter SaveNumber = new("gkJumpNum");
    public static readonly BoolParameter Mirrored = new("mirrored");
    /// <summary>The speed of a save: the later it starts, the faster it is.</summary>
    public static readonly FloatParameter SaveSpeed = new("gkJumpSpeed");
    /// <summary>The fraction of a catch to skip when it begins, because the ball is already in his hands.</summary>
    public static readonly FloatParameter SaveStart = new("gkJumpStart");
    public static readonly TriggerParameter Punt = new("vykop");
    public static readonly TriggerParameter HandThrow = new("passhands");
    public static readonly TriggerParameter LookBack = new("obzretie");
    /// <summary>Keeps the arms around the ball whatever the legs do.</summary>
    public static readonly BoolParameter BallInHands = new("ballInHands");

    // For trying things out.
    public static readonly BoolParameter ForcedStrafing = new("forcedStrafing");
    public static readonly FloatParameter ForcedStrafeX = new("forcedStrafX");
    public static readonly FloatParameter ForcedStrafeZ = new("forcedStrafZ");
    public static readonly BoolParameter ForceLocomotion = new("forceLocomotion");
    public static readonly FloatParameter ForcedSpeed = new("forcedSpeed");

    /// <summary>Controls an incoming ball with the inside of his foot, without breaking his stride.</summary>
    public static readonly TriggerParameter FirstTouch = new("firstTouch");
    /// <summary>Stretches a leg to the side, for a ball that passes him.</summary>
    public static readonly TriggerParameter StretchLeg = new("stretchLeg");
    /// <summary>Jumps to head a high ball.</summary>
    public static readonly TriggerParameter Jump = new("jump");
    /// <summary>Whether the ball he is about to play is at his head.</summary>
    public static readonly BoolParameter BallAtHead = new("ballAtHead");
    /// <summary>He has passed, shot or begun a trick since he got the ball.</summary>
    public static readonly BoolParameter HasPlayed = new("hasPlayed");
    /// <summary>Whether his left foot is on the ground and the right one is free, rather than the other way round.</summary>
    public static readonly BoolParameter StandsOnLeft = new("standsOnLeft");
    /// <summary>His speed when the current action began.</summary>
    public static readonly FloatParameter Momentum = new("momentum");
    /// <summary>The speed at which his legs move: it follows "speed" without jumps.</summary>
    public static readonly FloatParameter Pace = new("pace");
    /// <summary>The same for sideways movement: his speeds ahead and to the right.</summary>
    public static readonly FloatParameter PaceAhead = new("paceAhead");
    public static readonly FloatParameter PaceAside = new("paceAside");
    /// <summary>Where he starts in the long idle clip, so that no two players stand alike.</summary>
    public static readonly FloatParameter IdleStart = new("idleStart");
    /// <summary>Whether he stands ready to run (1) or at ease (0).</summary>
    public static readonly FloatParameter Alertness = new("alertness");
}
