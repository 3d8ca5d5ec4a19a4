using Vantrel.Engine.View;

namespace Vantrel.Kickvale;

/// <summary>Skin, cloth and hair, each with its own shaders.</summary>
internal sealed class FigureMaterials
{
    public Material Head { get; } = Make("Figure/head");
    public Material Body { get; } = Make("Figure/body");
    public Material Hair { get; } = Make("Figure/hair");

    public FigureMaterials(FigureModels models)
    {
        Head.Values.Set("relief", Texture.Color(FaceRelief.Size, FaceRelief.Size, models.Relief));
        var cloth = Texture.Color(ClothRelief.Width, ClothRelief.Height, models.Cloth, repeats: true);
        foreach (var material in All) material.Values.Set("cloth", cloth);
    }

    private ReadOnlySpan<Material> All => new[] { Head, Body, Hair };

    /// <summary>Sets the texture with a row for each figure, containing its pose and look.</summary>
    public void SetRows(Texture rows)
    {
        foreach (var material in All) material.Values.Set("figures", rows);
    }

    // The inner side of sleeves, shorts and locks is visible too.
    private static Material Make(string shader) => new(shader) { Shadow = "Figure/figureShadow", TwoSided = true };
}
