using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>The pitch of the loaded stadium with its spots and lines.</summary>
public class Stadium : Component
{
    private static readonly Slot<Stadium> s_instance = new();

    public static Stadium? Instance { get => s_instance.Value; protected set => s_instance.Value = value; }
}
