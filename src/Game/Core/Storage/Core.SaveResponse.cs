namespace Vantrel.Kickvale;

public static partial class Core
{
    /// <summary>How writing a file of progress went. The numbers are known to those who read the analytics.</summary>
    public enum SaveResponse
    {
        /// <summary>There was nothing to write.</summary>
        None = 0,
        OK = 1,
        ExIO = 4,
        ExUnauthorizedAccess = 5,
        ExDirectoryNotFound = 7,
        ExFileNotFound = 8,
        ExArgument = 11,
    }
}
