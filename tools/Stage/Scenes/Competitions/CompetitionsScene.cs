using Vantrel.Engine;
using Vantrel.Kickvale;

namespace Vantrel.Stage.Scenes.Competitions;

/// <summary>
/// Runs all competitions without playing matches, one step per frame, and prints their tables. --set what=career runs only one,
/// --set length=20 twenty seasons of it. With a data folder it resumes where it was stopped and ends with the same result;
/// tools/kill-competitions.sh checks that.
/// </summary>
public sealed class CompetitionsScene : IStageScene
{
    public string Name => "competitions";

    public GameObject Build(StageOptions options)
    {
        string what = options.Get("what", "");
        var all = typeof(Competition).Assembly.GetTypes().Where(type => type.IsSubclassOf(typeof(Competition)) && !type.IsAbstract)
            .Select(type => (Competition)Activator.CreateInstance(type)!)
            .Where(competition => what.Length == 0 || competition.Name == what)
            .OrderBy(competition => competition.Name, StringComparer.Ordinal).ToArray();
        foreach (var competition in all) competition.Length = (int)options.Get("length", competition.Length);
        return new("competitions") { Components = [new Player(options.Seed, all)] };
    }

    private sealed class Player(int seed, Competition[] all) : Component
    {
        protected override void OnFrame()
        {
            var notes = Host.Current.Storage.Preferences;
            foreach (var competition in all)
            {
                string key = $"step of {competition.Name}";
                int step = notes.GetInt(key);
                if (step >= competition.Steps) continue;
                Host.Current.GameRandom = new(HashOf(competition.Name, step));
                using var together = ProgressManager.Instance.Together();
                competition.Play(step);
                notes.SetInt(key, step + 1);
                return;
            }
            foreach (var competition in all)
            {
                Console.WriteLine($"==== {competition.Name}");
                competition.Tell();
            }
            Host.Current.Quit();
        }

        private int HashOf(string name, int step) => (int)NameHash.Of($"{name} {seed} {step}");
    }
}
