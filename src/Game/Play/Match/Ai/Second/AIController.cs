using Vantrel.Engine;

namespace Vantrel.Kickvale.AI.v2;

/// <summary>Connects a player to the AI of a second-generation team. Players without it take no part in the team's play.</summary>
public sealed class AIController : Component
{
    public AiTestPlayer ParentPlayerAi { get; private set; } = null!;
    public SoccerPlayer ParentPlayer => ParentPlayerAi;
    public FieldObjectType Type => ParentPlayer.Type;

    protected override void OnCreated() => ParentPlayerAi = Object.Need<AiTestPlayer>();

    /// <summary>Lets the player decide. No one moves until everyone has decided.</summary>
    public void AI(float dt) => ParentPlayerAi.PlayerAI(dt);
    public void Tick(float dt) => ParentPlayerAi.Tick(dt);
}
