/*
 * Sets up footballers in a stadium for one of several views. Build picks the view by name, and
 * Studio adds stadium, crowd, sun and camera around the men that the view's method returns. Man
 * makes a figure from a look, a place and a pose function; Turn, Runner, FoldArms and the others
 * supply that function, and those that read Time.Now give movement. Places and camera points are
 * in metres until Man and Studio multiply them by Metre.
 */
using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.View;
using Vantrel.Kickvale;
using static Vantrel.Kickvale.BodyChannel;

namespace Vantrel.Stage.Scenes.Figures;

/// <summary>
/// Footballers on their own: "--set show=" team (a group photo), turn (one on a turntable), kits, backs, heads (with "row=1", the other
/// players'), faces (moods), duel (running at the camera) or pitch (from 60 metres away).
/// </summary>
public sealed class FigureScene : IStageScene
{
    private const float Metre = BodyPose.UnitsPerMetre;
    private const string Stripes = "stripes #D8232F #F7F5F0 #15203A", Hoops = "hoops #14315E #38C6D9 #F4C430";

    /// <summary>
    /// Kits dresses one man for each entry and centres the row for nine. Stripes must stay in the
    /// list, because the "heads" view looks up its index here.
    /// </summary>
    private static readonly string[] s_kits =
    [
        "plain #2F6CFA #FFFFFF #FFFFFF polo", Stripes, Hoops, "halves #1F7A3E #F0E040 #101820", "sash #FFFFFF #D8232F #D8232F", "band #2F6CFA #FFC93A #FFFFFF",
        "chevron #6A35AC #FFFFFF #FFFFFF vee", "pins #101828 #B6F02B #B6F02B", "sleeves #D7263D #FFFFFF #14141E",
    ];

    private static readonly Vector3 s_midfield = new(18, 0, 8);

    public string Name => "figure";

    /// <summary>
    /// An unknown name shows the team. The camera stands at negative z in these views, so 180
    /// degrees faces it and 0 shows the back.
    /// </summary>
    public GameObject Build(StageOptions options) => options.Get("show", "team") switch
    {
        "turn" => Studio(new(0, 1.25f, -4.2f), new(0, 0.95f, 0), 30, [Man(Eleven.Wearing(Stripes)[2], Vector3.Zero, Turn(0), new Turntable())]),
        "kits" => Studio(new(0, 1.5f, -9), new(0, 0.95f, 0), 25, Kits(facing: 180)),
        "backs" => Studio(new(0, 1.5f, -9), new(0, 0.95f, 0), 25, Kits(facing: 0)),
        "heads" => Studio(new(0, 1.72f, -3.9f), new(0, 1.56f, 0), 21, Heads(Array.IndexOf(s_kits, Stripes), int.Parse(options.Get("row", "0")))),
        "faces" => Studio(new(0, 1.72f, -2), new(0, 1.64f, 0), 21, Faces()),
        "duel" => Studio(new(0.35f, 0.74f, -7.2f), new(0.4f, 1.0f, 0), 25, Duel()),
        "pitch" => Studio(new(-34, 14, -22), s_midfield, 13, OnThePitch()),
        _ => Studio(new(0, 1.35f, -7.2f), new(0, 0.98f, 0), 19, Team()),
    };

    /// <summary>A full stadium with the sun behind the photographer.</summary>
    /// <param name="eye">In metres, like the point it looks at.</param>
    private static GameObject Studio(Vector3 eye, Vector3 at, float lens, IEnumerable<GameObject> men)
    {
        var stadium = StadiumTemplate.Create(StadiumPlan.Kingdom);
        // The stadium brings its own sun, whose shadows are moved to the point the camera looks
        // at. The larger radius is for the pitch view, whose camera is about 62 metres away; the
        // others are nearer than 20.
        var sun = stadium.GetInChildren<Sun>()!;
        (sun.ShadowCentre, sun.ShadowRadius) = (at * Metre, Vector3.Distance(eye, at) < 20 ? 16 : 45);
        var camera = new GameObject("camera")
        {
            Position = eye * Metre,
            Rotation = Geometry.LookAlong(at - eye),
            Components = [new Camera { FieldOfView = lens, Far = 1500 }],
        };
        return new("studio") { Children = [stadium, CrowdTemplate.Create(StadiumPlan.Kingdom), camera, .. men] };
    }

    private static GameObject Man(FigureLook look, Vector3 metres, Figure.Poser pose, params ReadOnlySpan<Component> more) => new(look.Name)
    {
        Position = metres * Metre,
        Components = [new Figure { Look = look, Adjust = pose }, .. more],
    };

    /// <summary>
    /// The offset in seconds starts each man at another point of the idle clip, so that a row does
    /// not move in step.
    /// </summary>
    private static Figure.Poser Turn(float seconds) => pose => BodyClips.Get("idle").Sample(seconds + Time.Now, pose);

    /// <summary>
    /// Changes the object it is given and returns it, so that calls can be nested.
    /// </summary>
    private static GameObject Facing(GameObject man, float degrees)
    {
        man.Rotation = Geometry.Yaw(degrees);
        return man;
    }

    /// <summary>Six stand with folded arms, five crouch in front of them.</summary>
    private static IEnumerable<GameObject> Team()
    {
        var men = Eleven.Wearing(Stripes);
        // Places in Eleven, not shirt numbers. Together the two rows must name each of 0 to 10
        // once.
        int[] standing = [2, 0, 3, 7, 10, 6], crouching = [5, 4, 9, 8, 1];
        for (int i = 0; i < standing.Length; i++)
        {
            // Even places fold their arms, odd ones play the idle clip. The row runs from x = -1.7
            // to 1.7 and turns from 170 to 190 degrees.
            yield return Facing(Man(men[standing[i]], new((i - 2.5f) * 0.68f, 0, 0.5f), i % 2 == 0 ? FoldArms : Turn(i * 2.3f)), 180 + (i - 2.5f) * 4);
        }
        for (int i = 0; i < crouching.Length; i++)
        {
            yield return Facing(Man(men[crouching[i]], new((i - 2) * 0.72f, 0, -0.35f), Crouch), 180 + (i - 2) * 5);
        }
    }

