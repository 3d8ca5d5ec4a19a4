/*
 * Reads a Kit through Kit.Parse and writes it through ToString, so both must agree on one text
 * form.
 */
namespace Vantrel.Kickvale;

internal sealed class KitJson() : WordsJson<Kit>(Kit.Parse, kit => kit.ToString());
