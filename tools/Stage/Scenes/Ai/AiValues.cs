/*
 * Writes the values from the command line into a match that is already set up. The first change of
 * stoppage triggers Apply, which sets the clock and the score and then offers all settings to each
 * team's AI, players and controllers. Try picks those whose prefix fits the object and sets the
 * property by reflection.
 */
using System.Globalization;
using Vantrel.Engine;
using Vantrel.Kickvale;

namespace Vantrel.Stage.Scenes.Ai;

/// <summary>
/// Overrides tuning values: "--set team.GoalWeight=90 --set player.TackleRange=5". Settings that start with "away" apply to the away team
/// only, those that start with "mine" to a person's team, those that start with "others" to its opponents.
/// </summary>
internal sealed class AiValues : Component
{
    private bool _isDone;

    public required Kickvale.Game Match { get; init; }
    public required IReadOnlyDictionary<string, string> Settings { get; init; }

    protected override void OnEnabled() => Listen(Match.StoppageChanged, _ => Apply());

    private void Apply()
    {
        // Stoppages keep changing during a match; without this, each one would reset the clock and
        // the score.
        if (_isDone) return;
        _isDone = true;
        if (Settings.TryGetValue("minute", out string? minute)) Match.UIGameTime.SetGameTime(int.Parse(minute, CultureInfo.InvariantCulture), 0);
        if (Settings.TryGetValue("lead", out string? lead))
        {
            int goals = int.Parse(lead, CultureInfo.InvariantCulture);
            // A lead of -2 gives mine = 0 and others = 2. If the user's team is the away team,
            // SetScore gets (2, 0), as the home team's goals come first.
            var (mine, others) = (Math.Max(goals, 0), Math.Max(-goals, 0));
            Match.UIGameScore.SetScore(Match.HumanTeam == Match.AwayTeam ? others : mine, Match.HumanTeam == Match.AwayTeam ? mine : others);
        }
        foreach (var team in (Team[])[Match.TeamA!, Match.TeamB!])
        {
            Apply(team.TeamAI!, "team", team);
            if (team.TeamAI is AiTestTeam mind) Apply(mind.Skill, "skill", team);
            foreach (var player in team.Players)
            {
                Apply(player!, "player", team);
                if (player!.Type == FieldObjectType.FieldPlayer) Apply(player.Controller!, "legs", team);
                else Apply(player.Controller!, "keeper", team);
            }
        }
    }

    private void Apply(object to, string kind, Team team)
    {
        // If a general and a special setting name the same property, the one that comes later in
        // Settings wins, not the more special one.
        foreach (var (name, value) in Settings)
        {
            Try(to, kind, name, value);
            if (team.TeamSide == TeamSide.Away) Try(to, "away " + kind, name, value);
            if (Match.HumanTeam is { } mine) Try(to, $"{(mine == team ? "mine" : "others")} {kind}", name, value);
        }
    }

    private static void Try(object to, string kind, string name, string text)
    {
        if (!name.StartsWith(kind + ".", StringComparison.Ordinal)) return;
        // For "team.GoalWeight", the part after "team." is looked up on the object's runtime type,
        // with matching case.
        var property = to.GetType().GetProperty(name[(kind.Length + 1)..]) ?? throw new FormatException($"{to.GetType().Name} has no {name}.");
        property.SetValue(to, Convert.ChangeType(text, property.PropertyType, CultureInfo.InvariantCulture));
    }
}
