/*
 * Holds one log message with its level and an optional exception.
 */
namespace Vantrel.Engine;

public enum LogLevel { Info, Warning, Error }

public sealed record LogLine(LogLevel Level, string Text, Exception? Fault)
{
    public override string ToString() => Fault == null ? $"{Level}: {Text}" : $"{Level}: {Text} {Fault}";
}
