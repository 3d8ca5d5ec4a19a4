namespace Vantrel.Kickvale;

/// <summary>Where content lies below content/.</summary>
public static partial class Core
{
    public const string FormationsPathFormat = "Formations/{0}";
    public const string AIPathFormat = "AI/{0}";
    public const string DatabasesPathFormat = "Databases/{0}";
    public const string LocalizationVocabularyFormat = "Localization/{0}";
}
