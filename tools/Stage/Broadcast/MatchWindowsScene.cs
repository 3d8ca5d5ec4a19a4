/*
 * Builds one interface window over a plain green ground and fills it with extreme texts and
 * numbers. Build takes the two teams with the longest names, and Window makes the requested window
 * for them. The line-up and result windows are not shown at once: an Opener is added to their
 * object and shows them from OnStart. The replay bar and the tap prompt are returned without that
 * step.
 */
using Vantrel.Engine;
using Vantrel.Engine.Interface;
using Vantrel.Kickvale;
using Vantrel.Kickvale.UI;

namespace Vantrel.Stage.Broadcast;

/// <summary>A single match window with the longest names in the catalogue: --set window=pause, period, career, line-up, replay or tap;
/// --set scorers=11 shows the goals of a very high score.</summary>
public sealed class MatchWindowsScene : IStageScene
{
    public string Name => "match-windows";

    public GameObject Build(StageOptions options)
    {
        GameInfo.Instance.SetQuickMatchGame(TeamType.Club);
        // Teams with names of equal length keep the catalogue's order. Both entries are used
        // below, so the catalogue needs at least two teams.
        var longest = Database.Teams.Teams.OrderByDescending(team => team.Name.Length).Take(2).ToArray();
        return new("match windows")
        {
            Children =
            [
                new Canvas("ground")
                {
                    SortingOrder = -1,
                    Children = [new Art(static (canvas, box) => canvas.Fill(box, 0, new SkiaSharp.SKColor(0xFF2E8A45),
                        new SkiaSharp.SKColor(0xFF1F6B3C))) { Frame = Frame.Fill() }],
                },
                Window(options.Get("window", "period"), longest[0], longest[1], (int)options.Get("scorers", 5)),
            ],
        };
    }

    private static GameObject Window(string name, TeamDefinition home, TeamDefinition away, int scorers)
    {
        switch (name)
        {
            case "line-up":
                var lineUp = MatchDay.Create();
                lineUp.SetTeams(home, away, Captain(home), Captain(away));
                lineUp.Object.Add(new Opener { Open = lineUp.ShowWindow });
                return lineUp.Object;
            case "replay":
                return new ReplayBar();
            case "tap":
                var tap = new TapPrompt(Loc.Get("label_continue"));
                return new("tap") { Components = [tap], Children = [tap.Canvas] };
            // Takes every name without a case of its own: "period", "pause" and "career", but also
            // "lost" and "won", which add a verdict. A misspelt name ends here too.
            default:
                var result = GameResultWindow.Create();
                result.SetTeams(home, away);
                result.SetOverTime(second: true);
                result.ContinueButton.Text = Loc.Get("match_extra_time");
                result.SetScore(12, 10, 10, 10, wasShootout: false, wasOverTime: true);
                if (name != "career") result.SetTotal(13, 12);
                // The list is independent of the score set above. The default of 5 scorers gives
                // 10 home goals and the 2 away scorers give 4, all of the away ones marked as own
                // goals. A team with fewer players than asked for gives fewer.
                if (name != "pause") result.Goals.Set([.. Goals(home, TeamSide.Home, scorers), .. Goals(away, TeamSide.Away, 2)]);
                if (name == "lost") result.SetVerdict(Loc.Get("copa_msg_lost"));
                if (name == "won") result.SetVerdict(Loc.Fill(Loc.Get("match_through"), GivenNames.Of(home)));
                result.Object.Add(new GameStats());
                result.Object.Add(new Opener
                {
                    Open = () =>
                    {
                        result.SetValues(name == "pause", name == "career", home.ID, away.ID, Captain(home), 12, 10, homeStadium: true);
                        result.Show();
                    },
                });
                return result.Object;
        }
    }

    /// <summary>Every player scores twice.</summary>
    private static IEnumerable<ScoredGoal> Goals(TeamDefinition team, TeamSide side, int count) =>
        Database.Players.GetPlayersByTeamId(team.ID).OrderByDescending(static player => player.LastName.Length).Take(count)
            .SelectMany(player => ((string[])["12", "90+3"]).Select(minute => new ScoredGoal(side, player, minute, IsOwnGoal: side == TeamSide.Away)));

    /// <summary>
    /// Goes by the length of first and last name together. The first such player wins a tie, and a
    /// team without players gives 0.
    /// </summary>
    private static int Captain(TeamDefinition team) =>
        Database.Players.GetPlayersByTeamId(team.ID).MaxBy(player => player.FirstName.Length + player.LastName.Length)?.PlayerId ?? 0;

    /// <summary>
    /// Carries an action to OnStart, so the engine decides when it runs, not the code that builds
    /// the window.
    /// </summary>
    private sealed class Opener : Component
    {
        public required Action Open { get; init; }

        protected override void OnStart() => Open();
    }
}
