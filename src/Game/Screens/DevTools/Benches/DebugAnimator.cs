/*
 * Writes a snapshot of a player as text: state, speed and active flags on the first line, what the
 * animator layers are doing on the second, then the animation parameters. It only reads, so it can
 * be called at any time. Numbers use the invariant culture, so the decimal point is the same in
 * every language.
 */
using System.Globalization;
using System.Text;
using Vantrel.Engine.Animation;

namespace Vantrel.Kickvale;

/// <summary>Tells what a player's controller and animator are doing.</summary>
internal static class DebugAnimator
{
    private static readonly FloatParameter[] s_floats =
        [PlayerParameters.Speed, PlayerParameters.Pace, PlayerParameters.Direction, PlayerParameters.Angle, PlayerParameters.XDot, PlayerParameters.ZDot];

    public static string Tell(SoccerPlayer player)
    {
        // Without both a controller and an animator there is nothing to tell, and the text is
        // empty.
        if (player.Controller is not { } controller || player.Object.Get<Animator>() is not { } animator) return "";
        var text = new StringBuilder();
        text.Append(CultureInfo.InvariantCulture, $"{player.State}, {controller.RealAvgSpeed:0.0} units/s");
        foreach (var (word, isSo) in (ReadOnlySpan<(string, bool)>)
            [
                ("sprints", controller.IsSprinting), ("walks", controller.IsWalking), ("is busy", player.IsLocked), ("tricks", controller.IsSpecialMove),
                ("expects a pass", player.IsPasee), ("by hand", player.IsPlayerControlled),
            ])
        {
            if (isSo) text.Append(", ").Append(word);
        }
        text.Append('\n');
        for (int layer = 0; layer < animator.LayerCount; layer++)
        {
            // Layers that report "None" are left out.
            if (animator.Doing(layer) is not "None" and var doing) text.Append(layer > 0 ? " + " : "").Append(doing);
        }
        for (int i = 0; i < s_floats.Length; i++)
        {
            // A line break comes before indexes 0 and 3, so the six parameters stand in two lines
            // of three.
            text.Append(CultureInfo.InvariantCulture, $"{(i % 3 == 0 ? '\n' : ' ')}{s_floats[i].Name} {animator.Parameters[s_floats[i]]:0.00}");
        }
        return text.ToString();
    }
}
