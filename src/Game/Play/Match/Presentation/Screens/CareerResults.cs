/*
 * Lays out the pay for a career match beside a card for the man of the match, with the figures of
 * both teams below. The setters store values in fields and repaint the Art that draws them, since
 * the paint methods receive only a canvas and a box. Call Set first: it hides the card, which
 * SetBest shows again.
 */
using SkiaSharp;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>The coins earned in a career match, item by item, and the man of the match.</summary>
public sealed class CareerResults : Column
{
    private readonly Art _figures, _name, _coins;
    private readonly Image _portrait = new() { Frame = Frame.Fill(), Enabled = false };
    private readonly RectTransform _man;
    private GameResultTeamStats _home, _away;
    /// <summary>
    /// Starts as the empty pay, so that painting before Set finds a list with no rows instead of
    /// null.
    /// </summary>
    private CareerPay _pay = CareerPay.None;
    private string _best = "", _total = "";
    private int _sum;

    public CareerResults() : base("career results")
    {
        Spacing = Space.L;
        _figures = new(PaintFigures) { Height = 84 };
        _name = new(PaintName) { Frame = Frame.Fill() };
        _coins = new(PaintCoins) { Grow = 1 };
        _man = new("man of the match")
        {
            Width = 345,
            Children =
            [
                new Art(static (canvas, box) => canvas.Tinted(box, Palette.Gold, Radius.Card)) { Frame = Frame.Fill() },
                new Mask
                {
                    Frame = Frame.Fill(), Radius = Radius.Card,
                    Children = [new RectTransform { Frame = Frame.BottomCenter(42, 286, 322), Children = [_portrait] }],
                },
                _name,
            ],
        };
        Children =
        [
            new Row
            {
                Spacing = Space.Columns,
                Height = 360,
                Children = [_man, _coins],
            },
            _figures,
        ];
    }

    /// <summary>Shows the result without a man of the match.</summary>
    public void Set(GameResultTeamStats home, GameResultTeamStats away, CareerPay pay)
    {
        (_home, _away, _pay) = (home, away, pay);
        _man.Active = false;
        _figures.Repaint();
        // Also repaints the coins, so the new items appear without a separate call.
        SetTotal(Loc.Get("label_total"), pay.Total);
    }

    /// <summary>Sets the total below the items, which a bonus changes.</summary>
    public void SetTotal(string words, int coins)
    {
        (_total, _sum) = (words, coins);
        _coins.Repaint();
    }

    /// <summary>
    /// Besides storing the name, this makes the card visible, whether or not there is a portrait
    /// yet.
    /// </summary>
    public void SetBest(string name)
    {
        (_best, _man.Active) = (name, true);
        _name.Repaint();
    }

    /// <summary>
    /// Enables the image only now that it has a picture. It doesn't show the card, which is left to
    /// SetBest.
    /// </summary>
    public void SetPortrait(Sprite picture) => (_portrait.Sprite, _portrait.Enabled) = (picture, true);

    private void PaintFigures(SKCanvas canvas, SKRect box)
    {
        canvas.Inlay(box, Radius.Control);
        for (int i = 0; i < GameResultTeamStats.Count; i++)
        {
            var cell = box.Inset(12, 9).Column(i, GameResultTeamStats.Count, 12);
            string unit = GameResultTeamStats.UnitOf(i);
            canvas.Text(GameResultTeamStats.NameOf(i), cell.TakeTop(30), Lettering.Small.At(20), Palette.TextSoft, TextAlign.Center);
            var figures = Lettering.Figures.At(27) with { Weight = FontWeight.Bold };
            // Each side stops 12 short of the middle, which leaves 24 for the dot: in a cell 200
            // wide, the home figure ends at 88 and the away figure begins at 112. The lower figure
            // is faint; as both comparisons include equality, a tie leaves both bright.
            canvas.Text($"{_home[i]}{unit}", cell.CutTop(30).CutRight(cell.Width / 2 + 12), figures,
                _home[i] >= _away[i] ? Palette.Text : Palette.TextFaint, TextAlign.Right);
            canvas.Text("·", cell.MidX, cell.Bottom - 17, figures, Palette.TextFaint);
            canvas.Text($"{_away[i]}{unit}", cell.CutTop(30).CutLeft(cell.Width / 2 + 12), figures, _away[i] >= _home[i] ? Palette.Text : Palette.TextFaint);
        }
    }

    private void PaintName(SKCanvas canvas, SKRect box)
    {
        canvas.Text(Loc.Get("match_motm"), box.TakeTop(60).Inset(18, 12), Lettering.Label.At(22), Palette.Ink, TextAlign.Center);
        var name = box.TakeBottom(72);
        // The plate is inset by 12 and the text by 27, so a name has 15 free on either side within
        // the plate.
        canvas.Fill(name.Inset(12), Radius.Chip, Palette.Night.Alpha(0.86f));
        canvas.Text(_best, name.Inset(27, 12), Lettering.Action.At(30), Palette.Text, TextAlign.Center);
    }

    private void PaintCoins(SKCanvas canvas, SKRect box)
    {
        canvas.Inlay(box, Radius.Card);
        // Keeps the items clear of the total: they end 18 + 84 = 102 above the bottom of the box,
        // and the total takes up the lowest 96.
        var lines = box.Inset(30, 18).CutBottom(84);
        for (int i = 0; i < _pay.Items.Count; i++)
        {
            // The rows share the height, so they get lower as items are added.
            var row = lines.Row(i, _pay.Items.Count);
            var (what, amount) = _pay.Items[i];
            // An item that earned nothing keeps its row but is faint, for example the clean sheet
            // after conceding a goal.
            var color = amount > 0 ? Palette.Text : Palette.TextFaint.Alpha(0.7f);
            // The words leave 150 at the right for the amount, which itself ends 42 from the edge
            // to leave room for the coin.
            canvas.Text(what, row.CutRight(150), Lettering.Lead.At(27), color);
            canvas.Text($"{amount}", row.CutRight(42), Lettering.Figures.At(30), color, TextAlign.Right);
            canvas.Coin(row.Right - 15, row.MidY, 14);
        }
        var total = box.TakeBottom(96).Inset(12);
        canvas.Fill(total, Radius.Control, Palette.Coins.Alpha(0.16f));
        canvas.Text(_total, total.Inset(21, 0).CutRight(210), Lettering.Heading.At(36), Palette.Coins);
        // Uses _sum and not _pay.Total, because SetTotal can replace the sum while the items stay
        // the same.
        canvas.Text($"{_sum}", total.Inset(21, 0).CutRight(54), Lettering.Score.At(48), Palette.Coins, TextAlign.Right);
        canvas.Coin(total.Right - 39, total.MidY, 21);
    }
}