    private static void FoldArms(BodyPose pose)
    {
        // Comes first, as the base pose that the channels below then change.
        pose.Stand();
        (pose[LeftArmSwing], pose[RightArmSwing]) = (28, 24);
        pose[LeftArmRaise] = pose[RightArmRaise] = 14;
        pose[LeftArmTwist] = pose[RightArmTwist] = 74;
        (pose[LeftElbow], pose[RightElbow]) = (104, 98);
        pose[LeftFist] = pose[RightFist] = 0.35f;
        pose[Smile] = 0.35f;
    }

    private static void Crouch(BodyPose pose)
    {
        pose.Stand();
        (pose[HipY], pose[HipZ], pose[HipPitch], pose[ChestPitch], pose[HeadPitch]) = (0.40f, -0.14f, 16, 6, -20);
        (pose[LeftFootZ], pose[RightFootZ], pose[RightFootPitch], pose[LeftFootPitch]) = (0.12f, -0.10f, 48, 20);
        pose[LeftKnee] = pose[RightKnee] = 14;
        pose[LeftArmSwing] = pose[RightArmSwing] = 46;
        pose[LeftArmRaise] = pose[RightArmRaise] = 10;
        pose[LeftArmTwist] = pose[RightArmTwist] = 38;
        pose[LeftElbow] = pose[RightElbow] = 62;
        pose[Smile] = 0.8f;
    }

    private static IEnumerable<GameObject> Kits(float facing) =>
        s_kits.Select((kit, i) => Facing(Man(Eleven.Wearing(kit)[i + 1], new((i - 4) * 0.74f, 0, 0), Turn(i * 1.7f)), facing));

    private static IEnumerable<GameObject> Heads(int kit, int row) =>
        Eleven.Wearing(s_kits[kit]).Skip(row * 6).Take(6)
            .Select((look, i) => Facing(Man(look with { Height = 1.8f }, new((i - 2.5f) * 0.44f, 0, 0), Turn(i)), 180 + (i - 2.5f) * 16));

    private static IEnumerable<GameObject> Faces()
    {
        (BodyChannel Channel, float Value)[][] moods =
        [
            [(Smile, 1), (Mouth, 0.8f), (Brows, 0.7f)], [(Smile, -0.8f), (Brows, -1)], [(Eyes, 1)], [(Mouth, 1), (Brows, -1)],
        ];
        var men = Eleven.Wearing(Hoops);
        // Takes men 1, 3, 5 and 7, so the keeper is left out. Two more moods would need a man 11,
        // who does not exist.
        return moods.Select((mood, i) => Facing(Man(men[i * 2 + 1] with { Height = 1.8f }, new((i - 1.5f) * 0.34f, 0, 0), pose =>
        {
            pose.Stand();
            // Applied after Stand in each call, so channels the mood does not name keep their
            // standing value.
            foreach (var (channel, value) in mood) pose[channel] = value;
        }), 180 + (i - 1.5f) * 10));
    }

    private static IEnumerable<GameObject> Duel()
    {
        var (home, away) = (Eleven.Wearing(Stripes), Eleven.Wearing(Hoops));
        yield return Runner(home[4], new(-0.05f, 0, -0.9f), 158, 7, 0.03f);
        yield return Runner(away[2], new(1.35f, 0, 0.1f), 186, 7, 0.56f);
        yield return Runner(home[8], new(-1.75f, 0, 1.9f), 164, 6.4f, 0.32f);
        yield return Runner(away[9], new(2.9f, 0, 3.2f), 200, 5.8f, 0.84f);
    }

    /// <summary>
    /// Only the pose changes, not the position, so he runs on the spot.
    /// </summary>
    private static GameObject Runner(FigureLook look, Vector3 place, float facing, float speed, float start) => Facing(Man(look, place, pose =>
    {
        var step = new GaitStep(speed);
        // Start is a fraction of the stride. With 0.84 and a cycle of 0.7 seconds, 0.14 seconds
        // later it is 0.84 + 0.2 = 1.04, which wraps to 0.04.
        Gait.Sample(step, (start + Time.Now / Gait.Cycle(step)) % 1, pose);
    }), facing);

    /// <summary>Two teams in play, seen by the TV camera.</summary>
    private static IEnumerable<GameObject> OnThePitch()
    {
        string[] kits = [Stripes, Hoops];
        for (int i = 0; i < 22; i++)
        {
            int man = i % 11;
            // Scatters the men without random numbers, so the picture is the same each time. Men i
            // and i + 11 share an x, but 7 and 22 have no common factor, so all 22 values of z
            // differ; those two are 11 * 1.05 = 11.55 metres apart.
            var place = s_midfield + new Vector3((i * 5 % 11 - 5) * 2.2f, 0, (i * 7 % 22 - 10.5f) * 1.05f);
            // The first team faces 60 to 119 degrees, the second 240 to 299. Speeds lie between 0
            // and 7, and a start above 1 is wrapped by Runner.
            yield return Runner(Eleven.Wearing(kits[i / 11])[man], place, i / 11 * 180 + 90 + (i * 31 % 60 - 30), i * 3 % 8, i * 0.37f);
        }
    }
}
