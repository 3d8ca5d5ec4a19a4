using System.Numerics;
using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>One way to save: its state in the animator, and what its clip says of when and how far he reaches.</summary>
/// <param name="FarthestReach">The dive is stretched up to this many units to the side; 0 for saves that are played as they are.</param>
internal sealed record SaveMove(string State, KeeperSave Number, string Clip, float FarthestReach = 0)
{
    private readonly BodyClip _clip = BodyClips.Get(Clip);

    private (float Time, Vector3 Place) Touch => _clip.Touch ?? default;

    public int StateHash { get; } = NameHash.Of(State);

    /// <summary>Where his hands are when they meet the ball, from where he himself has got to.</summary>
    public Vector3 HandsAtCatch
    {
        get
        {
            var (x, z, _) = _clip.WayAt(Touch.Time);
            return (Touch.Place - new Vector3(x, 0, z)) * BodyPose.UnitsPerMetre;
        }
    }

    /// <summary>Seconds from the start until his hands are there.</summary>
    public float CatchTime => Touch.Time;

    /// <summary>How much farther than written a dive must carry him.</summary>
    /// <param name="isBlind">He goes to the wrong side with all his might.</param>
    public float Stretch(float distance, bool isBlind)
    {
        float unit = Touch.Place.X * BodyPose.UnitsPerMetre;
        return FarthestReach > 0 && unit > 0 ? (isBlind ? FarthestReach : Math.Min(FarthestReach, distance)) / unit : 1;
    }

    public static readonly SaveMove FullDive = new("master_catch", KeeperSave.FullDive, "gk_dive_high", 11);
    public static readonly SaveMove MiddleDive = new("medium_jump_catch", KeeperSave.MiddleDive, "gk_dive_middle", 11);
    public static readonly SaveMove LowDive = new("dive_catch", KeeperSave.LowDive, "gk_dive_low", 11);
    public static readonly SaveMove HighCatch = new("catch_easy_jump", KeeperSave.HighCatch, "gk_jump");
    public static readonly SaveMove Catch = new("easycatch", KeeperSave.Catch, "gk_catch");
    public static readonly SaveMove PickUp = new("zdvihnutie_lopty", KeeperSave.PickUp, "gk_pickup");

    /// <summary>What a shot asks for that passes him at this distance and height.</summary>
    /// <param name="misses">He guesses the wrong height.</param>
    /// <param name="isBlind">He guesses the wrong side.</param>
    public static SaveMove For(float distance, float height, float goalWidth, float goalHeight, bool misses, bool isBlind)
    {
        if (misses) return height > goalHeight / 2 ? LowDive : FullDive;
        if (distance > goalWidth / 4) return height > goalHeight / 2 ? FullDive : height > goalHeight / 4 ? MiddleDive : LowDive;
        if (height > goalHeight * 3 / 4) return isBlind ? LowDive : HighCatch;
        if (height > goalHeight / 4) return distance <= goalWidth / 8 && !isBlind ? Catch : LowDive;
        return distance > goalWidth / 8 ? LowDive : isBlind ? FullDive : PickUp;
    }
}
