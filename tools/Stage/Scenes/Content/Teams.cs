/*
 * Lays out eight cards under a title with two buttons and pages through the teams in them. Build
 * creates the controls and hands the same objects to Pages, which does the work: OnStart collects
 * the teams and finds the first page, and from then on buttons and arrow keys both go through
 * Turn. Turn moves the page and refills cards and title together, so they agree.
 */
using Vantrel.Engine;
using Vantrel.Engine.Interface;
using Vantrel.Kickvale;

namespace Vantrel.Stage.Scenes.Content;

/// <summary>Pages through all teams with the arrow keys, starting with the page of --set team=ID.</summary>
public sealed class Teams : IStageScene
{
    private const int PerPage = 8;

    public string Name => "teams";

    public GameObject Build(StageOptions options)
    {
        var title = new Label { Style = Lettering.Title, Height = 60 };
        var cards = Enumerable.Range(0, PerPage).Select(_ => new TeamCard()).ToArray();
        var back = new IconButton(Icon.Back);
        var next = new IconButton(Icon.Next);
        return new Canvas("teams")
        {
            Components = [new Pages { Title = title, Cards = cards, Back = back, Next = next, FirstTeam = (int)options.Get("team", 4) }],
            Children =
            [
                StillGround.Evening(calm: 0.8f),
                new Column
                {
                    Frame = Frame.Fill(32, 24, 32, 24),
                    Spacing = Space.M,
                    Children =
                    [
                        new Row { Spacing = Space.M, Across = Across.Center, Children = [title, back, next] },
                        new Grid { Columns = 4, Spacing = new(Space.M), Grow = 1, Children = [.. cards] },
                    ],
                },
            ],
        };
    }

    private sealed class Pages : Component
    {
        private TeamDefinition[] _teams = [];
        private int _page;

        public required Label Title { get; init; }
        public required TeamCard[] Cards { get; init; }
        public required Button Back { get; init; }
        public required Button Next { get; init; }
        public required int FirstTeam { get; init; }

        protected override void OnStart()
        {
            // League by league, then the nations.
            _teams =
            [
                .. Database.RealCareerGroups.Groups.Reverse().SelectMany(league => league.Teams).Select(id => Database.Teams.GetTeamById(id)!),
                .. Database.Teams.Nations,
            ];
            (Title.Grow, Back.Clicked, Next.Clicked) = (1, () => Turn(-1), () => Turn(1));
            // FindIndex gives -1 for an unknown ID, and Max turns that into the first page. Index
            // 19 is on page 19 / 8 = 2, the third.
            _page = Math.Max(0, Array.FindIndex(_teams, team => team.ID == FirstTeam)) / PerPage;
            Turn(0);
        }

        protected override void OnFrame()
        {
            if (Input.IsPressed(Key.Left)) Turn(-1);
            if (Input.IsPressed(Key.Right)) Turn(1);
        }

        private void Turn(int by)
        {
            // Rounds up: 20 teams give (20 + 7) / 8 = 3 pages. There must be at least one team, or
            // the next line divides by zero.
            int pages = (_teams.Length + PerPage - 1) / PerPage;
            // Adding pages keeps the sum from going negative: back from page 0 of 3 is (0 - 1 + 3)
            // % 3 = 2, the last one.
            _page = (_page + by + pages) % pages;
            // Past the last team this passes null, which hides the card.
            for (int i = 0; i < PerPage; i++) Cards[i].Show(_teams.ElementAtOrDefault(_page * PerPage + i));
            Title.Text = $"Teams {_page + 1}/{pages}";
        }
    }
}
