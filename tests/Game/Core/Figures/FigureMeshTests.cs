/*
 * Checks the triangle count of whole figures, near and far, with each hair style.
 */
namespace Vantrel.Kickvale.Tests;

public class FigureMeshTests
{
    [Theory]
    [InlineData(1, 1, 9000)]
    [InlineData(BodyMesh.Far, HairMesh.Far, 3500)]
    public void Every_figure_stays_within_its_triangles(float body, float hair, int most)
    {
        int trunk = BodyMesh.BuildHead(body).Triangles + BodyMesh.BuildBody(body).Triangles;
        // The lower bound catches meshes that come out nearly empty; a null hair mesh counts as 0.
        Assert.All(Enum.GetValues<HairStyle>(), style => Assert.InRange(trunk + (HairMesh.Build(style, hair)?.Triangles ?? 0), most / 2, most));
    }
}
