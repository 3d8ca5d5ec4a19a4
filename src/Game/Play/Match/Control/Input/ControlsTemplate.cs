/*
 * Builds the object trees for steering a footballer: the on-screen controls with their power bar
 * and swipe trail, the three player markers, the chase line and the aiming arrow. Each public
 * method returns a new tree; all but the first return a tuple, which also holds the components a
 * caller has to drive. Within a method, parts come first and the components that refer to them
 * after, since these receive them through initializers. The class holds no state of its own, and
 * the aiming arrow finds the power bar only at run time, through PlayerInputManager.Instance.
 */
using System.Numerics;
using SkiaSharp;
using Vantrel.Engine;
using Vantrel.Engine.Interface;
using Vantrel.Kickvale.UI;

namespace Vantrel.Kickvale;

/// <summary>Everything needed to control a footballer: player input with stick, buttons, power bar, trail and markers.</summary>
public static class ControlsTemplate
{
    /// <summary>
    /// BarScale also enters the placing of the bar, as PowerBooster multiplies its sizes by it: a
    /// bar of 140 by 25 takes up 210 by 37.5 units.
    /// </summary>
    private const float StickRadius = 129, ZoneWidth = 720, ZoneHeight = 640, Main = 180, BarScale = 1.5f, BallRing = 6.7f;

    public static GameObject Create()
    {
        // The stick is 258 units across, while the zone around it reaches 720 by 640 from the
        // corner. ControlsFade gets the stick and not the zone, so only what is behind the image
        // itself dims it.
        var stick = new StickImage(StickRadius) { Frame = Frame.BottomLeft(75, 69, 2 * StickRadius, 2 * StickRadius) };
        var zone = new RectTransform("stick zone") { Frame = Frame.BottomLeft(0, 0, ZoneWidth, ZoneHeight), Children = [stick] };
        var joystick = new JoystickEventHandler(zone, stick) { UseDelayedPointerUp = true };
        var stickSheet = Sheet("stick", new RectTransform("stick") { Frame = Frame.Fill(), Children = [zone], Components = [joystick] });

        // The first action counts while he has the ball, the second while he hasn't, so one button
        // both passes and switches player.
        var pass = Button("pass", new(Icon.Pass, Loc.Get("control_pass")), new(Icon.Swap, Loc.Get("control_switch")),
            Frame.BottomRight(282, 57), Palette.Energy);
        var shoot = Button("shoot", new(Icon.Target, Loc.Get("control_shoot")), new(Icon.Boot, Loc.Get("control_tackle")),
            Frame.BottomRight(60, 63), Palette.Primary, isMain: true);
        var special = Special("special", Loc.Get("control_slide"), Frame.BottomRight(78, 285));
        // With gestures, a swipe slides. Farther from the corner, the button would hide the near post of the right goal, where shots are aimed.
        var swipeSpecial = Special("gesture special", default, Frame.BottomRight(36, 36));
        var dive = new ControlAction(Icon.Back, Loc.Get("control_dive"));
        var jumpLeft = Button("dive left", dive, dive, Frame.BottomRight(282, 75), Palette.Coins);
        // The copies made by "with" leave the left button's action as it is; only the sign
        // differs.
        var jumpRight = Button("dive right", dive with { Sign = Icon.Next }, dive with { Sign = Icon.Next }, Frame.BottomRight(84, 75), Palette.Coins);
        // The two dive buttons are missing here, so ControlButtons doesn't get them. The sheet and
        // ControlsFade add them separately, and a further button of that kind has to be added in
        // both places.
        ControlButton[] labelled = [pass, shoot, special, swipeSpecial];
        KeyRow directions = new("directions", 2, isLeft: true), keys = new("keys", 4, isLeft: false);
        // All buttons share one sheet and so one opacity: if the ball is behind a single button,
        // ControlsFade dims them all.
        var buttonSheet = Sheet("buttons", [.. labelled.Select(b => b.Face), jumpLeft.Face, jumpRight.Face]);

        var bar = new PowerBar { Scale = new(BarScale) };
        // PowerBooster places the bar relative to the middle and size of this canvas, so the sheet
        // has to fill the whole screen.
        var booster = new PowerBooster { Bar = bar, MainCanvas = Sheet("power", bar) };
        var trail = new SwipeTrail();
        var main = new Canvas("controls")
        {
            TakesKeys = false,
            SortingOrder = 10,
            LeastWidth = Sizes.PlayWidth,
            Children = [Sheet("trail", trail), stickSheet, buttonSheet, directions, keys, booster.MainCanvas],
        };
        var fade = new ControlsFade
        {
            StickSheet = stickSheet,
            ButtonSheet = buttonSheet,
            Stick = stick,
            Joystick = joystick,
            Buttons = [.. labelled, jumpLeft, jumpRight],
        };
        // PlayerInputManager and ControlsFade must stay on the same object, because ControlsFade
        // looks the manager up there when it starts.
        return new("controls")
        {
            Components =
            [
                new PlayerInputManager
                {
                    MainCanvas = main,
                    PassButton = pass, ShootButton = shoot, SpecialButton = special, SwipeSpecialButton = swipeSpecial,
                    JumpLeftButton = jumpLeft, JumpRightButton = jumpRight,
                    Joystick = joystick,
                    PowerBooster = booster,
                    SwipeTrail = trail,
                },
                booster,
                new ControlButtons { Buttons = labelled, Pass = pass, Shoot = shoot },
                new KeyHints { Controls = fade, Directions = directions, Buttons = keys },
                fade,
            ],
            Children = [main],
        };
    }

