using Vantrel.Engine.Animation;

namespace Vantrel.Kickvale;

/// <summary>The values that steer the animators of field players and goalkeepers.</summary>
public static class PlayerParameters
{
    /// <summary>The speed of all clips.</summary>
    public static readonly FloatParameter AnimationSpeed = new("animationSpeed");
    public static readonly FloatParameter AnimationOffset = new("animationOffset");

    // Going.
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
    public static readonly TriggerParameter Strike = new("kick");
    public static readonly IntParameter KickNumber = new("kicknum");
    /// <summary>Where a shot goes: degrees to his right.</summary>
    public static readonly FloatParameter KickAngle = new("kickangle");
    public static readonly TriggerParameter Trick = new("trick");
    public static readonly IntParameter TrickNumber = new("tricknum");
    public static readonly TriggerParameter ThrowIn = new("throwin");
    public static readonly TriggerParameter RunUpRight = new("rohr");
    public static readonly TriggerParameter RunUpLeft = new("rohl");
    public static readonly FloatParameter RunUpSpeed = new("rohspeed");
    public static readonly FloatParameter RunUpStart = new("rohstart");

    // Without it.
    public static readonly TriggerParameter Tackle = new("tackle");
    public static readonly TriggerParameter Slide = new("slide");
    public static readonly TriggerParameter Stagger = new("stagger");
    public static readonly TriggerParameter Fall = new("fall");

    // Moments.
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
    /// <summary>The speed of a save: whoever starts late hurries.</summary>
    public static readonly FloatParameter SaveSpeed = new("gkJumpSpeed");
    /// <summary>The share of a catch that is over when it begins: the ball is in his hands already.</summary>
    public static readonly FloatParameter SaveStart = new("gkJumpStart");
    public static readonly TriggerParameter Punt = new("vykop");
    public static readonly TriggerParameter HandThrow = new("passhands");
    public static readonly TriggerParameter LookBack = new("obzretie");
    /// <summary>Keeps the arms round the ball whatever the legs do.</summary>
    public static readonly BoolParameter BallInHands = new("ballInHands");

    // For trying things out.
    public static readonly BoolParameter ForcedStrafing = new("forcedStrafing");
    public static readonly FloatParameter ForcedStrafeX = new("forcedStrafX");
    public static readonly FloatParameter ForcedStrafeZ = new("forcedStrafZ");
    public static readonly BoolParameter ForceLocomotion = new("forceLocomotion");
    public static readonly FloatParameter ForcedSpeed = new("forcedSpeed");

    /// <summary>Takes a ball that comes to him with the inside of his foot, without breaking his stride.</summary>
    public static readonly TriggerParameter FirstTouch = new("firstTouch");
    /// <summary>His left foot is the one on the ground, so that the right one is free, or the other way round.</summary>
    public static readonly BoolParameter StandsOnLeft = new("standsOnLeft");
    /// <summary>The speed with which he came into the movement that he is making.</summary>
    public static readonly FloatParameter Momentum = new("momentum");
    /// <summary>The speed at which his legs go: it follows "speed" without jumping.</summary>
    public static readonly FloatParameter Pace = new("pace");
    /// <summary>The same for somebody who goes sideways: his speeds ahead and to the right.</summary>
    public static readonly FloatParameter PaceAhead = new("paceAhead");
    public static readonly FloatParameter PaceAside = new("paceAside");
    /// <summary>Where in the long idle clip he begins, so that no two players stand alike.</summary>
    public static readonly FloatParameter IdleStart = new("idleStart");
}
