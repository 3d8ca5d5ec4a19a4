namespace Vantrel.Kickvale;

public static partial class Core
{
    /// <summary>The result of reading a progress file. The numbers are used in analytics, so they must not change.</summary>
    public enum LoadResponse
    {
        /// <summary>The file was empty.</summary>
        None = 0,
        OK = 1,
        FileDoesNotExist = 2,
        /// <summary>The text is not a valid record.</summary>
        ExSerialization = 3,
        ExIO = 4,
        ExUnauthorizedAccess = 8,
        ExDirectoryNotFound = 15,
        /// <summary>The file is not valid Base64.</summary>
        ExFormatException = 17,
    }
}
