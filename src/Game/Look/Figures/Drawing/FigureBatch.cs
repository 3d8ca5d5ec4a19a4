using Vantrel.Engine.View;

namespace Vantrel.Kickvale;

/// <summary>Draws one mesh for all figures that wear it, in one go.</summary>
internal sealed class FigureBatch : MeshRenderer
{
    /// <param name="from">The first row of these figures in the picture that all share.</param>
    public void Show(int from, int to)
    {
        Instances = to - from;
        Values.Set("firstRow", from);
    }
}
