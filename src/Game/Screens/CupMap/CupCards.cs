/*
 * Turns the saved progress of a cup into what the player sees: the look of its places and ties on
 * the map, and the card for a selected place. CupView hands both LookOf methods to the map as
 * callbacks, while CupMap calls Of when a place is selected, and GateLook with an earlier star
 * count before the gate counts up. Progress, own team and trophy are looked up again at each
 * access instead of being kept, so a look or card holds the state of the moment it was built and
 * must be rebuilt after a change.
 */
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>Builds what the places of a cup show on its map and on the card next to it.</summary>
internal sealed class CupCards(Cup cup)
{
    private const float SignSize = 210, TeamSign = 126, TeamWide = 162;
    /// <summary>
    /// Indexed by the position of a tie in Cup.Ties, so the ties must be listed in playing order
    /// and there can be at most four.
    /// </summary>
    private static readonly string[] s_rounds = ["tournament_stage0", "tournament_stage1", "tournament_stage2", "tournament_stage3"];

    private CupProgress Progress => cup.Progress;
    /// <summary>
    /// Null if the database has no team for the saved id. The code below takes that as no team: the
    /// map shows the level title instead of a name, the card a placeholder, and matches can't be
    /// started.
    /// </summary>
    private TeamDefinition? Own => Database.Teams.GetTeamById(Progress.TeamId);
    private TrophyDefinition? Trophy => Database.Trophies.GetTrophyByCareerId(cup.Rules.TrophyLevel, cup.Rules.Game);

    /// <summary>Replaying a level costs twice as much.</summary>
    public static int CostOf(CupDefinition level, bool again) =>
        level.NodeType != CupNodeType.NormalMode ? Core.MatchEnergyCost : Core.LevelEnergyCost * (again ? 2 : 1);

    /// <summary>In a two-legged tie, the second leg is played away.</summary>
    public bool IsAway(int id) => cup.Ties.Any(tie => tie.Second == id);

    // ---- On the map --------------------------------------------------------------------------------------------------

    public PlaceLook LookOf(MapPlace place)
    {
        var level = cup.LevelOf(place.Id);
        // The return value can be ignored, because a null node matches neither of the first two
        // patterns below and so counts as locked. A node that is completed but not open is locked
        // too.
        Progress.GetProgressById(place.Id, out var node);
        var phase = node switch { { Open: true, Completed: true } => MapPhase.Done, { Open: true } => MapPhase.Open, _ => MapPhase.Locked };
        switch (place.Kind)
        {
            case MapPlaceKind.Team:
                return new(phase, Own is { } team ? GivenNames.ShortOf(team) : level.LocalizedTitle)
                {
                    Picture = SignOf(Own),
                    HasNews = Progress.TrophyIsClaimed,
                };
            // The gate works out its own phase from the stars and the qualification, so the phase
            // from above is not used.
            case MapPlaceKind.Bar or MapPlaceKind.Gate: return GateLook(Progress.TotalStars);
            case MapPlaceKind.Trophy: return new(phase, level.LocalizedTitle) { Picture = Trophy?.Picture };
            // A match place whose node is of another type fails this guard and gets the plain
            // level look at the end.
            case MapPlaceKind.Match when node is CupMatchProgressNode match:
                var (own, rival) = (SignOf(Own), SignOf(Database.Teams.GetTeamById(match.EnemyTeamId)));
                bool isAway = IsAway(place.Id), isDone = phase == MapPhase.Done;
                // Home and Away are sides of the fixture, not of the player, so the signs swap for
                // a second leg. ShootoutWinner is 1 for home and 2 for away: winning a shootout
                // away compares true with true and gives 2, and losing one at home compares false
                // with false and also gives 2, since the rival is the away side.
                return new(phase, level.LocalizedTitle)
                {
                    Home = isAway ? rival : own,
                    Away = isAway ? own : rival,
                    Score = match.WasPlayed ? ScoreOf(match, isAway) : "",
                    Loser = !isDone ? 0 : Math.Sign(match.MyScore - match.TheirScore) * (isAway ? -1 : 1) switch { > 0 => 2, < 0 => 1, _ => 0 },
                    ShootoutWinner = !match.WasShootout ? 0 : match.Completed == isAway ? 2 : 1,
                };
            // The stars are read only in phase Done, which requires a node, so the null-forgiving
            // access holds. Otherwise -1 stands for no stars to show, which differs from 0 stars.
            default: return new(phase, level.LocalizedTitle) { Sign = SignOf(level.Type), Stars = phase == MapPhase.Done ? node!.Stars : -1 };
        }
    }

