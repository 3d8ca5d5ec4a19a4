using System.Numerics;
using Vantrel.Engine.Animation;

namespace Vantrel.Kickvale;

/// <summary>What a player was about to do.</summary>
/// <param name="Doing">His state, or the action that he is busy with.</param>
/// <param name="Target">Where he wanted to go.</param>
/// <param name="Marked">The opponent he was looking after.</param>
/// <param name="Handling">How well he had the ball under control, in percent.</param>
/// <param name="Expects">A pass was on its way to him.</param>
public readonly record struct PlayerThought(SoccerPlayer Player, string Doing, Vector3 Target, SoccerPlayer? Marked, float Handling, bool Expects)
{
    public static PlayerThought Of(SoccerPlayer player)
    {
        var mind = player as AiTestPlayer;
        var target = player is { Regions: { } own, NextRegion: { IsValid: true } next } ? own.RegionToWorldPos(next) : mind?.TargetPosition ?? player.Position;
        return new(player, Tell(player), target, mind?.MarkedPlayer, mind?.BallHandling ?? 0, player.IsPasee);
    }

    /// <summary>A player who has begun an action still counts as moving, so his animator knows better.</summary>
    public static string Tell(SoccerPlayer player)
    {
        if (player.IsLocked && player.Object.Get<Animator>() is { } animator)
        {
            for (int layer = 1; layer < animator.LayerCount; layer++)
            {
                if (animator.Doing(layer) is not ("None" or "") and var doing) return doing;
            }
        }
        return s_states[(int)player.State];
    }

    private static readonly string[] s_states = Enum.GetNames<PlayerState>();
}
