using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>What a mode's card shows before its window is opened.</summary>
/// <param name="Progress">For the bottom of the card.</param>
/// <param name="IsNew">The player has never started the mode.</param>
/// <param name="HasNews">There is something new for him.</param>
/// <param name="IsComplete">The last run he started is finished.</param>
public readonly record struct ModeStatus(Text Progress, bool IsNew = false, bool HasNews = false, bool IsComplete = false);
