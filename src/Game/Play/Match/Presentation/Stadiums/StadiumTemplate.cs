/*
 * Assembles the scene of a stadium from a StadiumPlan. Create builds the model, prepares the
 * textures and the first look in parallel, and then connects the pitch, goals and boards. What
 * depends on the light is kept apart in CreateLook, which Weather can call again on the same model
 * to replace only that part. Set Daylight before calling Create, as it is read once at the start.
 */
using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.View;

namespace Vantrel.Kickvale;

/// <summary>The scene of a stadium: the pitch with its rules, and everything visible except the crowd.</summary>
public static class StadiumTemplate
{
    // Everything that moves is drawn first, so that the pixels behind it can be skipped. Grass is the most expensive and is behind all the
    // rest, so only the sky comes later.
    private const int Blades = 11, Boards = 12, Walls = 20, Grass = 80, Sky = 90;
    /// <summary>
    /// Passed to ToParts to split the walls; each part gets its own renderer.
    /// </summary>
    private const float WallPart = 90;
    /// <summary>Seconds before the boards change. More often would distract from the game.</summary>
    private const float BannerTime = 15;
    /// <summary>
    /// Must match the vertices of BoardMesh: three floats, then two more starting at byte 12, since
    /// each float takes four.
    /// </summary>
    private static readonly VertexPart[] s_boardLayout = [new(0, 3, NumberFormat.Float, 0), new(1, 2, NumberFormat.Float, 12)];

    /// <summary>
    /// Starts as plain day and is replaced through Weather.Expect.
    /// </summary>
    private static readonly HostLocal<Daylight> s_daylight = new(static () => Daylight.At(TimeOfDay.Day));

    /// <summary>The light in which the next stadium will be built.</summary>
    public static Daylight Daylight { get => s_daylight.Value; set => s_daylight.Value = value; }

    public static GameObject Create(StadiumPlan plan)
    {
        // Kept in a local so that the look and the Weather component get the same light even if
        // the property changes during the build.
        var daylight = Daylight;
        var model = plan.Build();
        // These are independent of each other. Goalkeepers need the recorded shots, and loading them at the first shot would be too late.
        Texture boards = null!, grass = null!;
        GameObject look = null!;
        // Returns only when all four are done, so the variables set to null above are filled from
        // here on. CreateLook needs the finished model, which is why that is built beforehand.
        Parallel.Invoke(() => boards = BoardPicture.Paint(), () => grass = GrassPicture.Paint(), () => look = CreateLook(model, daylight),
            static () => _ = TrajectorySampleData.Recorded);
        // The order matters below: top, bottom, left and right boards use the materials of banners
        // 0 to 3. Each board shares its banner's material, so a change to that material shows on
        // the board. The entry board shares the top one's.
        BannerScript[] banners = [.. Enumerable.Range(1, 4).Select(row => Banner(boards, row))];
        var entry = Board("entry banner", model.EntryBoard, banners[0].Material);
        entry.Add(new MeshRenderer { Mesh = model.EntryBoardBack.ToMesh(), Material = new("Stadium/stadium"), Layer = Boards });
        var pitch = PitchTemplate.Create(plan.CrowdSceneId, entry);
        var stadium = pitch.Need<Stadium>();
        stadium.Banners = banners;
        SetUpGoal(stadium.Branka(FieldSide.Left), model.LeftGoal);
        SetUpGoal(stadium.Branka(FieldSide.Right), model.RightGoal);
        return new(plan.Name)
        {
            Components =
            [
                new Weather { Look = look, Daylight = daylight, CreateLook = other => CreateLook(model, other) },
                new GrassLook { Grass = grass, Mown = plan.Mown },
            ],
            Children =
            [
                pitch,
                look,
                new("blades") { Components = [new BladesRenderer { Layer = Blades }] },
                new("corner flags") { Components = [Furniture(model.CornerFlags)] },
                new("banners") { Components = [.. banners, new BannerAdListener()] },
                Board("board top", model.TopBoards, banners[0].Material),
                Board("board bottom", model.BottomBoards, banners[1].Material),
                Board("board left", model.LeftBoards, banners[2].Material),
                Board("board right", model.RightBoards, banners[3].Material),
                Board("ribbon", model.Ribbon, BoardMaterial(boards, BoardPicture.RibbonRow)),
            ],
        };
    }

