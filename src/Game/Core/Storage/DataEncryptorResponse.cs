namespace Vantrel.Kickvale;

/// <summary>How reading the purse went.</summary>
public enum DataEncryptorResponse
{
    /// <summary>Nothing was read yet, or the file is not locked.</summary>
    Unknown = 0,
    OK = 1,
    /// <summary>The file was locked on another machine or with another key, or is damaged.</summary>
    CryptoException = 2,
    /// <summary>The file can't be read at the moment.</summary>
    FileNotFound = 3,
    /// <summary>The file holds no records that make sense.</summary>
    UnknownException = 4,
    NewFile = 5,
}
