using static Vantrel.Kickvale.BodyChannel;

namespace Vantrel.Kickvale;

/// <summary>A footballer's pose over the plain numbers of an animator: blending two poses is a weighted sum, limbs are solved afterwards.</summary>
public readonly ref struct BodyPose(Span<float> channels)
{
    public const int Length = (int)Brows + 1;

    /// <summary>Poses are in metres; the game draws its people at 3 units per metre.</summary>
    public const float UnitsPerMetre = 3;

    public Span<float> Channels { get; } = channels;

    public ref float this[BodyChannel channel] => ref Channels[(int)channel];

    /// <summary>Stands upright with hanging arms.</summary>
    public void Stand()
    {
        Channels.Clear();
        this[HipY] = 0.925f;
        (this[LeftFootX], this[RightFootX]) = (-0.12f, 0.12f);
        (this[LeftFootYaw], this[RightFootYaw]) = (-8, 8);
        this[LeftArmRaise] = this[RightArmRaise] = 9;
        this[LeftElbow] = this[RightElbow] = 14;
        this[LeftFist] = this[RightFist] = 0.3f;
    }

    public void BlendTowards(BodyPose other, float share)
    {
        for (int i = 0; i < Length; i++) Channels[i] += (other.Channels[i] - Channels[i]) * share;
    }

    /// <summary>Moves the whole body over the ground.</summary>
    public void Shift(float x, float z)
    {
        this[HipX] += x;
        this[HipZ] += z;
        ShiftFeet(x, z);
    }

    public void ShiftFeet(float x, float z)
    {
        this[LeftFootX] += x;
        this[RightFootX] += x;
        this[LeftFootZ] += z;
        this[RightFootZ] += z;
    }

    /// <summary>Exchanges left and right.</summary>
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
        [HipX, HipYaw, HipRoll, SpineYaw, SpineRoll, ChestYaw, ChestRoll, HeadYaw, HeadRoll, LeftFootX, LeftFootYaw, RightFootX, RightFootYaw];
}
