using System.Numerics;
using static Vantrel.Kickvale.BodyChannel;

namespace Vantrel.Kickvale.Tests;

/// <summary>Measures how fast planted feet move over the ground: the sliding a viewer notices.</summary>
internal sealed class SlideMeter
{
    private readonly Quaternion[] _turns = new Quaternion[Rig.Bones];
    private readonly Vector3[] _places = new Vector3[Rig.Bones];
    private readonly (Vector2 Heel, Vector2 Ball)?[] _last = new (Vector2, Vector2)?[2];
    private float _slid, _stood;

    /// <summary>Metres per second.</summary>
    public float Speed => _stood > 0 ? _slid / _stood : 0;

    /// <param name="place">The player's position, in metres.</param>
    public void Watch(BodyPose pose, Vector3 place, Quaternion facing, float passed)
    {
        Rig.Solve(pose, _turns, _places);
        for (int side = 0; side < 2; side++)
        {
            var (first, foot) = side == 0 ? (LeftFootX, Bone.LeftFoot) : (RightFootX, Bone.RightFoot);
            // The foot rolls over its heel or its ball; measure the part that rests.
            (Vector2 Heel, Vector2 Ball) now = (Sole(foot, -0.05f), Sole(foot, 0.125f));
            bool stands = pose[first + 1] < 0.003f && pose[first + 5] < 0.3f;
            if (stands && _last[side] is { } last)
            {
                _slid += MathF.Min(Vector2.Distance(now.Heel, last.Heel), Vector2.Distance(now.Ball, last.Ball));
                _stood += passed;
            }
            _last[side] = stands ? now : null;
        }

        Vector2 Sole(Bone foot, float ahead)
        {
            var spot = place + Vector3.Transform(_places[(int)foot] + Vector3.Transform(new(0, -0.08f, ahead), _turns[(int)foot]), facing);
            return new(spot.X, spot.Z);
        }
    }
}
