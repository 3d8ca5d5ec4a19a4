using Vantrel.Engine.View;

namespace Vantrel.Kickvale;

/// <summary>Draws one mesh for all figures that use it, in a single call.</summary>
internal sealed class FigureBatch : MeshRenderer
{
    /// <param name="from">The first row of these figures in the data texture shared by all figures.</param>
    public void Show(int from, int to)
    {
        Instances = to - from;
        Values.Set("firstRow", from);
    }
}
