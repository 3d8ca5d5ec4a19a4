/*
 * Adds a Referee to a training ground, who waits for the match to be ready and then gives the
 * penalty to one side.
 */
using Vantrel.Engine;
using Vantrel.Kickvale;

namespace Vantrel.Stage.Scenes.Control;

/// <summary>A penalty to take or, with --set save=1, one to save.</summary>
public sealed class PenaltyScene : IStageScene
{
    public string Name => "penalty";

    public GameObject Build(StageOptions options)
    {
        var ground = TrainingGround.Create();
        ground.Add(new Referee { Saves = options.Get("save", 0) > 0 });
        return ground;
    }

    private sealed class Referee : Component
    {
        public bool Saves { get; init; }

        protected override void OnEnabled()
        {
            var match = Object.Need<SparringMatch>();
            // The teams are read only when Ready fires, as they may still be null in OnEnabled.
            Listen(match.Ready, () => match.GivePenalty(Saves ? match.TeamB! : match.TeamA!));
        }
    }
}
