namespace Vantrel.Engine.Interface;

/// <summary>Places its children below each other, from the top down.</summary>
public class Column(string name = "") : Line(name)
{
    private protected override bool IsRow => false;
}
