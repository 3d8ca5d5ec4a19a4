namespace Vantrel.Kickvale.UI;

/// <summary>The figures of a run.</summary>
public readonly record struct ResultUIData(bool DoubleRewards, int Score, float Time, int Objectives, int Attempts, int AllObjectives, int AllAttempts);
