using Vantrel.Engine;

namespace Vantrel.Kickvale.UI;

/// <summary>Something that the player has earned and is shown before the menu opens.</summary>
public sealed record MenuArrival(Func<bool> IsDue, Func<MainMenu, IEnumerator<Wait>> Show);
