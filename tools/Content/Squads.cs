/*
 * Makes eleven players for each club, then picks each national team from the players made so far
 * and makes new ones where none fits. All players go into one list and teams refer to them by ID,
 * so a player can be in a club and a national team. MakePlayer avoids famous and repeated names as
 * it goes, and two passes at the end rename players once everyone is known. ReserveNamesOf must
 * run before Distinct, which settles the names that matches show.
 */
using Vantrel.Engine;
using Vantrel.Kickvale;

namespace Vantrel.ContentMaker;

/// <summary>Fills all teams with players. National teams get the best players of their clubs first.</summary>
internal sealed class Squads(FamousNames famous, Faces faces, Nation[] nations, Club[] clubs)
{
    private enum Place { Goalkeeper, LeftBack, CentreBack, RightBack, LeftMidfield, Midfield, RightMidfield, Forward }

    private sealed record Footballer(PlayerDefinition Definition, Place Place, Nation Nation);

    /// <summary>
    /// A squad is filled in this order, and Enter takes the shirt number from the same index.
    /// </summary>
    private static readonly (Place Place, int Number)[] s_lineUp =
    [
        (Place.Goalkeeper, 1), (Place.LeftBack, 3), (Place.CentreBack, 4), (Place.CentreBack, 5), (Place.RightBack, 2),
        (Place.LeftMidfield, 11), (Place.Midfield, 6), (Place.Midfield, 8), (Place.RightMidfield, 7), (Place.Forward, 9), (Place.Forward, 10),
    ];

    private readonly HashSet<(string, string)> _taken = [];
    private readonly HashSet<(char Initial, string LastName)> _shown = [];
    /// <summary>
    /// A player's ID is his index plus 1. Nothing is removed or moved, and a renamed player goes
    /// back into the same slot.
    /// </summary>
    private readonly List<Footballer> _players = [];
    private readonly List<TeamPlayerDefinition> _entries = [];

    public PlayerDatabase Make()
    {
        // The best clubs come first, so the search for national players below, which takes the
        // first match, finds theirs first.
        foreach (var club in clubs.OrderBy(club => club.League).ThenBy(club => club.Rank))
        {
            var squad = new List<Footballer>();
            foreach (var (place, _) in s_lineUp) squad.Add(MakePlayer(NationFor(club), place, squad));
            Enter(club.Id, squad);
        }
        foreach (var nation in nations.OrderBy(nation => nation.Id))
        {
            var squad = new List<Footballer>();
            foreach (var (place, _) in s_lineUp)
            {
                squad.Add(_players.Find(player => player.Nation == nation && player.Place == place
                    && !squad.Contains(player) && !HasName(squad, player.Definition.LastName))
                    ?? MakePlayer(nation, place, squad));
            }
            Enter(nation.Id, squad);
        }
        ReserveNamesOf(Core.RealCareerDefaultTeamID);
        return new()
        {
            Players = [.. _players.Select(Distinct)],
            TeamPlayers = [.. _entries.OrderBy(entry => entry.TeamId)],
        };
    }

    /// <summary>Big clubs sign players from everywhere, small ones from their own area.</summary>
    private Nation NationFor(Club club)
    {
        // League 1 stays at home on draws from 7 up, league 4 from 5 up and league 7 from 4 up.
        // The draw among all nations can still land on the club's own.
        if (club.League > 7 || Chance.Range(0, 12) >= 7 - club.League / 2) return club.Nation;
        int sum = nations.Sum(Pull), at = Chance.Range(0, sum);
        // Walks through the nations until the draw is used up: with pulls of 1000 and 8000, a draw
        // of 1200 leaves 200, then -7800, and takes the second.
        return nations.First(nation => (at -= Pull(nation)) < 0);
    }

    /// <summary>
    /// The cube favours strong nations: an Overall of 72 pulls 1000, one of 82 pulls 8000. It needs
    /// values of 62 or more, and at exactly 62 a nation is never drawn.
    /// </summary>
    private static int Pull(Nation nation) => (int)Math.Pow(nation.Stats.Overall - 62, 3);

