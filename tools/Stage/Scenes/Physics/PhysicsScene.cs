/*
 * Builds a live test bench for the physics engine: groups of bodies that restart themselves, a
 * walker circling through four changing trigger zones, and a row of figures read from them. Build
 * creates the objects first and keeps their arrays, because the readouts close over the same
 * instances that go into the tree. Movement comes from components: Spot returns and launches
 * bodies, Round moves the walker, and Zone runs the habit handed to Glass. In the late frame
 * Repainter has the projected picture drawn again and Reader refreshes the texts.
 */
using System.Numerics;
using SkiaSharp;
using Vantrel.Engine;
using Vantrel.Engine.Interface;
using Vantrel.Engine.Physics;
using Vantrel.Kickvale;

namespace Vantrel.Stage.Scenes.Physics;

/// <summary>Bodies and triggers in action: bounces, shots against a post, skittles, a stack of boxes, and zones that keep moving.</summary>
public sealed class PhysicsScene : IStageScene
{
    /// <summary>
    /// A dropped ball's centre starts at 6 + 0.5 = 6.5, so its underside falls exactly DropHeight
    /// to the ground at height 0. BounceGauge gets the same constant, which keeps the measurement
    /// in step with the placement.
    /// </summary>
    private const float DropHeight = 6, BallRadius = 0.5f;
    /// <summary>
    /// Each value makes one ball, and its index sets the place: x = -24 + i * 2.6, so the fifth
    /// lands at -13.6.
    /// </summary>
    private static readonly float[] s_bounces = [0.2f, 0.4f, 0.6f, 0.8f, 1];

    public string Name => "physics";

    public GameObject Build(StageOptions options)
    {
        var view = new Perspective(new(0, 17, -33), new(0, 1.5f, 2), 1150, new(960, 560));
        // ToArray is needed here: a lazy query would run again at each reading and create new
        // balls that are not in the tree.
        var bounces = s_bounces.Select((bounce, i) => Dropped(new(-24 + i * 2.6f, DropHeight + BallRadius, 12), bounce)).ToArray();
        // Both balls start ten units short of a post that shares their z, 14 or 9. The height of 2
        // given here is replaced in Shot.
        GameObject[] shots = [Shot(new(-5, 2, 14), 60), Shot(new(-5, 2, 9), 120)];
        // Rows advance along x and places spread along z, so the lone front skittle stands at x =
        // -9, z = -5, in line with the heavy ball launched along x below.
        var skittles = Triangle(4).Select(at => Skittle(new(-9 + at.Row * 1.5f, 1.5f, -5 + at.Place * 1.7f))).ToArray();
        // The rows are turned upside down: row 3 with its four crates gets height 1, and row 0
        // with one crate gets 7. Crates are 2 wide and 2.05 apart, which leaves a gap of 0.05
        // between neighbours.
        var boxes = Triangle(4).Select(at => Crate(new(19 + at.Place * 2.05f, 1 + (3 - at.Row) * 2, 11))).ToArray();
        var zones = Zones();
        // The ground is 2 thick and centred at -1, so its top is height 0, from which the other
        // heights are reckoned. It has no Paint and is therefore skipped by SolidsPicture, which
        // draws a lawn instead.
        var things = new GameObject("things")
        {
            Children =
            [
                new("ground") { Position = new(0, -1, 0), Components = [new BoxCollider { Size = new(300, 2, 200), Material = new() { Bounciness = 0.2f } }] },
                .. bounces, .. shots, Post(new(5, 0, 14)), Post(new(5, 0, 9)), .. skittles, .. boxes, .. zones,
                Ball(new(-24, BallRadius, -5), new(38, 0, 0), 4), Ball(new(21.5f, BallRadius, -9), new(0, 6, 42), 4), Walker(),
            ],
        };
        var picture = new SolidsPicture(things, view);
        var art = new Art(picture.Paint) { Frame = Frame.Fill() };
        return new("physics")
        {
            Children =
            [
                things,
                new Canvas("picture")
                {
                    Components = [new Repainter(art)],
                    Children =
                    [
                        art,
                        new Column
                        {
                            Frame = Frame.Top(200, 40),
                            Spacing = 20,
                            Across = Across.Stretch,
                            Children =
                            [
                                new Label("Physics") { Style = Lettering.Title },
                                new Row
                                {
                                    Spacing = 20,
                                    Children =
                                    [
                                        Reading("Bounces", () => string.Join("  ", bounces.Select(b => $"{b.Need<BounceGauge>().Measured:0.00}"))),
                                        Reading("Shots against a post",
                                            () => string.Join("   ", shots.Select(s => s.Need<ShotGauge>()).Select(s => $"{s.There:0} → {s.Back:0}"))),
                                        Reading("Skittles", () => $"{skittles.Count(s => s.Up.Y < 0.64f)} of {skittles.Length} down"),
                                        Reading("Zones", () => string.Join("  ", zones.Select(z => z.Need<Zone>()).Select(z => $"+{z.Came} −{z.Went}"))),
                                        Reading("Boxes", () => $"{boxes.Count(b => b.Need<Body>().IsAsleep)} of {boxes.Length} asleep"),
                                    ],
                                },
                            ],
                        },
                    ],
                },
            ],
        };
    }

    private static Image Reading(string title, Func<string> text)
    {
        // Made ahead of the panel because two places need the same label: the column shows it and
        // Reader writes to it.
        var value = new Label { Style = Lettering.Figures, Align = TextAlign.Center };
        return new()
        {
            Height = 92,
            Grow = 1,
            Radius = 18,
            Color = Palette.Night.Alpha(0.55f),
            Components = [new Reader(value, text)],
            Children =
            [
                new Column
                {
                    Frame = Frame.Fill(12),
                    Spacing = 6,
                    Across = Across.Stretch,
                    Children = [new Label(title) { Style = Lettering.Label, Color = Palette.TextSoft, Align = TextAlign.Center }, value],
                },
            ],
        };
    }

