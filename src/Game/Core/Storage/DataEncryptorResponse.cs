namespace Vantrel.Kickvale;

/// <summary>The result of reading the purse.</summary>
public enum DataEncryptorResponse
{
    /// <summary>Nothing has been read yet, or the file is not encrypted.</summary>
    Unknown = 0,
    OK = 1,
    /// <summary>The file was encrypted on another machine or with another key, or is damaged.</summary>
    CryptoException = 2,
    /// <summary>The file can't be read at the moment.</summary>
    FileNotFound = 3,
    /// <summary>The file contains no valid records.</summary>
    UnknownException = 4,
    NewFile = 5,
}
