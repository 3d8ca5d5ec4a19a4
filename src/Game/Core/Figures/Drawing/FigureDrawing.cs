/*
 * Gathers the figures that the camera sees into one data picture and tells each batch which rows
 * of it to draw. The constructor registers a Lookout, whose BeforeDrawing leads to Arrange; that
 * chooses and sorts the figures, writes their rows and then hands out ranges of rows. The order of
 * _shown is the order of the rows, so nothing may reorder it between Choose and the last ShowHair.
 * The batches are made once, when the first figure needs them.
 */
using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.View;

namespace Vantrel.Kickvale;

/// <summary>
/// Draws all figures together: their poses and looks travel in one small picture, a row for each of them, and every mesh
/// is drawn once for all who wear it. Nothing is worked out for figures that nobody sees.
/// </summary>
internal sealed class FigureDrawing : HostSystem
{
    /// <summary>The finer mesh is for those who fill more than this share of the picture's height.</summary>
    private const float NearShare = 0.24f;
    /// <summary>How far beyond the edge of the picture a man still throws his shadow into it.</summary>
    private const float Reach = 10;

    private readonly record struct Shown(Figure Figure, bool IsNear, HairStyle Hair, float Distance);

    private readonly List<Figure> _figures = [];
    private readonly List<Shown> _shown = [];
    private readonly ShirtPrints _prints = new();
    private readonly GameObject _object = new("figures");
    private FigureBatch? _near, _far;
    /// <summary>
    /// Indexed by the number of the hair style; an entry stays null where the style has no mesh.
    /// </summary>
    private readonly FigureBatch?[] _nearHair = new FigureBatch?[Styles], _farHair = new FigureBatch?[Styles];
    private Picture _rows = Picture.Data(FigureRow.Length, 32);

    /// <summary>
    /// Holds as long as Long is the last style and the styles count from 0 without gaps.
    /// </summary>
    private const int Styles = (int)HairStyle.Long + 1;

    public FigureDrawing()
    {
        // It is drawn never itself, but asked before each picture.
        var eye = new Lookout(this) { Mesh = Engine.View.Shapes.Plane, Material = new("View/plain"), Instances = 0 };
        _object.Add(eye);
        Host.Current.System<ViewSystem>().Renderers.Add(eye);
    }

    public void Add(Figure figure) => _figures.Add(figure);
    public void Remove(Figure figure) => _figures.Remove(figure);

    private sealed class Lookout(FigureDrawing drawing) : MeshRenderer
    {
        public override void BeforeDrawing(Camera camera) => drawing.Arrange(camera);
    }

    /// <summary>
    /// Does nothing until the first figure has been added. Later it runs on even without figures,
    /// so that the batches are set to zero rows and the last ones vanish.
    /// </summary>
    private void Arrange(Camera camera)
    {
        if (_figures.Count == 0 && _near == null) return;
        // Blocks until the models are finished; awaiting FigureModels.Ready beforehand avoids a
        // pause here.
        if (_near == null) Prepare(FigureModels.Ready.Result);
        Choose(camera);
        Write();

        // Near figures come first, so the first far one is the border. With 2 near among 5, the
        // near body draws rows 0 and 1 and the far body 3 rows from row 2. If none is far, the
        // border is the count and the far body draws nothing.
        int far = _shown.FindIndex(s => !s.IsNear);
        if (far < 0) far = _shown.Count;
        _near!.Show(0, far);
        _far!.Show(far, _shown.Count - far);
        ShowHair(_nearHair, 0, far);
        ShowHair(_farHair, far, _shown.Count);
    }

    private void Choose(Camera camera)
    {
        _shown.Clear();
        // Height of the view at distance 1. At 60 degrees it is about 1.155, so a figure of size 1
        // gets the finer mesh up to a distance of about 6.5.
        float high = MathF.Tan(camera.FieldOfView * Geometry.Radians / 2) * 2;
        foreach (var figure in _figures)
        {
            var middle = figure.Object.WorldPosition + Vector3.UnitY * figure.Size;
            if (!camera.Sees(middle, Reach)) continue;
            float distance = Vector3.Distance(middle, camera.Eye), share = figure.Size * 1.8f / MathF.Max(0.01f, distance * high);
            _shown.Add(new(figure, share > NearShare, figure.Look.Head.Hair, distance));
        }
        // Near before far, then by hair: Arrange needs the first to split the rows once, ShowHair
        // the second to find each style in one run.
        _shown.Sort(static (a, b) => a.IsNear != b.IsNear ? b.IsNear.CompareTo(a.IsNear) : a.Hair.CompareTo(b.Hair));
    }

    private void Write()
    {
        if (_shown.Count > _rows.Height)
        {
            // Twice the rows needed, so 33 figures lead to 66 rows and a few more cause no new
            // picture. All batches share one material, so setting it through _near reaches them
            // all.
            _rows = Picture.Data(FigureRow.Length, _shown.Count * 2);
            _near!.Material.Values.Set("figures", _rows);
        }
        _prints.Begin();
        for (int i = 0; i < _shown.Count; i++)
        {
            var figure = _shown[i].Figure;
            var row = _rows.Numbers.Slice(i * FigureRow.Length, FigureRow.Length);
            FigureRow.WriteLook(row, figure.Look, _prints.CellOf(figure.Look));
            figure.WritePose(row);
        }
        _rows.Changed();
    }

    /// <summary>Figures stand sorted by their hair, so each style has rows of its own.</summary>
    private void ShowHair(FigureBatch?[] batches, int from, int to)
    {
        // A style worn in the last picture may be missing now, and its batch would go on drawing
        // old rows.
        foreach (var batch in batches) batch?.Show(0, 0);
        for (int first = from; first < to;)
        {
            var hair = _shown[first].Hair;
            int end = first + 1;
            while (end < to && _shown[end].Hair == hair) end++;
            batches[(int)hair]?.Show(first, end - first);
            first = end;
        }
    }

    private void Prepare(FigureModels models)
    {
        var material = new Material("Figure/figure") { Shadow = "Figure/figureShadow", TwoSided = true };
        material.Values.Set("figures", _rows);
        material.Values.Set("prints", _prints.Picture);
        material.Values.Set("relief", Picture.Color(FaceRelief.Size, FaceRelief.Size, models.Relief));
        material.Values.Set("cloth", Picture.Color(ClothRelief.Width, ClothRelief.Height, models.Cloth, repeats: true));

        _near = Batch(models.Body, material, isNear: true);
        _far = Batch(models.FarBody, material, isNear: false);
        for (int i = 0; i < Styles; i++)
        {
            if (models.Hair[i] is { } near) _nearHair[i] = Batch(near, material, isNear: true);
            if (models.FarHair[i] is { } far) _farHair[i] = Batch(far, material, isNear: false);
        }
    }

    /// <summary>
    /// Draws nothing until Show gives it rows. The flag "near" belongs to the batch, since the
    /// material is shared between both kinds.
    /// </summary>
    private FigureBatch Batch(FigureMesh mesh, Material material, bool isNear)
    {
        var batch = new FigureBatch { Mesh = Mesh.Of<FigureVertex>(mesh.Vertices, mesh.Indices, FigureVertex.Layout), Material = material, Instances = 0 };
        batch.Values.Set("near", isNear ? 1 : 0);
        _object.Add(batch);
        Host.Current.System<ViewSystem>().Renderers.Add(batch);
        return batch;
    }
}
