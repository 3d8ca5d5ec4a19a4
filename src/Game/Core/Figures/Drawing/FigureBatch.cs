using System.Numerics;
using Vantrel.Engine.View;

namespace Vantrel.Kickvale;

/// <summary>Draws one mesh for all figures that wear it, in one go.</summary>
internal sealed class FigureBatch : MeshRenderer
{
    /// <summary>Rows of the shared picture that hold these figures.</summary>
    public void Show(int first, int count)
    {
        Instances = count;
        Values.Set("firstRow", first);
    }
}
