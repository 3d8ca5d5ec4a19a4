/*
 * Shows one team at a time as a panel of pictures, names, three rating bars and eleven players.
 * The constructor builds the controls once, and Show refills the same ones for another team, so a
 * card can be reused for page after page. Pictures may arrive after Show has returned; _shown
 * holds the ID of the team on display and lets Fill drop those that belong to an earlier one.
 */
using Vantrel.Engine.Interface;
using Vantrel.Kickvale;

namespace Vantrel.Stage.Scenes.Content;

/// <summary>Everything there is to know about a team.</summary>
internal sealed class TeamCard : Panel
{
    private const int LineUp = 11;

    private readonly Image _flag = new() { Width = 84, Height = 84 }, _second = new() { Width = 44, Height = 44 },
        _home = new() { Width = 104, Height = 104 }, _away = new() { Width = 104, Height = 104 };
    private readonly Label _name = new() { Style = Lettering.Heading.At(30), Height = 34 },
        _about = new() { Style = Lettering.Small.At(18), Color = Palette.TextFaint, Height = 22 };
    private readonly Label[] _squad = [.. Enumerable.Range(0, LineUp).Select(_ => new Label { Style = Lettering.Small.At(18), Color = Palette.TextSoft })];
    private readonly Label[] _figures = [.. Enumerable.Range(0, 3)
        .Select(_ => new Label { Style = Lettering.Figures.At(20), Width = 32, Align = TextAlign.Right })];
    /// <summary>
    /// Matched with _figures by index: the constructor puts bar i and figure i into one row, and
    /// Show fills both from rating i, so the lengths must stay equal.
    /// </summary>
    private readonly ProgressBar[] _bars = [.. Enumerable.Range(0, 3).Select(_ => new ProgressBar { Grow = 1, Height = 12 })];
    private int _shown;

    public TeamCard()
    {
        Spacing = Space.Xs;
        Padding = Space.M;
        Children =
        [
            new Row { Spacing = Space.M, Across = Across.Center, Children = [_flag, new Column { Grow = 1, Children = [_name, _about] }, _second] },
            new Row
            {
                Spacing = Space.M,
                Across = Across.Center,
                Children =
                [
                    _home, _away,
                    new Column
                    {
                        Grow = 1, Spacing = Space.S,
                        Children = [.. _bars.Select((bar, i) => new Row { Spacing = Space.S, Across = Across.Center, Children = [bar, _figures[i]] })],
                    },
                ],
            },
            new Grid { Columns = 2, CellHeight = 32, Spacing = new(Space.S, 0), Grow = 1, Children = [.. _squad] },
        ];
    }

    public void Show(TeamDefinition? team)
    {
        // Set before a picture is asked for, because Fill copies it. For null it becomes 0 and the
        // card turns transparent; the old texts stay, but late pictures no longer match.
        _shown = team?.ID ?? 0;
        Alpha = team == null ? 0 : 1;
        if (team == null) return;

        _name.Text = team.Name;
        _about.Text = $"{team.ID} · {team.ShortName} · {team.ShortestName} · {team.GetTypeName()} · {team.TypeFlag}";
        int[] ratings = [team.Stats.Attack, team.Stats.Midfield, team.Stats.Defense];
        // A rating of 73 gives the text 73 and a bar at 0.73. The f prevents an integer division,
        // which would give 0 below 100.
        for (int i = 0; i < ratings.Length; i++) (_figures[i].Text, _bars[i].Value) = ($"{ratings[i]}", ratings[i] / 100f);
        var squad = Database.Players.GetPlayersByTeamId(team.ID).ToArray();
        for (int i = 0; i < LineUp; i++)
        {
            // Takes the first eleven in the order of the database, so a team needs at least that
            // many players.
            var player = squad[i];
            _squad[i].Text = $"{player.JerseyNumber}  {player.FirstName} {player.LastName}{(player.IsCaptain ? " (C)" : "")}";
        }

        Fill(_flag, team.GetOrLoadFlag);
        Fill(_second, team.GetOrLoadAltFlag);
        Fill(_home, team.HomeJersey.GetOrLoadTexture);
        Fill(_away, team.AwayJersey.GetOrLoadTexture);
    }

    private delegate bool Picture(out Sprite? sprite, Action<Sprite?>? callback);

    /// <summary>An image that arrives late must not be shown for the next team.</summary>
    private void Fill(Image image, Picture picture)
    {
        int team = _shown;
        picture(out var sprite, late =>
        {
            if (_shown == team) image.Sprite = late;
        });
        image.Sprite = sprite;
    }
}
