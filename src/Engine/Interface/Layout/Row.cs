namespace Vantrel.Engine.Interface;

/// <summary>Places its children side by side, from left to right.</summary>
public class Row(string name = "") : Line(name)
{
    private protected override bool IsRow => true;
}
