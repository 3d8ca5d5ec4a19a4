/*
 * Finds the joints that move a vertex and packs them with their weights, a byte each, into two
 * integers. Of starts with all weight on one bone, lets Limb or Trunk hand it down the skeleton,
 * and has Pack keep the four largest shares. Handing on only moves weight, so the total stays 1,
 * but a parent must have received its share before it passes any on. Offsets such as clavicle + 1
 * rely on the order of the bones in the Bone enum.
 */
using System.Numerics;
using static Vantrel.Kickvale.Solid;

namespace Vantrel.Kickvale;

/// <summary>
/// Which joints move a point of the body. Weights run down the skeleton: every joint passes
/// a share of its parent's weight on to its child, with a soft transition at the joint.
/// </summary>
internal ref struct Skinning
{
    /// <summary>
    /// One weight per bone, indexed by its Bone value. It lies on the stack of Of and must not
    /// outlive that call.
    /// </summary>
    private readonly Span<float> _weights;

    private Skinning(Span<float> weights) => _weights = weights;

    public static (uint Bones, uint Weights) Of(BodyPart part, Vector3 p)
    {
        var skin = new Skinning(stackalloc float[Rig.Bones]);
        // Hand adds to what is there, and the language doesn't promise that stackalloc memory
        // starts at zero.
        skin._weights.Clear();
        if (part is BodyPart.Arms or BodyPart.Palms or BodyPart.Fingers or BodyPart.Thumbs) skin.Limb(part, p);
        else skin.Trunk(part, p);
        return skin.Pack();
    }

    /// <summary>
    /// The child must gain before the parent shrinks: with 1 on the parent, a share of 0.7 leaves
    /// 0.7 and 0.3.
    /// </summary>
    private readonly void Hand(Bone parent, Bone child, float share)
    {
        _weights[(int)child] += _weights[(int)parent] * share;
        _weights[(int)parent] *= 1 - share;
    }

    private readonly void Limb(BodyPart part, Vector3 p)
    {
        Bone clavicle = p.X > 0 ? Bone.RightClavicle : Bone.LeftClavicle;
        // Distance past the elbow, negative on the upper arm. Folding lets one shoulder and one
        // direction serve both arms.
        float along = Vector3.Dot(BodyShape.Fold(p) - BodyShape.Shoulder, Rig.ArmDirection) - Rig.UpperArm;
        _weights[(int)Bone.Chest] = 1;
        // Shares of 1 pass everything through, so chest and clavicle end at 0.
        Hand(Bone.Chest, clavicle, 1);
        Hand(clavicle, clavicle + 1, 1);
        Hand(clavicle + 1, clavicle + 2, Ramp(-0.035f, 0.035f, along));
        along -= Rig.Forearm;
        // The arm keeps at least 0.3 on the forearm; the hand's own parts go over completely,
        // within a shorter stretch.
        Hand(clavicle + 2, clavicle + 3, part == BodyPart.Arms ? Ramp(-0.03f, 0.03f, along) * 0.7f : Ramp(-0.012f, 0.020f, along));
        if (part == BodyPart.Thumbs) Hand(clavicle + 3, clavicle + 6, Ramp(0.022f, 0.044f, along));
        if (part != BodyPart.Fingers) return;
        Hand(clavicle + 3, clavicle + 4, Ramp(0.078f, 0.094f, along));
        Hand(clavicle + 4, clavicle + 5, Ramp(0.114f, 0.130f, along));
    }

    private readonly void Trunk(BodyPart part, Vector3 p)
    {
        bool right = p.X > 0;
        var folded = BodyShape.Fold(p);
        _weights[0] = 1;
        Hand(Bone.Hips, Bone.Spine, Ramp(0.98f, 1.12f, p.Y));
        Hand(Bone.Spine, Bone.Chest, Ramp(1.12f, 1.28f, p.Y));
        if (part == BodyPart.Head)
        {
            Hand(Bone.Chest, Bone.Neck, Ramp(1.44f, 1.52f, p.Y));
            // Subtracting part of Z raises the transition towards the front: 0.1 further forward,
            // it starts 0.03 higher.
            Hand(Bone.Neck, Bone.Head, Ramp(1.55f, 1.61f, p.Y - p.Z * 0.3f));
            return;
        }
        if (p.Y > 0.8f)
        {
            Bone clavicle = right ? Bone.RightClavicle : Bone.LeftClavicle;
            float along = Vector3.Dot(folded - BodyShape.Shoulder, Rig.ArmDirection);
            // Cloth follows whichever is closer, trunk or sleeve.
            float sleeve = Ramp(-0.030f, 0.045f, BodyShape.Trunk(p) - 0.008f - BodyShape.Sleeve(p)) * Ramp(-0.05f, 0.05f, along);
            Hand(Bone.Chest, clavicle, Ramp(0.02f, 0.16f, folded.X) * Ramp(1.30f, 1.42f, p.Y) * 0.8f);
            float arm = part == BodyPart.Shirt ? sleeve : 0;
            // Takes from both bones before they shrink: 0.8 on the clavicle and 0.2 on the chest
            // with an arm of 0.5 become 0.4, 0.1 and 0.5.
            _weights[(int)clavicle + 1] += (_weights[(int)clavicle] + _weights[(int)Bone.Chest]) * arm;
            _weights[(int)clavicle] *= 1 - arm;
            _weights[(int)Bone.Chest] *= 1 - arm;
        }
        // From Y = 1.0 up the legs' share is 0 anyway.
        if (p.Y >= 1.1f) return;

        // The back of the shirt hangs free, its front rests on the thighs.
        float follows = part == BodyPart.Shirt ? 0.45f + 0.47f * Ramp(-0.08f, 0.05f, p.Z) : 1;
        float leg = Ramp(-0.10f, 0.09f, 0.90f - p.Y) * follows, toRight = Ramp(-0.02f, 0.02f, p.X), thigh = _weights[0] * leg;
        _weights[0] -= thigh;
        _weights[(int)Bone.RightThigh] += thigh * toRight;
        _weights[(int)Bone.LeftThigh] += thigh * (1 - toRight);
        Bone hip = right ? Bone.RightThigh : Bone.LeftThigh;
        if (part is BodyPart.Shirt or BodyPart.Shorts) return;
        Hand(hip, hip + 1, Ramp(-0.045f, 0.045f, 0.50f - p.Y));
        // Boots follow the foot fully up to 0.07, then less, down to 0.4 at the shaft.
        Hand(hip + 1, hip + 2, part == BodyPart.Boots ? 1 - 0.6f * Ramp(0.07f, 0.13f, p.Y) : Ramp(-0.03f, 0.03f, 0.095f - p.Y));
        Hand(hip + 2, hip + 3, part == BodyPart.Boots ? Ramp(0.085f, 0.135f, p.Z) : 0);
    }

    /// <summary>The four strongest joints, in bytes that add up to 255.</summary>
    private readonly (uint Bones, uint Weights) Pack()
    {
        Span<int> best = stackalloc int[4];
        float sum = 0;
        for (int k = 0; k < 4; k++)
        {
            int found = -1;
            for (int i = 0; i < _weights.Length; i++)
            {
                // The strict comparison gives ties to the lower index; bones without weight may
                // fill the remaining places.
                if ((found < 0 || _weights[i] > _weights[found]) && !best[..k].Contains(i)) found = i;
            }
            best[k] = found;
            sum += _weights[found];
        }
        uint bones = 0, weights = 0;
        int left = 255;
        // Runs from weakest to strongest, so that the strongest takes the rounding error: 0.5,
        // 0.25 and 0.25 give 127, 64 and 64.
        for (int k = 3; k >= 0; k--)
        {
            int share = k == 0 ? left : (int)(_weights[best[k]] / sum * 255 + 0.5f);
            left -= share;
            bones |= (uint)best[k] << k * 8;
            weights |= (uint)share << k * 8;
        }
        return (bones, weights);
    }
}
