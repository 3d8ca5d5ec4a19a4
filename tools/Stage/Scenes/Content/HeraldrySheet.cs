/*
 * Draws a labelled grid of pictures of one kind. Build puts an Art over the background, and its
 * painter asks Cells for the kind chosen by "show" and passes the list to Paint, which lays out
 * the grid and calls the painter of each cell. The list is built inside that painter, so an
 * unknown kind throws when the sheet is painted and not in Build.
 */
using SkiaSharp;
using Vantrel.Engine;
using Vantrel.Engine.Interface;
using Vantrel.Kickvale;

namespace Vantrel.Stage.Scenes.Content;

/// <summary>Everything of one kind side by side: --set show=badges, flags, crests, home, away, pairs (the opponents
/// who look most alike), trophies, medals, goods or emblems.</summary>
public sealed class HeraldrySheet : IStageScene
{
    /// <summary>
    /// Side of the extra small picture, which shows whether a sign can still be read at that size.
    /// </summary>
    private const float Small = 24;

    /// <summary>
    /// Paint has to fit its picture into whatever box it is given, because with AlsoSmall it is
    /// called twice, with boxes of different sizes.
    /// </summary>
    private sealed record Cell(string Name, Action<SKCanvas, SKRect> Paint, bool AlsoSmall = true);

    public string Name => "heraldry";

    public GameObject Build(StageOptions options)
    {
        string show = options.Get("show", "badges");
        return new Canvas("heraldry")
        {
            Children =
            [
                StillGround.Evening(calm: 0.85f),
                new Art((canvas, box) => Paint(canvas, box, [.. Cells(show)])) { Frame = Frame.Fill(24) },
            ],
        };
    }

    private static IEnumerable<Cell> Cells(string show) => show switch
    {
        "badges" => Database.Teams.Clubs.Select(club => new Cell(club.ShortName, (canvas, box) => canvas.Sign(club.FlagWords, box))),
        "flags" => Database.Teams.Nations.Select(nation => new Cell(nation.Name, (canvas, box) => canvas.Sign(nation.FlagWords, box))),
        "crests" => Database.Teams.Nations.Select(nation => new Cell(nation.Name, (canvas, box) => canvas.Sign(nation.AlternateFlagWords, box))),
        "home" => Database.Teams.AllTeams.Select(team => new Cell(team.ShortName, (canvas, box) => canvas.Shirt(team.HomeJersey.Kit, box, "9"), false)),
        "away" => Database.Teams.AllTeams.Select(team => new Cell(team.ShortName, (canvas, box) => canvas.Shirt(team.AwayJersey.Kit, box, "10"), false)),
        "pairs" => Pairs(),
        "trophies" => Database.Trophies.AllTrophies.Select(trophy => new Cell(trophy.Title, (canvas, box) => canvas.Trophy(trophy.Look, box), false)),
        "medals" => Database.Achievements.Achievements.Select(achievement => new Cell($"{achievement.Id}",
            (canvas, box) => achievement.Icon.Paint(canvas, box), false)),
        "goods" => Database.Shop.Energy.Concat(Database.Shop.AllCosmetics).Concat(Database.Shop.Exclusives)
            .Select(product => new Cell(product.Name, (canvas, box) => canvas.Product(product, box), false)),
        "emblems" => Emblems.Names.Select(name => new Cell(name, (canvas, box) => canvas.Emblem(name, box.MidX, box.MidY, box.Height, SKColors.White))),
        _ => throw new FormatException($"There is no sheet of \"{show}\"."),
    };

    /// <summary>The kits in which the second team of each pair would play against the first.</summary>
    private static IEnumerable<Cell> Pairs() => Database.Teams.AllTeams
        .SelectMany(home => Database.Teams.GetTeamsByType(home.Type).Where(away => away != home).Select(away =>
        {
            // The first team wears its home kit, and the second picks its kit in answer to that.
            // Both orders of two teams occur, since the choice can differ when the other one is at
            // home.
            var (worn, against) = (home.HomeJersey.Kit, away.Jersey(away.KitAgainst(home.HomeJersey.Kit, KitType.Away), 0).Kit);
            // The smaller the distance, the more alike the kits. Sorting by it before DistinctBy
            // leaves the closest pair for each combination of far colours, and the first twenty
            // are shown.
            return (Name: $"{home.ShortName} – {away.ShortName}", Worn: worn, Against: against, Distance: against.DistanceTo(worn));
        }))
        .OrderBy(static pair => pair.Distance).DistinctBy(static pair => (pair.Worn.FarColor, pair.Against.FarColor)).Take(20)
        .Select(static pair => new Cell(pair.Name, (canvas, box) =>
        {
            canvas.Shirt(pair.Worn, box.Column(0, 2, 0));
            canvas.Shirt(pair.Against, box.Column(1, 2, 0));
        }));

    private static void Paint(SKCanvas canvas, SKRect box, Cell[] cells)
    {
        // Picks the columns so that cells come out nearly square, a little taller than wide to
        // leave room for the name. 50 cells in a box of 1600 by 900 give the root of 93.3, about
        // 9.7, so 10 columns. There must be at least one cell, as the next line divides by the
        // columns.
        int columns = (int)MathF.Ceiling(MathF.Sqrt(cells.Length * box.Width / box.Height * 1.05f));
        // Rounds up, so a last row that is only partly filled still counts: (50 + 10 - 1) / 10 =
        // 5.
        int rows = (cells.Length + columns - 1) / columns;
        for (int i = 0; i < cells.Length; i++)
        {
            // Fills the grid row by row: with 10 columns, cell 23 is in row 2, column 3, both
            // counted from 0.
            var place = box.Row(i / columns, rows, 8).Column(i % columns, columns, 8);
            // Keeps the lowest 20 units free for the name, which is drawn in 18 of them.
            var picture = place.CutBottom(20);
            if (cells[i].AlsoSmall)
            {
                // Sits in the bottom right corner of the picture area. The large picture then
                // gives up that width and 4 more, so that the two do not overlap.
                cells[i].Paint(canvas, Area.Around(picture.Right - Small / 2, picture.Bottom - Small / 2, Small, Small));
                picture = picture.CutRight(Small + 4);
            }
            cells[i].Paint(canvas, picture);
            canvas.Text(cells[i].Name, place.TakeBottom(18), Lettering.Small.At(14), Palette.TextSoft, TextAlign.Center);
        }
    }
}