    /// <summary>
    /// The count is a parameter because CupMap passes the number from before the last level, so
    /// that the map can start counting there.
    /// </summary>
    public PlaceLook GateLook(int stars)
    {
        int needed = cup.Rules.StarsToQualify;
        // Being qualified is not enough to show the gate as passed; the count must also have
        // reached the current total. With 16 stars needed and 18 collected, a call with 15 still
        // shows the gate as not passed, and only 18 shows it as won.
        bool isThrough = Progress.IsQualified && stars == Progress.TotalStars, isEnough = stars >= needed;
        Text message = Loc.Get(isThrough ? "copa_qualify_won" : isEnough ? "copa_qualify_levels" : "copa_qualify_info1");
        // A dial has no room for a message; its name says what is missing.
        return new(isThrough ? MapPhase.Done : Progress.QualifyNode is { Open: true } ? MapPhase.Open : MapPhase.Locked,
            isEnough && !isThrough && !cup.HasBar ? message : Loc.Get("copa_stage_qualify"))
        {
            // The marks exist only for the Copa. The first uses integer division, so 15 needed
            // stars put it at 7.
            Stars = stars,
            Gate = (needed, Progress.MaxStars),
            Marks = cup.Rules.Game == GameType.Copa ? [needed / 2, needed, Progress.MaxStars] : [],
            Picture = isThrough ? Trophy?.Picture : null,
            Message = message.With(words => words.Replace("{0}", $"<color=#FFC93A>{needed}</color>")),
        };
    }

    public TieLook LookOf(MapTie tie)
    {
        // The tie must be an element of cup.Ties, because its index there selects the name of the
        // round.
        Text round = Loc.Get(s_rounds[Array.FindIndex(cup.Ties, other => other == tie)]);
        // Until the first leg is open and has an opponent, only the name of the round is shown,
        // without signs or score.
        if (!Progress.GetProgressById(tie.First, out var node) || node is not CupMatchProgressNode { Open: true, EnemyTeamId: > 0 } first) return new(round);
        var second = tie.Second > 0 && Progress.GetProgressById(tie.Second, out var other) ? other as CupMatchProgressNode : null;
        // The last leg decides whether the tie is over. After a 2-1 in the first leg there is no
        // total yet; a completed second leg of 0-1 makes it 2-2, and the shootout flag comes from
        // that leg. A final has Second 0, so its single match is also the last. The totals put the
        // player's goals first, matching the order of the signs.
        var last = second ?? first;
        return new(round, SignOf(Own), SignOf(Database.Teams.GetTeamById(first.EnemyTeamId)),
            last.Completed ? (first.Goals.My + (second?.Goals.My ?? 0), first.Goals.Their + (second?.Goals.Their ?? 0)) : null,
            last.WasShootout);
    }

    private static Sprite? SignOf(TeamDefinition? team) => team == null ? null : Heraldry.SmallSprite(team.FlagWords);
    private static Icon SignOf(LevelChallengeType type) =>
        type switch { LevelChallengeType.Time => Icon.Clock, LevelChallengeType.Score => Icon.Target, _ => Icon.Restore };
    /// <summary>
    /// Puts the home side's goals first: 1 goal against 3 reads "1-3" at home and "3-1" away.
    /// </summary>
    private static string ScoreOf(CupMatchProgressNode match, bool isAway) =>
        isAway ? $"{match.Goals.Their}-{match.Goals.My}" : $"{match.Goals.My}-{match.Goals.Their}";

    // ---- Cards -------------------------------------------------------------------------------------------------------

