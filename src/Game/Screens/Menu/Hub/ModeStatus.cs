using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>What the menu shows of a mode before its window is opened.</summary>
/// <param name="Progress">In words or numbers, for its card.</param>
/// <param name="IsNew">The player has never started the mode.</param>
/// <param name="HasNews">There is something new for him.</param>
/// <param name="IsComplete">The last run he started is finished.</param>
public readonly record struct ModeStatus(Text Progress, bool IsNew = false, bool HasNews = false, bool IsComplete = false);
