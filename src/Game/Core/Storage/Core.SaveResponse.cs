namespace Vantrel.Kickvale;

public static partial class Core
{
    /// <summary>The result of writing a progress file. The numbers are used in analytics, so they must not change.</summary>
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
