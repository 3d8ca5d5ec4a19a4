namespace Vantrel.Kickvale;

/// <summary>What a defender does while an opponent runs at the goal: stop him, stand behind the one who does, or run after him.</summary>
internal enum DefenceRole { None, First, Cover, Chase }
