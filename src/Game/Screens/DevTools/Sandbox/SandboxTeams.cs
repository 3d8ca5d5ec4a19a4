using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>Who plays in the sandbox, and with which generation of AI and movement.</summary>
public sealed class SandboxTeams
{
    private const int UsualHome = 133, UsualAway = 32;

    private static readonly HostLocal<SandboxTeams> s_current = new(() => new());

    public static SandboxTeams Current => s_current.Value;

    public (int Team, TeamGeneration Generation) Home { get; set; } = (UsualHome, TeamGeneration.Second);
    public (int Team, TeamGeneration Generation) Away { get; set; } = (UsualAway, TeamGeneration.Second);
}
