/*
 * Turns a career level and the player's saved progress into what the map draws (LookOf) and into
 * the card with its action button (Of). Both read the progress node afresh on each call and keep
 * no state, so a change shows only once they are called again. The level type decides the layout:
 * trophies, the choice of a club, and playable levels, which look different if they contain a
 * match. Buttons only hand the level to the given action; nothing is paid or saved here.
 */
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>Builds what a career level shows on the map and on the card next to it.</summary>
internal static class CareerCards
{
    private static int Club => GameData.GetInt(Core.SelectedCareerTeamIDKey);

    /// <summary>
    /// Null if the level has no progress yet; the patterns below then treat it as neither open nor
    /// completed.
    /// </summary>
    private static CareerProgressNode? NodeOf(CareerDefinition level) =>
        ProgressManager.Instance.Get<CareerProgress>().GetProgressById(level.Id, out var node) ? node : null;

    /// <summary>Replaying a level costs twice as much; special levels are free.</summary>
    public static int CostOf(CareerDefinition level, bool again) => level.Type == CareerNodeType.Special ? 0 : Core.LevelEnergyCost * (again ? 2 : 1);

    public static PlaceLook LookOf(CareerDefinition level)
    {
        var node = NodeOf(level);
        // A match that has been won keeps the badge it was won with.
        int club = node is { Completed: true, TeamId: > 0 } ? node.TeamId : Club;
        // The order matters: a completed node is open as well, so it has to be tested before the
        // plain open case. A missing node, or one that isn't open, counts as locked.
        var phase = node switch { { Open: true, Completed: true } => MapPhase.Done, { Open: true } => MapPhase.Open, _ => MapPhase.Locked };
        var look = new PlaceLook(phase, level.LocalizedTitle) { Sign = CareerRoad.SignOf(level.PratciseType) };
        return level.Type switch
        {
            CareerNodeType.Reward => look with { Picture = TrophyOf(level)?.Picture },
            CareerNodeType.Interactive => look with { Picture = SignOf(Club) },
            _ when MatchOf(level) is { } match => look with
            {
                Home = SignOf(club),
                Away = SignOf(OpponentOf(match, club)),
                Score = phase == MapPhase.Done ? "" : ScoreOf(match),
            },
            _ => look,
        };
    }

    /// <param name="act">The action of its button.</param>
    public static PlaceCard Of(CareerDefinition level, Action<CareerDefinition> act)
    {
        var node = NodeOf(level);
        bool isOpen = node is { Open: true }, isDone = node is { Completed: true };
        // The button works only while the level is open and the caller considers it ready, so a
        // trophy already claimed stays visible but can't be pressed.
        ActionButton Button(string key, bool ready = true) =>
            new(Loc.Get(key)) { Height = Sizes.Play, Interactable = isOpen && ready, Clicked = () => act(level) };
        PlaceCard Card(Text title, string note, Sprite? picture, Text text, params RectTransform[] end) =>
            new(Accent.Basics, title, Loc.Get(note), picture == null ? null : new Image(picture) { Fill = ImageFill.Fit },
            [PlaceCard.Words(text), new RectTransform { Height = Space.M }, .. end]);

        if (level.Type == CareerNodeType.Reward)
        {
            // Used only while the trophy is locked: a claimed one shows no text and an open one
            // its long description.
            Text opens = level.Id == Core.BasicsLastTrophyNodeId ? Loc.Get("career_opens_soon") : "";
            return Card(level.LocalizedTitle, "label_trophy", TrophyOf(level)?.Picture, isDone ? "" : isOpen ? level.LocalizedLongDescription : opens,
                Button(isDone ? "label_claimed" : "mainmenu_reward_claim", ready: !isDone));
        }
        if (level.Type == CareerNodeType.Interactive)
        {
            return Card(Loc.Get("label_pickteam"), "gamemode_basics", SignOf(Club), level.LocalizedLongDescription, Button("season_choose"));
        }

        bool isSpecial = level.Type == CareerNodeType.Special;
        // A locked special level names the trophies it still depends on, separated by commas,
        // instead of explaining how to play.
        var text = isSpecial && !isOpen
            ? Loc.Fill(Loc.Get("complete_trophies_unlock"), string.Join(", ", CareerRewards.TrophiesFor(level.Id).Select(trophy => trophy.Title)))
            : PlayKeys.Explain(level.LocalizedLongDescription, level.LocalizedLongDescriptionSwipe);
        // The price follows from whether the level is completed, the same rule by which the map
        // charges it: a cost of 5 would become 10 for a replay, and a special level stays at 0.
        var play = PlaceCard.PlayButton(isOpen, isDone, CostOf(level, isDone), () => act(level));
        var picture = Database.Pratcises.GetPratciseById(level.PratciseId)?.Picture();
        // Uses the current club even for a match already won, because a replay is played with that
        // club; the map keeps the badge of the win.
        return MatchOf(level) is { } match
            ? Card(level.LocalizedTitle, "level_match", picture, text,
                new MatchSituation(SignOf(Club), SignOf(OpponentOf(match, Club)), ScoreOf(match), match.StartTime),
                new RectTransform { Height = Space.M }, play)
            : Card(level.LocalizedTitle, isSpecial ? "level_special" : "level_skill", picture, text, play);
    }

    private static TrophyDefinition? TrophyOf(CareerDefinition level) => Database.Trophies.GetTrophyByCareerId(level.Id, GameType.Pratcise);

    /// <summary>
    /// Null for a level without a match, which callers use to tell skill levels from matches.
    /// </summary>
    private static PratciseMatchDefinition? MatchOf(CareerDefinition level) =>
        Database.Pratcises.GetPratciseById(level.PratciseId) is { MatchId: > 0 } pratcise ? Database.Pratcises.GetPratciseMatchById(pratcise.MatchId) : null;

    /// <summary>
    /// Swaps in the alternative when the player's club is the planned opponent. With AwayTeam 7 and
    /// AwayTeamAlt 9, club 7 meets 9 and club 3 meets 7. The map picks the opponent by the same
    /// rule when the match starts, so both have to change together.
    /// </summary>
    private static int OpponentOf(PratciseMatchDefinition match, int club) => match.AwayTeam == club ? match.AwayTeamAlt : match.AwayTeam;

    private static Sprite SignOf(int team) => Heraldry.SmallSprite(Database.Teams.GetTeamById(team)?.FlagWords ?? "");

    /// <summary>A whole match has no score yet.</summary>
    private static string ScoreOf(PratciseMatchDefinition match) => match.StartTime > 0 ? $"{match.HomeScore}-{match.AwayScore}" : "–";
}
