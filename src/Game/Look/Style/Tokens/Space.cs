namespace Vantrel.Kickvale;

/// <summary>Distances in canvas units.</summary>
public static class Space
{
    public const float Xs = 6, S = 12, M = 18, L = 24, Xl = 36, Xxl = 48;
    /// <summary>Between the edge of the screen and its content.</summary>
    public const float Margin = 48;
    /// <summary>Between cards, and between the columns of a screen.</summary>
    public const float Gap = 24, Columns = 30;
}
