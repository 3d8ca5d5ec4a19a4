using Vantrel.Engine;
using Vantrel.Stage.Player;

namespace Vantrel.Stage.Scenes.Playthrough;

/// <summary>
/// A complete play session: starts the game for the first time and plays level by level across the career map to its last trophy, using only
/// keys, mouse or touch. --set way=keys|mouse|touch, nodes=3 to stop earlier, clumsy=1 for <see cref="Clumsy"/> input. Use an empty folder with --data.
/// </summary>
public sealed class PlaythroughScene : IStageScene
{
    public string Name => "playthrough";
    public int RunFrames => 5_000_000;

    public GameObject Build(StageOptions options)
    {
        var way = Enum.Parse<Way>(options.Get("way", "keys"), ignoreCase: true);
        var visitor = new GameObject("playthrough")
        {
            SurvivesScenes = true,
            Components = [new Newcomer { Way = way, Nodes = (int)options.Get("nodes", 1000f) }, new Trainee { Way = way, Leaves = true, Runs = ["win"] }],
        };
        if (options.Get("clumsy", 0) > 0) visitor.Add(new Clumsy(options.Seed));
        return new("door") { Components = [new Door { Visitor = visitor }] };
    }

    private sealed class Door : Component
    {
        public required GameObject Visitor { get; init; }

        protected override void OnStart()
        {
            Tree.Place(Visitor);
            // From the very first scene, as the program does.
            Host.Current.Scenes.Load(0);
        }
    }
}
