using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale;

/// <summary>A node on the map of the basics career.</summary>
public sealed class CareerDefinition : BaseCareerDefinition
{
    public const string CareerTitleLocFormat = "career_{0}_title";
    public const string CareerDescLocFormat = "career_{0}_short";
    public const string CareerLongDescLocFormat = "career_{0}_long";
    public const string CareerLongDescSwipeLocFormat = "career_{0}_long_swipe";
    public const string CareerLabelLocFormat = "career_{0}_label";

    public CareerNodeType Type { get; init; }
    /// <summary>The skill that the practice of this node trains.</summary>
    public BasicsPracticeType PratciseType { get; init; }
    public string Label { get; set; } = "";
    public string Description { get; set; } = "";
    public int NextNodeId { get; set; }
    public int[] PreviousNodes { get; init; } = [];
    /// <summary>Its task is a single gesture, so it isn't shown again after two failures.</summary>
    public bool IsSingleGesture { get; init; }
    /// <summary>After it, the menu may ask the player to rate the game.</summary>
    public bool AsksForRating { get; init; }

    /// <summary>Neighbouring nodes on the map.</summary>
    public bool IsUsed => NextNodeId > 0 || Array.Exists(PreviousNodes, id => id > 0);

    public override Text LocalizedTitle => Text(Title, CareerTitleLocFormat, Id);
    /// <summary>The task of its practice, unless the career words it differently.</summary>
    public override Text LocalizedLongDescription => Task(OwnKey(CareerLongDescLocFormat), PracticeKey);
    public override Text LocalizedLongDescriptionSwipe =>
        Task(OwnKey(CareerLongDescSwipeLocFormat), OwnKey(CareerLongDescLocFormat), $"{PracticeKey}_swipe", PracticeKey);

    public Text LocalizedLabel => Text(Label, CareerLabelLocFormat, Id);
    public Text LocalizedDescription => Text(Description, CareerDescLocFormat, Id);

    private string PracticeKey => $"pratcise_{PratciseId}_desclong";
    private string OwnKey(string format) => string.Format(format, Id);
    private Text Task(params string[] keys) => IsLocalized ? Loc.GetFirst(keys) : "";
}