    /// <param name="act">The action of its button.</param>
    /// <returns>Null for the gate, which shows everything on the map.</returns>
    public PlaceCard? Of(CupDefinition level, Action<CupDefinition> act)
    {
        // CupMap.Select answers null by selecting nothing.
        if (level.NodeType == CupNodeType.QualifyFinal) return null;
        Progress.GetProgressById(level.Id, out var node);
        bool isOpen = node is { Open: true }, isDone = node is { Completed: true };
        // A match whose node has another type falls through to the level card. The price on a
        // level's button comes from the same CostOf that CupMap charges, with the same completed
        // flag, so both must keep using it.
        return level.NodeType switch
        {
            CupNodeType.Trophy => Card(level.LocalizedTitle, Loc.Get("label_trophy"), Fit(Trophy?.Picture),
                isOpen && !isDone ? Loc.Get("euro_18_long") : "", Button(isDone ? "label_claimed" : "mainmenu_reward_claim", isOpen && !isDone)),
            CupNodeType.Interactive => Card(Loc.Get("label_pickteam"), Loc.Get(cup.Name), Sign(Own),
                Progress.TrophyIsClaimed ? WinAgain : Loc.Get("euro_5_long"), Button("tournament_choose", isOpen)),
            CupNodeType.GroupMatch
                or CupNodeType.PlayoffMatch when node is CupMatchProgressNode match => MatchCard(level,
                    match, Button("match_preview", Progress.CanPlay(match) && Own != null)),
            _ => LevelCard(level, PlaceCard.PlayButton(isOpen, isDone, CostOf(level, isDone), () => act(level))),
        };

        // Captures the level and passes it to the action on a click. The ready state is fixed when
        // the card is built, which is why CupMap.Act checks again that the node is open.
        ActionButton Button(string key, bool ready) => new(Loc.Get(key)) { Height = Sizes.Play, Interactable = ready, Clicked = () => act(level) };
    }

    /// <summary>What another win is worth.</summary>
    private Text WinAgain => AchievementStage.NextReward(Trophy?.AchievementId ?? 0) + AchievementStage.NextReward(cup.NewTeamAchievement) is > 0 and var coins
        ? Loc.Fill(Loc.Get("copa_again_coins"), Loc.Number(coins))
        : Loc.Get("copa_again");

    private static Image? Fit(Sprite? picture) => picture == null ? null : new(picture) { Fill = ImageFill.Fit };
    private Row Sign(TeamDefinition? team) => new()
    {
        Spread = Spread.Center,
        Across = Across.Center,
        Children = [new Image(SignOf(team) ?? Nobody) { Width = SignSize, Height = SignSize }],
    };

    /// <summary>Placeholder for a team that is not known yet.</summary>
    private Sprite Nobody => new(96, 96, (canvas, box) =>
    {
        // Sizes are shares of the box rather than fixed numbers, so the disc and the question mark
        // keep their proportions if the sprite size changes.
        canvas.Disc(box.MidX, box.MidY, box.Width * 0.42f, cup.Accent.On.Alpha(0.16f));
        canvas.Text("?", box, Lettering.Score.At(box.Width * 0.5f), cup.Accent.On.Alpha(0.6f), TextAlign.Center);
    });

    /// <summary>
    /// Shared layout of the cards: the text, a gap, then whatever the caller adds, with the button
    /// last.
    /// </summary>
    private PlaceCard Card(Text title, Text note, RectTransform? picture, Text text, params RectTransform[] end) => new(cup.Accent, title, note, picture,
        [PlaceCard.Words(text), new RectTransform { Height = Space.M }, .. end]);