    /// <summary>Everything that depends on the light. The sun's reach is only calculated once.</summary>
    private static GameObject CreateLook(StadiumModel model, Daylight daylight)
    {
        Texture marks = null!;
        // Lighting the walls and painting the marks can run together, as both only query Blocks.
        // Both must end before the objects are made: ToParts needs the lit walls, and the marks go
        // to the sun and StadiumLight.
        Parallel.Invoke(() => model.Light(daylight), () => marks = PitchPicture.Paint(model.Blocks, daylight));
        var walls = new Material("Stadium/stadium");
        return new("look")
        {
            Components = [new StadiumLight { Daylight = daylight, Marks = marks }],
            Children =
            [
                SunObject(daylight, marks),
                new("ground") { Components = [new GroundRenderer(daylight.Wet > 0 || daylight.White > 0) { Layer = Grass }] },
                new("walls") { Components = [.. model.Masonry.ToParts(WallPart).Select(part => new WallRenderer(part, walls) { Layer = Walls })] },
                new("glow") { Active = daylight.Lamps > 0, Components = [new GlowRenderer(model.Lamps)] },
                new(NightLights) { Active = false, Components = [new BeamRenderer(model.Lamps)] },
                new("rain") { Layer = Layers.Sky, Active = daylight.Wet > 0, Components = [FallRenderer.Rain()] },
                new("snow") { Layer = Layers.Sky, Active = daylight.White > 0, Components = [FallRenderer.Snow()] },
                new("sky") { Layer = Layers.Sky, Components = [new SkyRenderer(daylight) { Layer = Sky }] },
            ],
        };
    }

    /// <summary>The light beams of the lamps.</summary>
    public const string NightLights = "night lights";

    /// <summary>
    /// For the corner flags and goal frames, which are drawn before the walls and have a shadow
    /// shader set, unlike the wall material.
    /// </summary>
    private static MeshRenderer Furniture(Masonry things) => new()
    {
        Mesh = things.ToMesh(),
        Material = new("Stadium/stadium") { Shadow = "View/plain" },
        Layer = Boards,
    };

    private static GameObject SunObject(Daylight daylight, Texture marks) => new("sun")
    {
        Rotation = Geometry.LookAlong(-daylight.TowardsSun),
        Components =
        [
            new Sun
            {
                Light = daylight.Sun, Sky = daylight.Sky, Ground = daylight.Bounce, Haze = new(daylight.Fog, daylight.FogMost),
                HazeReach = new(daylight.FogFrom, daylight.FogOver),
                Others = daylight.OtherLamps, Reach = marks, ReachSize = new(PitchPicture.Length, PitchPicture.Width),
            },
        ],
    };

    /// <summary>
    /// Adds the visible frame, the flakes and, where the goal has one, the net to a goal created by
    /// PitchTemplate.
    /// </summary>
    private static void SetUpGoal(Branka goal, Masonry frame)
    {
        var look = new GameObject("frame and net") { Components = [Furniture(frame)] };
        goal.Object.Add(new GoalLook { Look = look });
        // The frame's vertices are already in their final place, so it keeps its world position,
        // while the flakes below take the goal's.
        look.SetParent(goal.Object);
        var flakes = new GameObject("flakes") { Components = [Festival.Flakes()] };
        flakes.SetParent(goal.Object, keepWorld: false);
        foreach (var wood in goal.Object.Children.Where(static part => part.Tag is Core.PostTag or Core.BarTag).ToArray())
        {
            // Both posts and the bar share the goal's one particle system.
            wood.Add(new CollisionParticles { Particles = flakes.Need<ParticleSystem>() });
            wood.Add(new Woodwork());
        }
        // A goal without this part gets no net but keeps everything set up above.
        if (goal.ZadnaSiet is not { } push) return;
        var net = new GameObject("net") { Components = [new GoalNetRenderer(push)] };
        // The net is placed relative to the goal; the frame was already built in its final place.
        net.SetParent(goal.Object, keepWorld: false);
        // Keeps the place just taken from the goal, but makes the net part of the look that
        // GoalLook holds.
        net.SetParent(look);
    }

    /// <summary>
    /// NumberOfBanners is 8, which leaves out the ribbon's row, while Rows is the full 9 that the
    /// texture is divided into.
    /// </summary>
    private static BannerScript Banner(Texture boards, int row) => new()
    {
        Own = boards,
        Material = BoardMaterial(boards, row),
        Row = row,
        Rows = BoardPicture.Rows,
        NumberOfBanners = BoardPicture.RibbonRow,
        TimeCycle = BannerTime,
    };

    private static Material BoardMaterial(Texture picture, int row)
    {
        var material = new Material("Stadium/board");
        material.Values.Set("_MainTex", picture);
        // Scale first, then offset: the full width and one ninth of the height. Row 2 starts at
        // 2/9, about 0.222; the cast prevents integer division, which would give 0 for each row.
        material.Values.Set("_MainTex_ST", new Vector4(1, 1f / BoardPicture.Rows, 0, row / (float)BoardPicture.Rows));
        return material;
    }

    private static GameObject Board(string name, BoardMesh run, Material material)
    {
        // An empty run, such as the ribbon of a stadium without an upper tier, still gives an
        // object, but an inactive one.
        return new(name)
        {
            Active = run.Indices.Length > 0,
            Components = [new MeshRenderer { Mesh = Mesh.Of(run.Vertices, run.Indices, s_boardLayout), Material = material, Layer = Boards }],
        };
    }
}
