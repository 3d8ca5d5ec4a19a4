namespace Vantrel.Engine;

/// <summary>What is printed on the four main buttons of a gamepad.</summary>
public enum PadLabels
{
    /// <summary>A at the bottom, B on the right, X on the left, Y at the top.</summary>
    Letters,
    /// <summary>The same letters, but B at the bottom, A on the right, Y on the left, X at the top.</summary>
    MirroredLetters,
    /// <summary>Cross at the bottom, circle on the right, square on the left, triangle at the top.</summary>
    Shapes,
}
