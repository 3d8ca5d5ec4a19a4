using Vantrel.Engine;

namespace Vantrel.Kickvale.UI;

/// <summary>A reward shown before the menu opens.</summary>
public sealed record MenuArrival(Func<bool> IsDue, Func<MainMenu, IEnumerator<Wait>> Show);
