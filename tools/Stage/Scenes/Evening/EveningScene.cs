using Vantrel.Engine;
using Vantrel.Stage.Player;

namespace Vantrel.Stage.Scenes.Evening;

/// <summary>
/// Somebody starts the game for the first time and plays on: level by level over the map of his career to its last trophy. He only has his
/// keys, mouse or fingers. --set way=keys|mouse|touch, nodes=3 to go to bed earlier, clumsy=1 for <see cref="Clumsy"/> hands. Give him a fresh folder with --data.
/// </summary>
public sealed class EveningScene : IStageScene
{
    public string Name => "evening";
    public int RunFrames => 5_000_000;

    public GameObject Build(StageOptions options)
    {
        var way = Enum.Parse<Way>(options.Get("way", "keys"), ignoreCase: true);
        var visitor = new GameObject("evening")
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
