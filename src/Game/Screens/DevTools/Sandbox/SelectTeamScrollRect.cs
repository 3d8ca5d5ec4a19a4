using Vantrel.Engine;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>A carousel of badges that snaps into place: one is centred and chosen, the others shrink and fade towards the sides.</summary>
internal sealed class SelectTeamScrollRect : ScrollView
{
    private const float Wide = 576, Tall = 150, ScrollTime = 0.4f;
    private const int Beside = 3, Nowhere = -1;

    private readonly Row _row = new("cells") { Height = Tall, Padding = new((Wide - SelectTeamScrollCell.Wide) / 2, 0) };
    private SelectTeamScrollCell[] _cells = [];
    private int _chosen, _goal = Nowhere;

    public SelectTeamScrollRect() : base("carousel")
    {
        (Width, Height, Horizontal, Vertical, Snap) = (Wide, Tall, true, false, new(SelectTeamScrollCell.Wide, 0));
        Children = [_row];
        Scrolled.Add(_ => LayOut());
    }

    /// <summary>Raised when another team has moved to the centre.</summary>
    public Signal<int> Chosen { get; } = new();

    public void UpdateData(IReadOnlyList<TeamDefinition> teams)
    {
        _cells = [.. teams.Select((team, index) => new SelectTeamScrollCell(team) { Clicked = () => Pressed(index) })];
        _row.ReplaceChildren(_cells);
        SelectCellByIndex(0, 0);
    }

    public void SelectCellByIndex(int index, float time = ScrollTime)
    {
        (_chosen, _goal) = (index, time > 0 ? index : Nowhere);
        HeadFor(new(-index * SelectTeamScrollCell.Wide, 0), time);
        LayOut();
    }

    private void Pressed(int index)
    {
        SelectCellByIndex(index);
        Chosen.Raise(index);
    }

    public override void OnBeginDrag(Pointer pointer)
    {
        _goal = Nowhere;
        base.OnBeginDrag(pointer);
    }

    private void LayOut()
    {
        float centre = -Offset.X / SelectTeamScrollCell.Wide;
        for (int i = 0; i < _cells.Length; i++) _cells[i].UpdatePosition((i - centre) / Beside);
        int focused = Math.Clamp((int)MathF.Round(centre), 0, Math.Max(0, _cells.Length - 1));
        // On the way to a chosen team, those in between don't count.
        if (focused == _goal) _goal = Nowhere;
        if (focused == _chosen || _goal != Nowhere) return;
        _chosen = focused;
        Chosen.Raise(focused);
    }
}
