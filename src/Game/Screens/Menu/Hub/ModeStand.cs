using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>What the card of a mode tells before its window is opened.</summary>
/// <param name="Progress">For the foot of the card.</param>
/// <param name="IsNew">The player has never begun there.</param>
/// <param name="HasNews">Something waits there for him.</param>
/// <param name="IsComplete">What he has begun last is over.</param>
public readonly record struct ModeStand(Text Progress, bool IsNew = false, bool HasNews = false, bool IsComplete = false);
