namespace Vantrel.Kickvale;

/// <summary>What a defender does while an opponent runs at the goal: stop him, or stand behind the one who does.</summary>
internal enum DefenceRole { None, First, Cover }
