using Vantrel.Kickvale;

namespace Vantrel.Tests.Game;

public class FigureMeshTests
{
    public static TheoryData<HairStyle> Styles => [.. Enum.GetValues<HairStyle>()];

    [Theory]
    [MemberData(nameof(Styles))]
    public void A_figure_stays_within_its_triangles(HairStyle style)
    {
        Assert.InRange(BodyMesh.Build(1).Triangles + (HairMesh.Build(style, 1)?.Triangles ?? 0), 6000, 9000);
        Assert.InRange(BodyMesh.Build(BodyMesh.Far).Triangles + (HairMesh.Build(style, BodyMesh.Far)?.Triangles ?? 0), 1500, 3500);
    }
}
