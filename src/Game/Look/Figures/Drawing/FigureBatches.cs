using Vantrel.Engine;
using Vantrel.Engine.View;

namespace Vantrel.Kickvale;

/// <summary>The heads, bodies and hair of the figures at one level of detail.</summary>
internal sealed class FigureBatches
{
    private readonly GameObject _object = new("figures");
    private readonly FigureBatch _head, _body;
    private readonly FigureBatch?[] _hair;

    /// <param name="shade">The model that casts the shadows.</param>
    public FigureBatches(FigureModel model, FigureModel shade, FigureMaterials materials, bool isNear)
    {
        _head = Batch(model.Head, shade.Head, materials.Head, isNear);
        _body = Batch(model.Body, shade.Body, materials.Body, isNear);
        _hair = [.. model.Hair.Select((mesh, style) => mesh == null ? null : Batch(mesh, shade.Hair[style] ?? mesh, materials.Hair, isNear))];
    }

    private FigureBatch Batch(FigureMesh mesh, FigureMesh shade, Material material, bool isNear)
    {
        var batch = new FigureBatch { Mesh = mesh.ToMesh(), ShadowMesh = shade.ToMesh(), Material = material, Instances = 0 };
        batch.Values.Set("near", isNear ? 1 : 0);
        _object.Add(batch);
        Host.Current.System<ViewSystem>().Renderers.Add(batch);
        return batch;
    }

    /// <summary>The figures must be sorted by hair style, so that each style has its own range of rows.</summary>
    public void Show(List<ShownFigure> shown, int from, int to)
    {
        _head.Show(from, to);
        _body.Show(from, to);
        foreach (var hair in _hair) hair?.Show(0, 0);
        for (int first = from; first < to;)
        {
            var style = shown[first].Hair;
            int end = first + 1;
            while (end < to && shown[end].Hair == style) end++;
            _hair[(int)style]?.Show(first, end);
            first = end;
        }
    }
}
