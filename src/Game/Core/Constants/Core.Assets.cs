namespace Vantrel.Kickvale;

/// <summary>Paths of content files, relative to content/.</summary>
public static partial class Core
{
    public const string DatabasesPathFormat = "Databases/{0}";
    public const string LocalizationVocabularyFormat = "Localization/{0}";
}
