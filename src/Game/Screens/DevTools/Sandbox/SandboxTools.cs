/*
 * Turns clicks on the pitch into orders for the game, according to the chosen tab, and shows the
 * picked player's state. SandboxMouse reports a click, OnClick hands it to the tool, and the game
 * or the loose ball carries it out. The picked player is kept in ThoughtLines, not here, so that
 * the lines and this panel speak of the same one. Choosing a movement or dragging its slider
 * pauses the game and poses him through a ProceduralTest, which ends as soon as the game is no
 * longer paused.
 */
using System.Globalization;
using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>
/// The panel of tools: what a click does, the kick that is fired, the chosen player with everything he is doing, and his movements frame by
/// frame.
/// </summary>
internal sealed class SandboxTools : Component
{
    private const float Wide = 420, Line = 50, Button = 58, NameWidth = 84, Steepest = 60;
    private const int ReadsEvery = 6;

    private const string Help =
        "Click a player to pick him, or drag him or the loose ball to another place.\n\n"
        + "Space: stop and go on\nLeft, Right: frame by frame\nQ, E: previous and next kick\nG: whose grid is shown";

    /// <summary>
    /// Sorted by ordinal, so that stepping through the movements has a fixed order.
    /// </summary>
    private static readonly string[] s_clips = [.. BodyClips.All.Keys.Order(StringComparer.Ordinal)];

    /// <summary>
    /// The tabs must stay in the order of SandboxTool, because the chosen index is cast to it.
    /// </summary>
    private readonly Tabs _tool = new("Pick", "Pass", "Shoot", "Fire", "Send") { Height = Button };
    private readonly Label _help = new(Help) { Style = Lettering.Small, Wraps = true, Color = Palette.TextSoft };
    private readonly Label _name = new("") { Style = Lettering.Strong },
        _values = new("") { Style = Lettering.Small.At(19), Wraps = true, Height = 128, Down = 0 }, _flight = new("") { Style = Lettering.Small, Height = 28 };
    private readonly SlideBar _power = Bar("power", 0.5f), _height = Bar("height", 0.25f),
        _spin = new("spin") { Min = -1, Grow = 1 }, _moment = Bar("moment", 0);
    private readonly Stepper _clip = new("movement") { Height = Button };
    private readonly ActionButton _drive = Small("Drive");
    private readonly Column _kick, _player;
    private ProceduralTest? _test;
    private int _chosenClip;

    public SandboxTools()
    {
        ActionButton give = Small("Give ball"), stagger = Small("Stagger");
        // Game is set only after the constructor has run, so it may be read inside the click
        // handler but not here directly.
        give.Clicked = () => Game!.ChangeBallOwner(Chosen);
        stagger.Clicked = () => Chosen?.Controller?.Stagger(slide: false);
        // Works as a switch: a picked player who isn't driven yet is taken over; otherwise null
        // gives the last one back to his AI.
        _drive.Clicked = () => Drive(Chosen is { IsPlayerControlled: false } ? Chosen : null);
        _kick = new("kick") { Active = false, Children = [Named(_power), Named(_height), Named(_spin), _flight] };
        _player = new("player") { Active = false, Spacing = Space.S, Children = [_name, Beside(give, stagger, _drive), _values, _clip, Named(_moment)] };
    }

    public required AiTest Game { get; init; }
    public required ThoughtLines Lines { get; init; }
    public required SandboxMouse Mouse { get; init; }
    public required Lopta Lopta { get; init; }
    public required Action ChooseTeams { get; init; }

    private SandboxTool Tool => (SandboxTool)_tool.Chosen;
    private SoccerPlayer? Chosen => Lines.Chosen;

    protected override void OnCreated()
    {
        ActionButton best = Small("Best pass"), teams = Small("Teams"), leave = Small("Leave");
        var play = new Switch("teams play") { IsOn = true };
        best.Clicked = Game.PassToBest;
        teams.Clicked = ChooseTeams;
        leave.Clicked = () => Game.QuitClicked(finished: false);
        play.Changed.Add(on => Game.TeamsPlay = on);
        new Canvas("tools")
        {
            TakesKeys = false,
            SortingOrder = 65,
            Children =
            [
                new Panel
                {
                    Frame = Frame.TopLeft(24, 24, Wide, 0), Spacing = Space.S, Padding = Space.M,
                    Children = [Beside(teams, leave), Beside(best, new Label("AI plays") { Style = Lettering.Small }, play), _tool, _kick, _player, _help],
                },
            ],
        }.SetParent(Object, keepWorld: false);
        _clip.Value.Text = s_clips[_chosenClip];
    }