    private Footballer MakePlayer(Nation nation, Place place, List<Footballer> mates)
    {
        while (true)
        {
            int at = Chance.Range(0, nation.Names.Sum(share => share.Weight));
            var share = nation.Names.First(share => (at -= share.Weight) < 0);
            string first = share.Language.GetRandomFirstName(), last = share.Language.GetRandomLastName();
            // The last test also stores the name, so it must stay last; otherwise a name refused
            // by the others would count as taken.
            if (HasName(mates, last) || famous.HasPlayer(first, last) || !_taken.Add((first, last))) continue;

            int face;
            // A free face is left because a squad has at most ten others and each look has 30
            // faces.
            do face = faces.Draw(share);
            while (mates.Exists(mate => mate.Definition.FaceId == face));
            var definition = new PlayerDefinition
            {
                ID = _players.Count + 1,
                FaceId = face,
                DefName = new(first, last, nation.Id),
                Height = HeightFor(place),
                Build = Faces.Leaning(),
            };
            var player = new Footballer(definition, place, nation);
            _players.Add(player);
            return player;
        }
    }

    /// <summary>
    /// In a career, all other clubs meet the user's, so their players get another surname if one of his has the same. Only done once all players
    /// exist, so that the others stay as they are.
    /// </summary>
    private void ReserveNamesOf(int club)
    {
        var squads = _entries.ToLookup(entry => entry.TeamId, entry => entry.PlayerId);
        var reserved = squads[club].Select(LastNameOf).ToHashSet();
        foreach (int id in clubs.Where(other => other.Id != club).SelectMany(other => squads[other.Id]).Where(id => reserved.Contains(LastNameOf(id))))
        {
            var player = _players[id - 1];
            var name = player.Definition.DefName!;
            string[] names = player.Nation.Names.First(share => share.Language.LastNames.Contains(name.LastName)).Language.LastNames;
            var mates = squads.Where(squad => squad.Contains(id)).SelectMany(squad => squad).Select(LastNameOf).ToHashSet();
            // Starts at a point that depends on the ID, so that renamed players don't all get the
            // first surname: ID 45 with 40 surnames starts at index 5 and wraps round. If no
            // surname passes, First throws.
            string last = names[(id % names.Length)..].Concat(names).First(last => !reserved.Contains(last) && !mates.Contains(last)
                && !famous.HasPlayer(name.FirstName, last) && !_players.Exists(other =>
                    other.Definition.LastName == last && other.Definition.FirstName[0] == name.FirstName[0]));
            // The ID stays the same, so team entries still point to him.
            _players[id - 1] = player with { Definition = player.Definition with { DefName = name with { LastName = last } } };
        }

        string LastNameOf(int id) => _players[id - 1].Definition.LastName;
    }

    /// <summary>
    /// Matches show the initial and the last name, and any two teams may meet, so a player whose name is taken gets another first name. Only done once all
    /// players exist, so that the others stay as they are.
    /// </summary>
    private PlayerDefinition Distinct(Footballer player)
    {
        var name = player.Definition.DefName!;
        if (_shown.Add((name.FirstName[0], name.LastName))) return player.Definition;
        string[] names = player.Nation.Names.First(share => share.Language.LastNames.Contains(name.LastName)).Language.FirstNames;
        int from = player.Definition.ID % names.Length;
        // Looks at all players, not just those handled, so the new initial can't clash with one
        // further down the list. Adding to _shown comes last because it stores the pair.
        string first = names[from..].Concat(names[..from]).First(first => !famous.HasPlayer(first, name.LastName) && _players.TrueForAll(other =>
            other.Definition.LastName != name.LastName || other.Definition.FirstName[0] != first[0]) && _shown.Add((first[0], name.LastName)));
        return player.Definition with { DefName = name with { FirstName = first } };
    }

    private static float HeightFor(Place place)
    {
        float usual = place switch { Place.Goalkeeper => 1.90f, Place.CentreBack => 1.87f, Place.Forward => 1.83f, Place.Midfield => 1.80f, _ => 1.77f };
        return MathF.Round(usual + Faces.Leaning() * 0.07f, 2);
    }

    private static bool HasName(List<Footballer> squad, string last) => squad.Exists(mate => mate.Definition.LastName == last);

    private void Enter(int teamId, List<Footballer> squad)
    {
        // Starts at index 2, so the goalkeeper and the left back are never captain.
        int captain = Chance.Range(2, 10);
        _entries.AddRange(squad.Select((player, i) => new TeamPlayerDefinition
        {
            PlayerId = player.Definition.ID,
            TeamId = teamId,
            JerseyNumber = s_lineUp[i].Number,
            IsCaptain = i == captain,
        }));
    }
}