    private PlaceCard LevelCard(CupDefinition level, ActionButton play)
    {
        var ranks = new PratciseResultRequirements();
        ranks.SetRanks(cup.Rules.Game, level, doubleRewards: false);
        // Players who came for a match see how far away it is.
        Text note = Progress.IsQualified ? Loc.Get(cup.Name)
            : Progress.HasEnoughStars ? Loc.Get("copa_qualify_levels")
            : $"{Loc.Get("copa_stage_qualify")} · ★ {Progress.TotalStars}/{cup.Rules.StarsToQualify}";
        // A level without a known exercise gets a card without a picture, since Fit passes null
        // on.
        return Card(level.LocalizedTitle, note, Fit(Database.Pratcises.GetPratciseById(level.PratciseId)?.Picture()),
            PlayKeys.Explain(level.LocalizedLongDescription, level.LocalizedLongDescriptionSwipe), ranks, new RectTransform { Height = Space.M }, play);
    }

    private PlaceCard MatchCard(CupDefinition level, CupMatchProgressNode match, ActionButton play)
    {
        // Same rule as on the map, so the card and the map agree on who is at home.
        bool isAway = IsAway(level.Id);
        var rival = Database.Teams.GetTeamById(match.EnemyTeamId);
        // The opponent is only known once the player gets there.
        var (home, away) = !match.Open ? (null, null) : isAway ? (rival, Own) : (Own, rival);
        // The home side stands on the left. A null team, as on both sides of a match that isn't
        // open, becomes a placeholder with an empty name.
        var teams = new Row
        {
            Spread = Spread.Between,
            Across = Across.Center,
            Children =
            [
                Side(home),
                new Label(match.WasPlayed ? ScoreOf(match, isAway) : "–")
                {
                    Style = Lettering.Score.At(48), Color = cup.Accent.On, Align = TextAlign.Center, Grow = 1,
                },
                Side(away),
            ],
        };
        // Part of the column in any case, but active only after a shootout.
        var how = new Label(Loc.Get("match_shootout"))
        {
            Style = Lettering.Strong,
            Color = cup.Accent.On,
            Align = TextAlign.Center,
            Active = match.WasShootout,
        };
        return Card(level.LocalizedTitle, Loc.Get(cup.Name), new Column { Spread = Spread.Center, Spacing = Space.L, Children = [teams, how] },
            StatusOf(level, match), play);
    }

    /// <summary>The result and whether the match can be played again, or what it takes to win it.</summary>
    private Text StatusOf(CupDefinition level, CupMatchProgressNode match)
    {
        // The order of these checks matters: a locked tournament hides the other texts, and an
        // unplayed match must be handled before Completed is read as a result.
        if (!Progress.IsQualified) return Loc.Fill(Loc.Get("copa_locked"), cup.Rules.StarsToQualify);
        // A level's own description wins; without one, the last knockout level gets the text for
        // the final and the others the general one.
        if (!match.WasPlayed) return level.LocalizedLongDescription is { Length: > 0 } own ? own
            : Loc.Get(level.Id == cup.Rules.PlayoffLevels[^1] ? "euro_17_long" : "copa_match_desc");
        if (cup.Ties.Length == 0) return Loc.Get(match.Completed ? "copa_msg_won" : "copa_msg_lost");
        // A first leg is completed whatever its result.
        if (cup.Ties.FirstOrDefault(tie => tie.First == level.Id && tie.Second > 0) is { } pair
            && Progress.GetProgressById(pair.Second, out var second) && !second.Completed)
        {
            // In a tie of levels 9 and 10, the played level 9 shows this until level 10 is
            // completed, because its Completed flag says nothing about who won.
            return Loc.Get("tournament_info_2");
        }
        // Reached by second legs, by a final, and by a first leg whose second leg is completed.
        return Loc.Get(match.Completed ? "loc_msg_won" : "loc_msg_lost");
    }

    /// <summary>
    /// Both sides have the same fixed width, so the score growing between them stays centred
    /// however long the names are.
    /// </summary>
    private Column Side(TeamDefinition? team) => new()
    {
        Width = TeamWide,
        Spacing = Space.Xs,
        Across = Across.Center,
        Children =
        [
            new Image(SignOf(team) ?? Nobody) { Width = TeamSign, Height = TeamSign },
            new Label(team == null ? "" : GivenNames.ShortOf(team))
            {
                Style = Lettering.Strong, Color = cup.Accent.On, Align = TextAlign.Center, Width = TeamWide, Height = 36,
            },
        ],
    };
}
