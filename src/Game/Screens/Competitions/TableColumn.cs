using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale;

/// <summary>A table column: its heading in the player's language, and its value for a team.</summary>
internal sealed record TableColumn(Text Head, float Width, Func<Standing, string> Figure)
{
    public bool IsStrong { get; init; }

    /// <summary>The column with form marks instead of a number.</summary>
    public static TableColumn Form(Text head) => new(head, 192, static _ => "") { IsForm = true };

    internal bool IsForm { get; private init; }
}