    private static ActionButton Small(string text) => new(text, ButtonKind.Secondary) { Height = Button, Grow = 1 };
    private static SlideBar Bar(string name, float value) => new(name) { Value = value, Grow = 1 };
    private static Row Beside(params RectTransform[] parts) => new() { Height = Button, Spacing = Space.Xs, Across = Across.Center, Children = parts };
    private static Row Named(SlideBar bar) => new()
    {
        Height = Line,
        Spacing = Space.S,
        Across = Across.Center,
        Children = [new Label(bar.Name) { Width = NameWidth, Style = Lettering.Small }, bar],
    };

    protected override void OnEnabled()
    {
        Listen(Mouse.Clicked, OnClick);
        // The sliders for power, height and spin matter only to Fire, so they are hidden for the
        // other tools.
        Listen(_tool.Changed, _ => _kick.Active = Tool == SandboxTool.Fire);
        Listen(_moment.Changed, _ => Scrub());
        Listen(_clip.Stepped, step =>
        {
            // Adding the length keeps the index from going negative. With 5 clips, a step of -1
            // from 0 gives 4, and a step of 1 from 4 gives 10 % 5 = 0.
            _chosenClip = (_chosenClip + step + s_clips.Length) % s_clips.Length;
            _clip.Value.Text = s_clips[_chosenClip];
            Scrub();
        });
    }

    // ---- Clicks on the pitch ---------------------------------------------------------------------------------------

    private void OnClick(Vector3 place, SoccerPlayer? player)
    {
        // The order decides what a click on a player means. Pass and Shoot come first; with Pass,
        // his own position is the target instead of the clicked spot. With the other tools he is
        // picked, so Fire and Send act only on a click that meets no player.
        if (Tool == SandboxTool.Pass) Game.PassToPos(player?.Position ?? place);
        else if (Tool == SandboxTool.Shoot) Game.ShootBall(place);
        else if (player is not null) Pick(player);
        else if (Tool == SandboxTool.Fire) Fire(place);
        else if (Tool == SandboxTool.Send && Chosen is not null) Send(Chosen, place);
    }

    private void Pick(SoccerPlayer player)
    {
        Lines.Chosen = player;
        _name.Text = ThoughtText.Name(player);
        _player.Active = true;
        _help.Active = false;
    }

    /// <summary>
    /// The height slider becomes a value up to Steepest, so its starting value of 0.25 gives 15.
    /// The ball is taken from its owner before it is launched; ChangeBallOwner also ends a replay,
    /// so the kick happens in the present.
    /// </summary>
    private void Fire(Vector3 place)
    {
        (Lopta.Power, Lopta.Height, Lopta.Spin) = (_power.Value, _height.Value * Steepest, _spin.Value);
        Game.ChangeBallOwner(null);
        Lopta.Launch(place);
    }

    /// <summary>If he weren't driven by hand, his AI would call him back.</summary>
    private void Send(SoccerPlayer player, Vector3 place)
    {
        Drive(player);
        player.MovePlayerTo(place, allowSprint: false);
    }

    private void Drive(SoccerPlayer? player)
    {
        // The game lets go of the player driven before, so at most one is driven at a time.
        Game.SetControlledPlayer(player);
        _drive.Text = player is null ? "Drive" : "Let go";
    }

    // ---- Movements frame by frame ----------------------------------------------------------------------------------

    private void Scrub()
    {
        // Old frames are left alone: a movement can be tried only on the present situation.
        if (Chosen is not { } player || Game.ReplayManager.IsReplaying) return;
        // Must be paused here, because OnFrame ends a test as soon as the game isn't paused.
        Game.IsPaused = true;
        // Another player may have been picked since the last scrub. The former one is put back
        // before a new test records where its own player stands.
        if (!ReferenceEquals(_test?.Player, player)) EndTest();
        var clip = BodyClips.Get(s_clips[_chosenClip]);
        (_test ??= new(player)).Show(clip, _moment.Value * clip.Seconds);
    }

    private void EndTest()
    {
        // Returns the player to his starting place and unhooks the pose before the reference is
        // dropped.
        _test?.End();
        _test = null;
    }

    protected override void OnLateFrame() => Lines.Repaint();

    protected override void OnFrame()
    {
        // Checked every frame, ahead of the throttle below, so that a posed player is released
        // promptly when play goes on.
        if (_test != null && !Game.IsPaused) EndTest();
        if (Time.Frame % ReadsEvery != 0) return;
        // A test being shown takes precedence over the player's live values in the shared label.
        if (_test is { Clip: { } clip } test)
        {
            _values.Text = string.Create(CultureInfo.InvariantCulture, $"{clip.Name}: {test.Seconds:0.00} of {clip.Seconds:0.00} s");
        }
        else if (Chosen is { } player)
        {
            _values.Text = DebugAnimator.Tell(player);
        }
        // Only a flight with a duration above zero is written, so the last result stays readable
        // until there is another.
        if (Lopta.Flight is (var distance, > 0 and var seconds, var high))
        {
            _flight.Text = string.Create(CultureInfo.InvariantCulture, $"{distance:0.0} units, {seconds:0.00} s, {high:0.0} high");
        }
    }
}
