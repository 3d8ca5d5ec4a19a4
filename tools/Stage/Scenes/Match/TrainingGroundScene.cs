using Vantrel.Engine;
using Vantrel.Kickvale;

namespace Vantrel.Stage.Scenes.Match;

/// <summary>The training ground without user input, with measurements. "played" gives one of the teams to the input, "who" follows one player close up, "bodies" measures how players move.</summary>
public sealed class TrainingGroundScene : IStageScene
{
    public string Name => "training-ground";

    public GameObject Build(StageOptions options)
    {
        var ground = TrainingGround.Create(isPlayed: options.Get("played", 0f) > 0);
        ground.Add(new PlayGauge());
        ground.Add(new Trace { File = options.Get("trace", ""), PenaltyEvery = (int)options.Get("penalties", 0f) });
        ground.Add(new Broadcast.ViewGauge());
        bool hasCloseUp = options.Settings.ContainsKey("who");
        if (hasCloseUp || options.Settings.ContainsKey("bodies")) ground.Add(new BodyGauge());
        if (hasCloseUp) CloseUp.Create(options).SetParent(ground);
        return ground;
    }
}
