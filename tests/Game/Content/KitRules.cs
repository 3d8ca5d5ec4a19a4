namespace Vantrel.Kickvale.Tests;

/// <summary>Two teams on the pitch can always be told apart.</summary>
internal static class KitRules
{
    private const string File = "teams_v3";
    private const float Distinct = 32;

    public static void Check(Catalogues all, Findings findings)
    {
        var jerseys = new List<(int Team, string Field, TeamJersey Jersey, (float L, float A, float B) Look)>();
        foreach (var team in all.Teams.Teams)
        {
            jerseys.Add((team.ID, "homeJersey", team.HomeJersey, LookOf(team.HomeJersey.Kit)));
            jerseys.Add((team.ID, "awayJersey", team.AwayJersey, LookOf(team.AwayJersey.Kit)));
            findings.Unless(team.HomeJersey.Type != team.AwayJersey.Type, File, team.ID, "awayJersey", "one kit must be dark and one light");
        }
        foreach (var dark in jerseys.Where(entry => entry.Jersey.Type == TeamJerseyType.Dark))
        {
            foreach (var light in jerseys.Where(entry => entry.Jersey.Type == TeamJerseyType.Light))
            {
                findings.Unless(Apart(dark.Look, light.Look) >= Distinct, File, dark.Team, dark.Field, $"looks like the {light.Field} of {light.Team}");
            }
        }

        foreach (var (list, name) in ((Kit[], string)[])[(all.Teams.GoalieJerseys, "goalieJerseys"), (all.Teams.GoalieJerseys2ndGen, "goalieJerseys2ndGen")])
        {
            findings.Unless(list.Length >= 2, File, name, "count", "two goalkeepers need two kits");
            findings.Unless(list.Distinct().Count() == list.Length, File, name, "kit", "two are the same");
        }
    }

    /// <summary>The average colour of the shirt in CIE Lab: lightness, green to red, blue to yellow.</summary>
    private static (float L, float A, float B) LookOf(Kit kit)
    {
        var color = kit.FarColor;
        static float Linear(byte value) => value / 255f is var v && v > 0.04045f ? MathF.Pow((v + 0.055f) / 1.055f, 2.4f) : v / 12.92f;
        static float Bend(float t) => t > 0.008856f ? MathF.Cbrt(t) : 7.787f * t + 16f / 116;
        float r = Linear(color.Red), g = Linear(color.Green), b = Linear(color.Blue);
        float x = Bend((0.4124f * r + 0.3576f * g + 0.1805f * b) / 0.9505f), y = Bend(0.2126f * r + 0.7152f * g + 0.0722f * b), z = Bend((0.0193f * r + 0.1192f * g + 0.9505f * b) / 1.089f);
        return (116 * y - 16, 500 * (x - y), 200 * (y - z));
    }

    private static float Apart((float L, float A, float B) one, (float L, float A, float B) other) =>
        MathF.Sqrt(MathF.Pow(one.L - other.L, 2) + MathF.Pow(one.A - other.A, 2) + MathF.Pow(one.B - other.B, 2));
}
