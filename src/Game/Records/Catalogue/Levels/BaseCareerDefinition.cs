using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale;

/// <summary>A level that is played through a practice scenario.</summary>
public class BaseCareerDefinition : BaseDatabaseDefinition
{
    /// <summary>0 or less if nothing is played here.</summary>
    public int PratciseId { get; init; }
    /// <summary>A text key or the text itself, depending on <see cref="IsLocalized"/>.</summary>
    public string Title { get; set; } = "";
    public bool IsLocalized { get; init; }
    public int StadiumId { get; init; }

    public virtual Text LocalizedTitle => "";
    public virtual Text LocalizedLongDescription => "";
    /// <summary>The long description for gesture controls.</summary>
    public virtual Text LocalizedLongDescriptionSwipe => "";

    /// <summary>A text of this level: from its own key, from the key derived from its number, or as written.</summary>
    private protected Text Text(string own, string keyFormat, int number)
    {
        if (!IsLocalized) return Capitals.Of(own);
        return own.Length > 0 ? Loc.Get(own) : NumberedText(keyFormat, number);
    }

    private protected virtual Text LongText(string keyFormat, int number) => IsLocalized ? NumberedText(keyFormat, number) : "";

    private static Text NumberedText(string keyFormat, int number) => Loc.Get(string.Format(keyFormat, number));
}
