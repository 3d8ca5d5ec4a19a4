/*
 * Renders three club captains into a small off-screen picture that a user interface can show. The
 * constructor picks the clubs and builds the camera and figures, which the owner must place in the
 * scene through Set. Each frame advances a clock shared by the figures' poses and, when no render
 * is pending, asks the camera for a new picture. Its arrival repaints Screen, which draws shadows
 * and then the picture.
 */
using SkiaSharp;
using Vantrel.Engine;
using Vantrel.Engine.Interface;
using Vantrel.Engine.View;

namespace Vantrel.Kickvale;

/// <summary>Films captains of different clubs while they celebrate, far below whatever scene is open.</summary>
internal sealed class ClipStudio : Component
{
    public const int Men = 3;
    public const float Shape = 2;
    private const int High = 480;
    private const float Depth = -2500, Away = 45, Lens = 11.6f, Ground = -4, Apart = 6, Blend = 0.25f;
    private static readonly string[] s_moves = ["joy", "joy_fists", "joy_leap", "joy_wings", "gesture_clap", "stretch_hop"];

    private readonly Camera _camera = new() { Priority = int.MinValue, FieldOfView = Lens, Near = 1, Far = 2 * Away, Layers = ~Layers.Mask(Layers.Sky) };
    private SKImage? _picture;
    private bool _isFilming;
    private float _time;

    public ClipStudio()
    {
        Screen = new(Paint) { Frame = Frame.Fill(), Reach = 0 };
        var clubs = new List<TeamDefinition>();
        // Ends only when Men different clubs are found, so the draw must be able to yield that
        // many.
        while (clubs.Count < Men)
        {
            if (ShowChance.Pick(Database.Teams.Clubs) is var club && !clubs.Contains(club)) clubs.Add(club);
        }
        var men = clubs.Select(static club => (Club: club,
            Captain: Database.Players.GetTeamCaptain(club.ID, out var captain) ? captain : null)).ToList();
        Names = [.. men.Select(static man => (man.Captain != null ? GivenNames.Of(man.Captain).Full : "", GivenNames.Of(man.Club)))];
        Set = [new("camera") { Position = new(0, Depth, -Away), Components = [_camera] }, .. men.Select((man, i) => Star(man.Club, man.Captain, i))];
    }

    /// <summary>The camera and all the players in front of it.</summary>
    public GameObject[] Set { get; }
    /// <summary>Shows what the camera sees.</summary>
    public Art Screen { get; }
    /// <summary>From left to right.</summary>
    public (string Name, Text Team)[] Names { get; }

    private GameObject Star(TeamDefinition club, TeamPlayerDefinition? captain, int place)
    {
        // Shuffled separately for each figure, so neighbours usually celebrate differently.
        BodyClip[] moves = [.. s_moves.OrderBy(static _ => ShowChance.Value).Select(BodyClips.Get)];
        var figure = new Figure
        {
            Look = RosterLook.Of(captain, club, TeamSide.Home, club.HomeJersey.Kit, place + 1, isKeeper: false, captain?.PlayerId ?? 0),
            Adjust = pose =>
            {
                // The idle pose is the base that moves blend over, and what remains once they have
                // all run. Adding the place keeps the figures out of step.
                BodyClips.Get("idle").Sample(_time + place, pose);
                float time = _time;
                foreach (var move in moves)
                {
                    if (time < move.Seconds)
                    {
                        move.SampleOver(time, pose, Blend);
                        return;
                    }
                    // With moves of 2 and 3 seconds, second 4 skips the first and samples the next
                    // at 2.
                    time -= move.Seconds;
                }
            },
        };
        // Places 0, 1 and 2 give sides -1, 0 and 1: 6 units apart, at angles 168, 180 and 192.
        float side = place - (Men - 1) / 2f;
        return new("star") { Position = new(side * Apart, Depth + Ground, 0), Angles = new(0, 180 + side * 12, 0), Components = [figure] };
    }

    protected override void OnFrame()
    {
        _time += Time.UnscaledDelta;
        if (_isFilming) return;
        // Set before the request, because the callback clears it.
        _isFilming = true;
        _camera.RenderToTexture((int)(High * Shape), High, picture =>
        {
            _picture?.Dispose();
            (_picture, _isFilming) = (picture.ToImage(), false);
            Screen.Repaint();
        });
    }

    protected override void OnDestroyed() => _picture?.Dispose();

    private void Paint(SKCanvas canvas, SKRect box)
    {
        if (_picture == null) return;
        // Pixels per world unit at the figures' distance, which puts the shadows under their feet.
        float unit = box.Height / 2 / (_camera.HalfHeight * Away);
        for (int i = 0; i < Men; i++)
        {
            canvas.Oval(box.MidX + (i - (Men - 1) / 2f) * Apart * unit, box.MidY - Ground * unit, 1.9f * unit, 0.35f * unit, Palette.Night.Alpha(0.5f));
        }
        canvas.DrawImage(_picture, box, new SKSamplingOptions(SKFilterMode.Linear));
    }
}
