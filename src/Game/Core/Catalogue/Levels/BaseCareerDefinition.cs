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

    public virtual string LocalizedTitle => "";
    public virtual string LocalizedLongDescription => "";
    /// <summary>The long description for those who play with swipes.</summary>
    public virtual string LocalizedLongDescriptionSwipe => "";

    /// <summary>A text of this level: by its own key, by the key that belongs to its number, or as it stands.</summary>
    private protected string Text(string own, string keyFormat, int number)
    {
        if (!IsLocalized) return own.ToUpper();
        return own.Length > 0 ? Loc.Get(own) : NumberedText(keyFormat, number);
    }

    private protected string LongText(string keyFormat, int number) => IsLocalized ? NumberedText(keyFormat, number) : "";

    private static string NumberedText(string keyFormat, int number) => Loc.Get(string.Format(keyFormat, number));
}
