using System.Text;
using System.Text.Json;
using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>A progress file contains one line of Base64, which encodes the record as JSON.</summary>
public static partial class Core
{
    /// <summary>The version of the format in which failures are reported.</summary>
    private const int ReportVersion = 2;

    private static readonly HostLocal<Signal<string, SaveResponse>> s_saveResponseEvent = new(() => new());
    private static readonly HostLocal<Signal<string, LoadResponse>> s_loadResponseEvent = new(() => new());

    /// <summary>Raised when a file could not be written.</summary>
    public static Signal<string, SaveResponse> SaveResponseEvent => s_saveResponseEvent.Value;
    /// <summary>Raised when a file could not be read.</summary>
    public static Signal<string, LoadResponse> LoadResponseEvent => s_loadResponseEvent.Value;

    /// <summary>Writes a record. Whatever happens, the file is then either the complete old one or the complete new one.</summary>
    public static bool Save(string fileName, object? what, bool tryAgainOnError = false) => what != null && SaveFile(fileName, Pack(what), tryAgainOnError);

    /// <summary>A record in the form in which it is stored in its file.</summary>
    public static byte[] Pack(object what) => Encoding.ASCII.GetBytes(Convert.ToBase64String(JsonSerializer.SerializeToUtf8Bytes(what, SaveJson.Options)));

    public static bool SaveFile(string fileName, byte[] content, bool tryAgainOnError = false)
    {
        var first = Write(fileName, content);
        if (first == SaveResponse.OK) return true;
        var last = tryAgainOnError ? Write(fileName, content) : first;
        bool recovered = last == SaveResponse.OK;
        Report("save_fail", (int)first, (int)last, recovered);
        if (!recovered) SaveResponseEvent.Raise(fileName, last);
        return recovered;
    }

    /// <summary>Reads the JSON of a record.</summary>
    public static LoadResponse LoadWithResponse(string fileName, out string what, bool tryAgainOnError = false)
    {
        var first = Read(fileName, out what);
        if (first is LoadResponse.OK or LoadResponse.FileDoesNotExist) return first;
        var last = tryAgainOnError ? Read(fileName, out what) : first;
        bool recovered = last == LoadResponse.OK;
        Report("load_fail", (int)first, (int)last, recovered);
        if (!recovered) LoadResponseEvent.Raise(fileName, last);
        return last;
    }

    private static void Report(string happening, int first, int last, bool recovered)
    {
        var analytics = Host.Current.Services.Analytics;
        if (recovered || first == last) analytics.Send(happening, ("r", first), ("recovered", recovered), ("v", ReportVersion));
        else analytics.Send(happening, ("r", last), ("lr", first), ("recovered", false), ("v", ReportVersion));
    }

    private static SaveResponse Write(string fileName, byte[] content)
    {
        try
        {
            Host.Current.Storage.Write(fileName, content);
            return SaveResponse.OK;
        }
        catch (UnauthorizedAccessException) { return SaveResponse.ExUnauthorizedAccess; }
        catch (FileNotFoundException) { return SaveResponse.ExFileNotFound; }
        catch (DirectoryNotFoundException) { return SaveResponse.ExDirectoryNotFound; }
        catch (IOException) { return SaveResponse.ExIO; }
        catch (ArgumentException) { return SaveResponse.ExArgument; }
    }

    private static LoadResponse Read(string fileName, out string what)
    {
        what = "";
        try
        {
            if (Host.Current.Storage.Read(fileName) is not { } content) return LoadResponse.FileDoesNotExist;
            if (content.Length == 0) return LoadResponse.None;
            what = Encoding.UTF8.GetString(Convert.FromBase64String(Encoding.UTF8.GetString(content).TrimStart('\uFEFF')));
            return LoadResponse.OK;
        }
        catch (FormatException) { return LoadResponse.ExFormatException; }
        catch (UnauthorizedAccessException) { return LoadResponse.ExUnauthorizedAccess; }
        catch (DirectoryNotFoundException) { return LoadResponse.ExDirectoryNotFound; }
        catch (IOException) { return LoadResponse.ExIO; }
    }
}