    /// <summary>The markers above the controlled player, the team-mate who would get his pass, and an opponent on the ball.</summary>
    public static (GameObject Object, PlayerSelector Own, PlayerSelector Receiver, PlayerSelector Enemy) CreateMarkers()
    {
        PlayerSelector own = Selector(Palette.Primary), receiver = Selector(Palette.Text), enemy = Selector(Palette.Danger);
        return (new("markers")
        {
            Components = [own, receiver, enemy],
            Children =
            [
                new Canvas("opponent's marker") { TakesPointer = false, Children = [enemy.Marker] },
                // On top, so that the user doesn't lose sight of his player in a duel.
                new Canvas("marker") { TakesPointer = false, Children = [receiver.Marker, own.Marker] },
                own.BallRing, receiver.BallRing, enemy.BallRing,
            ],
        }, own, receiver, enemy);

        // The ring is white for all three, so only the colour of the marker tells them apart.
        static PlayerSelector Selector(SKColor color) => new() { Marker = new(color), BallRing = GroundMark.Ring("has the ball", SKColors.White, BallRing, inDuels: false) };
    }

    /// <summary>The line from a chasing player to his target.</summary>
    public static (GameObject Object, TackleLine Line) CreateTackleLine() => CreateLine("chase", Palette.Danger, 1.4f);

    private static (GameObject Object, TackleLine Line) CreateLine(string name, SKColor color, float width)
    {
        var trail = GroundMark.Trail(name, color);
        // Only the trail starts inactive. The component sits on its parent, which stays active.
        trail.Active = false;
        var line = new TackleLine { Trail = trail, Width = width };
        return (new($"{name} line") { Components = [line], Children = [trail] }, line);
    }

    /// <summary>The arrow for aiming set pieces, above its shadow. Both point along x.</summary>
    public static (GameObject Object, PenaltyArrow Arrow) CreateAimingArrow()
    {
        // The camera looks over the taker's shoulder, so he would often hide it.
        GameObject sprite = Along(Palette.Primary.Alpha(0.8f), onTop: true), shadow = Along(Palette.Night.Alpha(0.45f));
        // Both start inactive, and the arrow floats 0.15 above its shadow.
        GameObject arrow = new("arrow") { Active = false, Position = new(0, 0.15f, 0), Children = [sprite] },
            arrowShadow = new("shadow") { Active = false, Children = [shadow] };
        var (reach, line) = CreateLine("reach", SKColors.White, 2.4f);
        // Power is looked up at each call, so the arrow can be built before there is an input
        // manager. It is 0 without one, and also while the bar is hidden.
        var aiming = new PenaltyArrow
        {
            Arrow = arrow,
            ArrowSprite = sprite,
            ArrowShadow = arrowShadow,
            ArrowShadowSprite = shadow,
            AimLine = line,
            Power = static () => PlayerInputManager.Instance?.PowerBooster is { IsHidden: false } bar ? bar.ShotPower : 0,
        };
        return (new("aiming arrow") { Components = [aiming], Children = [arrow, arrowShadow, reach] }, aiming);
    }

    /// <summary>A marker that grows along its own y axis, as the aiming arrow needs it.</summary>
    private static GameObject Along(SKColor color, bool onTop = false)
    {
        const float length = 2.8f, fromBall = 0.3f;
        List<GameObject> marks = [GroundMark.Pointer("mark", color, length, onTop)];
        if (onTop) marks.Add(GroundMark.PointerEdge("edge", Palette.Night, length));
        foreach (var mark in marks)
        {
            // The centre is at 0.3 + 2.8 / 2 = 1.7, which leaves 0.3 free at the ball. The
            // sprite's scale of 3 stretches that gap to 0.9.
            mark.Position = new(0, fromBall + length / 2, 0);
            mark.Rotation = Geometry.LookAlong(Vector3.UnitY, Vector3.UnitZ);
        }
        // This turn lays the sprite's y axis along x and its z axis upwards. The marks already
        // face along y, so they end up flat on the ground, pointing along x.
        return new("sprite") { Rotation = Geometry.LookAlong(Vector3.UnitY, Vector3.UnitX), Scale = new(2.5f, 3, 1), Children = [.. marks] };
    }

    /// <summary>A separate layer that can move and fade without anything else being repainted.</summary>
    private static Canvas Sheet(string name, params RectTransform[] children) => new(name) { Frame = Frame.Fill(), Children = children };

    private static ControlButton Special(string name, Text tappedWithoutBall, Frame frame)
    {
        var sprint = new ControlAction(Icon.Sprint, Loc.Get("control_sprint"));
        // Both states sprint and differ only in what a tap does: a trick with the ball, and
        // without it whatever the caller passes.
        return Button(name, sprint with { Tapped = Loc.Get("control_trick") }, sprint with { Tapped = tappedWithoutBall }, frame, Palette.Warning);
    }

    private static ControlButton Button(string name, ControlAction withBall, ControlAction withoutBall,
        Frame frame, SKColor color, bool isMain = false)
    {
        // The size replaces that of the frame, so callers only choose the distance from the
        // corner.
        float size = isMain ? Main : Sizes.MatchTouch;
        var face = new ControlFace(name, withBall, withoutBall, color)
        {
            Frame = frame with { SizeDelta = new(size) },
            Width = size,
            Height = size,
            IsMain = isMain,
        };
        var button = new ControlButton { Face = face };
        // Button and face refer to each other, so the button is attached once both exist. Callers
        // must put the face on a sheet, which brings the button along.
        face.Add(button);
        return button;
    }
}
