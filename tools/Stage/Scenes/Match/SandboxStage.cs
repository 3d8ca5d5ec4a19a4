using System.Globalization;
using Vantrel.Engine;
using Vantrel.Kickvale;

namespace Vantrel.Stage.Scenes.Match;

/// <summary>
/// The workshop for the AI. "home" and "away" are the teams; "home-ai=First" and "away-ai=First" give them the first generation. Without a
/// window, play begins at once.
/// </summary>
public sealed class SandboxStage : IStageScene
{
    public string Name => "sandbox";

    public GameObject Build(StageOptions options)
    {
        var teams = SandboxTeams.Current;
        (teams.Home, teams.Away) = (Chosen("home", teams.Home), Chosen("away", teams.Away));
        var sandbox = SandboxScene.Create();
        if (options.Frames > 0) sandbox.Add(new Starter());
        return sandbox;

        (int, TeamGeneration) Chosen(string side, (int Team, TeamGeneration Generation) usual) =>
            (int.Parse(options.Get(side, $"{usual.Team}"), CultureInfo.InvariantCulture),
                Enum.Parse<TeamGeneration>(options.Get($"{side}-ai", $"{usual.Generation}"), ignoreCase: true));
    }

    private sealed class Starter : Component
    {
        protected override void OnFrame()
        {
            if (AiTest.Instance is not { IsReady: true } game) return;
            game.ChangeIsPlaying();
            Enabled = false;
        }
    }
}
