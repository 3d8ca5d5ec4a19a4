using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale;

/// <summary>A column of a table: its head in the player's language, and what it shows of a team.</summary>
public sealed record TableColumn(Text Head, float Width, Func<Standing, string> Figure)
{
    public bool IsStrong { get; init; }

    /// <summary>The column of small marks instead of a number.</summary>
    public static TableColumn Form(Text head) => new(head, 192, static _ => "") { IsForm = true };

    internal bool IsForm { get; private init; }
}
