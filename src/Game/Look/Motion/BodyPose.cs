using static Vantrel.Kickvale.BodyChannel;

namespace Vantrel.Kickvale;

/// <summary>A footballer's pose, stored in the plain numbers of an animator: blending two poses is a weighted sum, and limbs are solved afterwards.</summary>
public readonly ref struct BodyPose(Span<float> channels)
{
    public const int Length = (int)BallZ + 1;

    /// <summary>Poses are in metres; the game draws people at 3 units per metre.</summary>
    public const float UnitsPerMetre = 3;

    public const float BallRadius = 0.25f / UnitsPerMetre;
    /// <summary>In the game's units. A ball above this height is played with the head.</summary>
    public const float Chin = 1.5f * UnitsPerMetre;

    public Span<float> Channels { get; } = channels;

    public ref float this[BodyChannel channel] => ref Channels[(int)channel];

    /// <summary>Stands upright with his arms hanging down.</summary>
    public void Stand()
    {
        StandStill();
        Channels[(int)Eyes..].Clear();
        (this[BallX], this[BallY], this[BallZ]) = (0.08f, BallRadius, 0.42f);
    }

    /// <summary>The same for the body alone; face and ball stay as they are.</summary>
    public void StandStill()
    {
        Channels[..(int)Eyes].Clear();
        this[HipY] = 0.925f;
        (this[LeftFootX], this[RightFootX]) = (-0.12f, 0.12f);
        (this[LeftFootYaw], this[RightFootYaw]) = (-8, 8);
        this[LeftArmRaise] = this[RightArmRaise] = 9;
        this[LeftElbow] = this[RightElbow] = 14;
        this[LeftFist] = this[RightFist] = 0.3f;
    }

    /// <summary>Converts the pose to a new position and facing, given relative to the old ones.</summary>
    /// <param name="ball">Whether the ball is relative to the old position too.</param>
    public void Enter(float x, float z, float yaw, bool ball = true)
    {
        float sin = MathF.Sin(yaw * MathF.PI / 180), cos = MathF.Cos(yaw * MathF.PI / 180);
        foreach (var at in GroundPlaces)
        {
            if (at == BallX && !ball) continue;
            float side = this[at] - x, ahead = this[at + 2] - z;
            this[at] = side * cos - ahead * sin;
            this[at + 2] = side * sin + ahead * cos;
        }
        this[HipYaw] -= yaw;
        this[LeftFootYaw] -= yaw;
        this[RightFootYaw] -= yaw;
    }

    /// <summary>The opposite of <see cref="Enter"/>.</summary>
    public void Leave(float x, float z, float yaw)
    {
        Enter(0, 0, -yaw);
        Enter(-x, -z, 0);
    }

    /// <summary>Swaps left and right.</summary>
    public void Mirror()
    {
        Exchange(LeftArmSwing, RightArmSwing, 5);
        Exchange(LeftFootX, RightFootX, 7);
        Exchange(LeftFist, RightFist, 1);
        foreach (var channel in Sideways) this[channel] = -this[channel];
    }

    private void Exchange(BodyChannel left, BodyChannel right, int count)
    {
        for (int i = 0; i < count; i++) (this[left + i], this[right + i]) = (this[right + i], this[left + i]);
    }

    private static ReadOnlySpan<BodyChannel> Sideways =>
        [HipX, HipYaw, HipRoll, SpineYaw, SpineRoll, ChestYaw, ChestRoll, HeadYaw, HeadRoll, LeftFootX, LeftFootYaw, RightFootX, RightFootYaw, BallX];

    private static ReadOnlySpan<BodyChannel> GroundPlaces => [HipX, LeftFootX, RightFootX, BallX];
}
