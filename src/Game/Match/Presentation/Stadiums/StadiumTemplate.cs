/*
 * Assembles the object tree of a stadium from a StadiumPlan. Create builds the model, then lights
 * it and paints three pictures in parallel, and at last hangs meshes and renderers on the
 * children. The light is no parameter but comes from the Daylight property, so set that before
 * calling Create. The entry banner has to exist before the pitch, because PitchTemplate takes it
 * in. The marks picture serves twice: for StadiumLight and as the reach of the sun.
 */
using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.View;

namespace Vantrel.Kickvale;

/// <summary>A stadium's scene: the pitch with its rules, and all that is seen of it but the people.</summary>
public static class StadiumTemplate
{
    // Players, ball and whatever else moves are drawn first: what they hide need not be painted.
    private const int Grass = 10, Blades = 11, Boards = 12, Walls = 20, Sky = 90;
    private const float WallPart = 90;
    /// <summary>
    /// Three floats of position and then two for the picture, which start at byte 12 because a
    /// float takes four bytes.
    /// </summary>
    private static readonly VertexPart[] s_boardLayout = [new(0, 3, NumberFormat.Float, 0), new(1, 2, NumberFormat.Float, 12)];

    private static readonly HostLocal<Daylight> s_daylight = new(static () => Daylight.At(TimeOfDay.Day));

    /// <summary>The light in which the next stadium is built.</summary>
    public static Daylight Daylight { get => s_daylight.Value; set => s_daylight.Value = value; }

    public static GameObject Create(StadiumPlan plan)
    {
        // Read once, so that model, pictures, sun and sky agree on the same light.
        var daylight = Daylight;
        var model = plan.Build();
        // None of these needs another, and together they take as long as the longest.
        Picture boards = null!, marks = null!, grass = null!;
        // Invoke returns when all four are done, so the pictures are set and the model is lit
        // before any mesh is made below. PitchPicture reads model.Blocks while model.Light runs,
        // so Light must not change the blocks.
        Parallel.Invoke(() => model.Light(daylight), () => boards = BoardPicture.Paint(), () => marks = PitchPicture.Paint(model.Blocks, daylight), () => grass = GrassPicture.Paint());
        var entry = Board("entry banner", model.EntryBoard, boards, 1);
        entry.Add(new MeshRenderer { Mesh = model.EntryBoardBack.ToMesh(), Material = new("Stadium/stadium"), Layer = Boards });
        var pitch = PitchTemplate.Create(plan.CrowdSceneId, entry);
        var stadium = pitch.Need<Stadium>();
        foreach (var side in (FieldSide[])[FieldSide.Left, FieldSide.Right]) HangNet(stadium.Branka(side));
        // One material is shared by all parts of the walls.
        var walls = new Material("Stadium/stadium");
        return new(plan.Name)
        {
            Components = [new StadiumLight { Daylight = daylight, Marks = marks, Grass = grass, Mown = plan.Mown }],
            Children =
            [
                pitch,
                SunObject(daylight, marks),
                new("ground") { Components = [new GroundRenderer { Layer = Grass }] },
                new("blades") { Components = [new BladesRenderer { Layer = Blades }] },
                new("walls") { Components = [.. model.Masonry.ToParts(WallPart).Select(part => new WallRenderer(part, walls) { Layer = Walls })] },
                new("goals and flags") { Components = [new MeshRenderer { Mesh = model.Furniture.ToMesh(), Material = new("Stadium/stadium") { Shadow = "View/plain" }, Layer = Boards }] },
                Board("board top", model.TopBoards, boards, 1),
                Board("board bottom", model.BottomBoards, boards, 2),
                Board("board left", model.LeftBoards, boards, 3),
                Board("board right", model.RightBoards, boards, 4),
                Board("ribbon", model.Ribbon, boards, BoardPicture.RibbonRow),
                new("glow") { Active = daylight.Lamps > 0, Components = [new GlowRenderer(model.Lamps)] },
                new("sky") { Components = [new SkyRenderer(daylight) { Layer = Sky }] },
            ],
        };
    }

    private static GameObject SunObject(Daylight daylight, Picture marks) => new("sun")
    {
        Rotation = Geometry.LookAlong(-daylight.TowardsSun),
        Components =
        [
            new Sun
            {
                Light = daylight.Sun, Sky = daylight.Sky, Ground = daylight.Bounce, Haze = new(daylight.Fog, daylight.FogMost),
                Others = daylight.OtherLamps, Reach = marks, ReachSize = new(PitchPicture.Length, PitchPicture.Width),
            },
        ],
    };

    private static void HangNet(Branka goal)
    {
        // A goal without a ZadnaSiet gets no net.
        if (goal.ZadnaSiet is not { } push) return;
        var net = new GameObject("net") { Components = [new GoalNetRenderer(push)] };
        // The net's place is meant relative to the goal, so it moves to wherever the goal stands.
        net.SetParent(goal.Object, keepWorld: false);
    }

    private static GameObject Board(string name, BoardMesh run, Picture picture, int row)
    {
        var material = new Material("Stadium/board");
        material.Values.Set("_MainTex", picture);
        // All boards share one picture, and this picks a row of it: with 8 rows, row 2 would cover
        // 0.25 to 0.375 of the height. Without the cast to float the division would drop the
        // fraction.
        material.Values.Set("_MainTex_ST", new Vector4(1, 1f / BoardPicture.Rows, 0, row / (float)BoardPicture.Rows));
        // A run without indices stays in the tree but is inactive.
        return new(name) { Active = run.Indices.Length > 0, Components = [new MeshRenderer { Mesh = Mesh.Of(run.Vertices, run.Indices, s_boardLayout), Material = material, Layer = Boards }] };
    }
}
