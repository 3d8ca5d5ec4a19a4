using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale;

/// <summary>A level that is played through a practice scenario.</summary>
public class BaseCareerDefinition : BaseDatabaseDefinition
{
    /// <summary>0 or below where nothing is played.</summary>
    public int PratciseId { get; init; }
    /// <summary>The key of a text, or the text itself, as <see cref="IsLocalized"/> says.</summary>
    public string Title { get; init; } = "";
    public bool IsLocalized { get; init; }
    public int StadiumId { get; init; }

    public virtual Text LocalizedTitle => "";
    public virtual Text LocalizedLongDescription => "";
    /// <summary>The long description for those who play with swipes.</summary>
    public virtual Text LocalizedLongDescriptionSwipe => "";

    /// <summary>A text of this level: by its own key, by the key that belongs to its number, or as it stands.</summary>
    private protected Text Text(string own, string keyFormat, int number)
    {
        if (!IsLocalized) return Capitals.Of(own);
        return own.Length > 0 ? Loc.Get(own) : NumberedText(keyFormat, number);
    }

    private protected Text LongText(string keyFormat, int number) => IsLocalized ? NumberedText(keyFormat, number) : "";

    private static Text NumberedText(string keyFormat, int number) => Loc.Get(string.Format(keyFormat, number));
}
