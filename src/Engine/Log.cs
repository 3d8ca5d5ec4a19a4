/*
 * Passes each message to the current host as a LogLine; without a host, only the text goes to
 * standard error, without level or exception.
 */
namespace Vantrel.Engine;

public static class Log
{
    public static void Info(string text) => Write(LogLevel.Info, text, null);
    public static void Warn(string text) => Write(LogLevel.Warning, text, null);
    public static void Error(string text, Exception? fault = null) => Write(LogLevel.Error, text, fault);

    private static void Write(LogLevel level, string text, Exception? fault)
    {
        if (Host.CurrentOrNone is { } host) host.Write(new(level, text, fault));
        else Console.Error.WriteLine(text);
    }
}
