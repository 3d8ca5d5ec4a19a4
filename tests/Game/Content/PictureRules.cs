/*
 * Draws the pictures named by the content catalogues onto one small raster surface and records
 * what cannot be drawn. Check goes through teams, clubs, trophies, emblems and placeable practice
 * levels in turn. Its local Try runs a paint or parse step and turns the expected exceptions into
 * a finding, so one bad entry does not hide the next. The pixels are not examined; what counts is
 * that painting succeeds.
 */
using SkiaSharp;

namespace Vantrel.Kickvale.Tests;

/// <summary>Every picture can be painted, and a badge is more than a blot.</summary>
internal static class PictureRules
{
    /// <summary>
    /// Lowest accepted contrast between a badge's two colours, as (lighter + 0.05) / (darker +
    /// 0.05). Luminances 0.5 and 0.2 give 0.55 / 0.25 = 2.2 and pass; 0.5 and 0.3 give about 1.57
    /// and are reported.
    /// </summary>
    private const float Readable = 1.9f;

    public static void Check(Catalogues all, Findings findings)
    {
        using var surface = SKSurface.Create(new SKImageInfo(24, 24));
        var box = new SKRect(0, 0, 24, 24);
        // Only the three exception types in the filter count as bad content; any other passes
        // through to the caller of Check.
        void Try(string file, object entry, string field, Action paint)
        {
            try
            {
                paint();
            }
            catch (Exception fault) when (fault is FormatException or ArgumentException or IndexOutOfRangeException)
            {
                findings.Add(file, entry, field, fault.Message);
            }
        }

        foreach (var team in all.Teams.Teams)
        {
            foreach (var (words, field) in ((string, string)[])[(team.FlagWords, "flag"), (team.AlternateFlagWords, "alternateFlag")])
            {
                Try("teams_v3", team.ID, field, () => surface.Canvas.Sign(words, box));
                // Empty words must still be paintable, but they have no colours to compare.
                if (words.Length == 0 || !Heraldry.IsBadge(words)) continue;
                Try("teams_v3", team.ID, field, () =>
                {
                    var badge = Badge.Parse(words);
                    float one = badge.First.Luminance() + 0.05f, other = badge.Second.Luminance() + 0.05f;
                    findings.Unless(MathF.Max(one, other) / MathF.Min(one, other) >= Readable,
                        "teams_v3", team.ID, field, "its two colours can't be told apart");
                });
            }
        }
        // Compares the exact words of clubs only, not of nations or alternate flags. Clubs 3 and 7
        // with equal words give one finding for "3 and 7".
        foreach (var (words, ids) in all.Teams.Clubs.GroupBy(club => club.FlagWords).Select(same => (same.Key, same.Select(club => club.ID).ToArray())))
            findings.Unless(ids.Length == 1, "teams_v3", string.Join(" and ", ids), "flag", $"share the badge \"{words}\"");

        foreach (var trophy in all.Trophies.Trophies)
        {
            Try("trophies", trophy.ID, "look", () => surface.Canvas.Trophy(trophy.Look, box));
            // A second Try, so that a look which fails to paint still has its mesh tested.
            Try("trophies", trophy.ID, "look", () => TrophyModel.Mesh(trophy.Look));
        }
        foreach (var (file, entry, emblem) in all.Achievements.Achievements.Select(a => ("achievements", a.Id, a.IconEmblem))
            .Concat(all.Pratcises.Pratcises.Select(p => ("careerPratcises", p.Id, p.Emblem)))
            .Concat(all.DailyQuests.Quests.Select(q => ("dailyQuestsDatabase", q.Id, q.IconEmblem)))
            .Concat(all.DailyChallenges.AllSpecialModes.Select(m => ("dailyChallenges", m.Id, m.IconEmblem))))
        {
            findings.Unless(Emblems.Exists(emblem), file, entry, "icon", $"there is no emblem \"{emblem}\"");
        }

        foreach (var practice in all.Pratcises.Pratcises.Where(LevelTemplate.CanPlace))
        {
            Try("Levels", practice.Data, "things", () => practice.Picture().Paint(surface.Canvas, box));
            var layout = LevelLayout.Read(practice.Data);
            // An empty aim is allowed; any other must name at least one field of the layout.
            findings.Unless(layout.Aim.Length == 0 || layout.Of(layout.Aim).Any(), "Levels", practice.Data, "aim", $"there is no field \"{layout.Aim}\"");
        }
    }
}
