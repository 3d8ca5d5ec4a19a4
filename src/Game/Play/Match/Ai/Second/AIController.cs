using Vantrel.Engine;

namespace Vantrel.Kickvale.AI.v2;

/// <summary>Through this the mind of a second-generation team reaches a player. Whoever lacks it has no part in its play.</summary>
public sealed class AIController : Component
{
    public AiTestPlayer ParentPlayerAi { get; private set; } = null!;
    public SoccerPlayer ParentPlayer => ParentPlayerAi;
    public FieldObjectType Type => ParentPlayer.Type;

    protected override void OnCreated() => ParentPlayerAi = Object.Need<AiTestPlayer>();

    /// <summary>He decides. Nobody moves before everybody has.</summary>
    public void AI(float dt) => ParentPlayerAi.PlayerAI(dt);
    public void Tick(float dt) => ParentPlayerAi.Tick(dt);
}