    // ---- Objects ---------------------------------------------------------------------------------------------------

    private static GameObject Dropped(Vector3 at, float bounce) => new("dropped")
    {
        Position = at,
        Components =
        [
            new Body { IsFast = true, Interpolates = true }, new Spot(), new BounceGauge { Bounciness = bounce, Drop = DropHeight },
            new SphereCollider { Radius = BallRadius, Material = new() { Bounciness = bounce, Combine = BounceCombine.Maximum } },
            new Paint(Palette.Coins.Mix(Palette.Danger, bounce)),
        ],
    };

    private static GameObject Ball(Vector3 at, Vector3 shot, float mass = 1) => new("ball")
    {
        Position = at,
        Components =
        [
            new Body { IsFast = true, Interpolates = true, Drag = 0.2f, Mass = mass }, new Spot { Shot = shot },
            new SphereCollider { Radius = BallRadius, Material = new() { Bounciness = 0.7f } }, new Paint(SKColors.White),
        ],
    };

    /// <summary>
    /// Launches along x with a little lift (3), starting with the ball resting on the ground.
    /// </summary>
    private static GameObject Shot(Vector3 at, float speed)
    {
        var ball = Ball(at with { Y = BallRadius }, new(speed, 3, 0));
        // ShotGauge looks up the Spot on its own object when it starts; Ball has already put one
        // there.
        ball.Add(new ShotGauge());
        return ball;
    }

    /// <summary>
    /// The capsule spans 3.3 ± 3.5, so its foot sits 0.2 below the ground's top. ShotGauge
    /// recognises the post by its CapsuleCollider, so another collider type would end the
    /// measuring.
    /// </summary>
    private static GameObject Post(Vector3 at) => new("post")
    {
        Position = at,
        Components =
        [
            new CapsuleCollider { Radius = 0.2f, Height = 7, Center = new(0, 3.3f, 0), Material = new() { Bounciness = 0.7f } }, new Paint(SKColors.White),
        ],
    };

    /// <summary>
    /// Height 3 around a centre at 1.5 stands it on the ground. The readout counts it as down once
    /// Up.Y falls below 0.64, a tilt of about 50 degrees.
    /// </summary>
    private static GameObject Skittle(Vector3 at) => new("skittle")
    {
        Position = at,
        Components = [new Body { Interpolates = true }, new Spot(), new BoxCollider { Size = new(0.8f, 3, 0.8f) }, new Paint(Palette.Coins)],
    };

    private static GameObject Crate(Vector3 at) => new("crate")
    {
        Position = at,
        Components = [new Body { Interpolates = true, Mass = 3 }, new Spot(), new BoxCollider { Size = new(2) }, new Paint(Palette.Warning)],
    };

    /// <summary>Rows of one, two, three …, each centred.</summary>
    private static IEnumerable<(int Row, float Place)> Triangle(int rows) =>
        from row in Enumerable.Range(0, rows) from place in Enumerable.Range(0, row + 1) select (row, place - row / 2f);

    /// <summary>
    /// Kinematic, because Round sets its position directly. It has no Spot and so is not sent back
    /// like the other bodies.
    /// </summary>
    private static GameObject Walker() => new("walker")
    {
        Components =
        [
            new Body { IsKinematic = true }, new CapsuleCollider { Radius = 0.75f, Height = 5.4f, Center = new(0, 2.7f, 0) },
            new Round(), new Paint(Palette.Danger),
        ],
    };

    /// <summary>
    /// The zones sit at the four extremes of the walker's ellipse. They slide, turn, change size
    /// and blink, to try enter and exit under different changes. The third one's depth swings
    /// between -4 and 4, passing through zero; the fourth is on for 1.2 of every 2 seconds.
    /// </summary>
    private static GameObject[] Zones() =>
    [
        Glass(new(3, 1, -4), (zone, _, now) => zone.Position = zone.Position with { Z = -4 + 3 * MathF.Sin(now) }),
        Glass(new(9, 1, -8), (zone, _, now) => zone.Angles = new(0, now * 40, 0)),
        Glass(new(15, 1, -4), (_, box, now) => box.Size = new(4, 2, 4 * MathF.Sin(now))),
        Glass(new(9, 1, 0), (_, box, now) => box.Enabled = now % 2 < 1.2f),
    ];

    private static GameObject Glass(Vector3 at, Action<GameObject, BoxCollider, float> habit) => new("zone")
    {
        Position = at,
        Components = [new BoxCollider { Size = new(4, 2, 4), IsTrigger = true }, new Zone { Habit = habit }, new Paint(Palette.Energy)],
    };

    // ---- Movement --------------------------------------------------------------------------------------------------

    private sealed class Round : Component
    {
        protected override void OnFrame()
        {
            // The position follows from the clock alone, so no error adds up. The ellipse reaches
            // x 3 to 15 and z -8 to 0, and one lap takes 2π / 1.3, about 4.8 seconds.
            var (sin, cos) = MathF.SinCos(Time.Now * 1.3f);
            Object.Position = new(9 + 6 * cos, 0, -4 + 4 * sin);
        }
    }

    private sealed class Repainter(Art art) : Component
    {
        protected override void OnLateFrame() => art.Repaint();
    }

    private sealed class Reader(Label label, Func<string> text) : Component
    {
        protected override void OnLateFrame() => label.Text = text();
    }
}
