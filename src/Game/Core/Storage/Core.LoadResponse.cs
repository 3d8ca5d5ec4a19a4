namespace Vantrel.Kickvale;

public static partial class Core
{
    /// <summary>How reading a file of progress went. The numbers are known to those who read the analytics.</summary>
    public enum LoadResponse
    {
        /// <summary>The file was empty.</summary>
        None = 0,
        OK = 1,
        FileDoesNotExist = 2,
        /// <summary>The text is none of the record's.</summary>
        ExSerialization = 3,
        ExIO = 4,
        ExUnauthorizedAccess = 8,
        ExDirectoryNotFound = 15,
        /// <summary>The file is not written in Base64.</summary>
        ExFormatException = 17,
    }
}
