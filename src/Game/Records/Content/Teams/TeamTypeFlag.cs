namespace Vantrel.Kickvale;

/// <summary>The regions and cups by which teams are grouped for selection.</summary>
[Flags]
public enum TeamTypeFlag { None = 0, Copa = 1, Europe = 2, America = 4, Other = 8, LoC = 16, Euro = 32, Qatar = 64 }
