using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.View;

namespace Vantrel.Kickvale;

/// <summary>
/// Draws all figures together: their poses and looks are passed in one small texture, with a row for each figure, and every mesh is drawn
/// once for all figures that use it. Nothing is computed for figures that are out of view.
/// </summary>
internal sealed class FigureDrawing : HostSystem
{
    /// <summary>Figures that fill more than this fraction of the view's height get the finer meshes.</summary>
    private const float NearShare = 0.24f;
    /// <summary>How far outside the view a figure can be and still cast its shadow into it.</summary>
    private const float Reach = 10;

    private readonly List<Figure> _figures = [];
    private readonly List<ShownFigure> _shown = [];
    private Texture _rows = Texture.Data(FigureRow.Length, 32);
    private ShirtPrints? _prints;
    private FigureMaterials? _materials;
    private FigureBatches? _near, _far;

    public FigureDrawing()
    {
        var lookout = new Lookout(this) { Mesh = Engine.View.Shapes.Plane, Material = new("View/plain"), Instances = 0 };
        new GameObject("figures").Add(lookout);
        Host.Current.System<ViewSystem>().Renderers.Add(lookout);
    }

    public void Add(Figure figure) => _figures.Add(figure);

    public void Remove(Figure figure)
    {
        _figures.Remove(figure);
        if (_figures.Count > 0 || _prints == null) return;
        _materials!.Body.Values.Drop(_prints.Picture);
        _prints = null;
    }

    /// <summary>Draws nothing itself, but is called before each rendering.</summary>
    private sealed class Lookout(FigureDrawing drawing) : MeshRenderer
    {
        protected override void BeforeDrawing(Camera camera) => drawing.Arrange(camera);
    }

    private void Arrange(Camera camera)
    {
        if (_materials == null)
        {
            if (_figures.Count == 0) return;
            Prepare(FigureModels.Ready.Result);
        }
        Choose(camera);
        Write();
        int far = 0;
        while (far < _shown.Count && _shown[far].IsNear) far++;
        _near!.Show(_shown, 0, far);
        _far!.Show(_shown, far, _shown.Count);
    }

    private void Prepare(FigureModels models)
    {
        _materials = new(models);
        _materials.SetRows(_rows);
        _near = new(models.Near, models.Far, _materials, isNear: true);
        _far = new(models.Far, models.Shade, _materials, isNear: false);
    }

    private void Choose(Camera camera)
    {
        _shown.Clear();
        float high = camera.HalfHeight * 2;
        foreach (var figure in _figures)
        {
            var middle = figure.Object.WorldPosition + Vector3.UnitY * figure.Size;
            if (!camera.Sees(middle, Reach)) continue;
            float share = figure.Size * 1.8f / MathF.Max(0.01f, Vector3.Distance(middle, camera.Eye) * high);
            _shown.Add(new(figure, share > NearShare, figure.Look.Head.Hair));
        }
        _shown.Sort();
    }

    private void Write()
    {
        if (_shown.Count == 0) return;
        if (_shown.Count > _rows.Height) _materials!.SetRows(_rows = Texture.Data(FigureRow.Length, _shown.Count * 2));
        if (_prints == null) _materials!.Body.Values.Set("prints", (_prints = new()).Picture);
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
}
