/*
 * Draws a group table that a click switches between a narrow and a wide form. CupView creates it
 * inactive for cups with more than one region, and CupMap sets its heading and glow and then
 * passes the sorted teams to Show. Show and the click both end in Fill, which rebuilds the head
 * and rows from the stored teams, own club and expanded flag, so the chosen form survives a
 * refresh.
 */
using SkiaSharp;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>The table of a cup's group on its map: places and points, or all figures after a click.</summary>
internal sealed class LoCGroup : Button
{
    private const float Compact = 474, Detailed = 840, Head = 51;

    private readonly Accent _accent;
    private readonly Label _title = new("", "title") { Style = Lettering.Strong.At(25), Grow = 1 };
    private readonly Row _head = new("head") { Height = Head, Spacing = Space.S, Across = Across.Center, Padding = new(Space.M, 0, Space.S, 0) };
    /// <summary>
    /// Fill adds this spacing to each row's height, so both numbers must change together.
    /// </summary>
    private readonly Column _rows = new("rows") { Spacing = 3 };
    private (SeasonProgressTeam Team, TeamDefinition Data)[] _teams = [];
    private int _own;
    private bool _isExpanded, _glows;

    public LoCGroup(Accent accent) : base("group")
    {
        _accent = accent;
        Clicked = () => { MainMenu.Click(); if (_isExpanded) CollapseClicked(); else ExpandClicked(); };
        Children = [new Column { Frame = Frame.Fill(), Padding = new(Space.S, 0, Space.S, Space.S), Children = [_head, _rows] }];
    }

    /// <param name="groupNum">1 for group A.</param>
    public void SetGroupNum(int groupNum) => _title.Text = $"{Loc.Get("tournament_group")} {(char)('A' + groupNum - 1)}";

    /// <summary>Highlights the group while it is being played.</summary>
    public void SetGlow(bool active)
    {
        _glows = active;
        Repaint();
    }

    /// <param name="table">Best team first.</param>
    public void Show(IReadOnlyList<SeasonProgressTeam> table, int own)
    {
        (_teams, _own) = ([.. from team in table let data = Database.Teams.GetTeamById(team.ClubId) where data != null select (team, data)], own);
        // Teams without data in the database have been left out by now, so the height and the
        // place numbers follow the remaining list.
        Fill();
    }

    public void ExpandClicked() => Turn(true);
    public void CollapseClicked() => Turn(false);

    private void Turn(bool expanded)
    {
        _isExpanded = expanded;
        Fill();
    }

    private void Fill()
    {
        Width = _isExpanded ? Detailed : Compact;
        // Four teams take the head, four rows with 3 of spacing each, and the bottom padding.
        Height = Head + _teams.Length * (LoCTableRow.High + 3) + Space.S;
        // The title is one label reused by each rebuild, so it is taken out before the old
        // children are replaced and then put back in front.
        _title.SetParent(null, keepWorld: false);
        _head.ReplaceChildren(
        [
            _title, .. LoCTableRow.Figures(_isExpanded).Select(figure => LoCTableRow.Cell(Loc.Get(figure.Head), Lettering.Label, Palette.TextFaint)),
            new IconImage(_isExpanded ? Icon.Back : Icon.Next, 24) { Color = _accent.Light },
        ]);
        // The place is the position in the list, which is why the table must arrive best team
        // first. Rows get the same expanded flag as the head, so that figures and headings match.
        _rows.ReplaceChildren(_teams.Select((team, i) => new LoCTableRow(i + 1, team.Team, team.Data, team.Team.ClubId == _own ? _accent : null, _isExpanded)));
        Repaint();
    }

    protected override float Overflow => 48;

    protected override void Paint(SKCanvas canvas, SKRect box)
    {
        canvas.Panel(box, Radius.Card, 0.96f);
        if (_glows || Hover > 0)
        {
            // The line is 4 wide and centred on its path, so an inset of 2 keeps it inside the
            // box, and the radius shrinks by the same 2 to follow the corner.
            using var outline = Brush.Pen(_accent.Base.Lighter(0.2f * Hover), 4);
            canvas.DrawRoundRect(box.Inset(2), Radius.Card - 2, Radius.Card - 2, outline);
        }
        if (IsFocused) canvas.FocusRing(box, Radius.Card);
    }
}
