/*
 * Passes on what the clips report: most events tell _player to finish the pass, shot, throw or
 * tackle whose clip was started earlier. The end of a run-up or of a stop writes animator values
 * directly, and the end of a trick unlocks him.
 */
using System.Numerics;

namespace Vantrel.Kickvale;

// Called by the clips at the frame in which it happens.
public partial class NewPlayerController
{
    protected void PassingBall() => _player.FinishPassing();

    protected void ShootingDoneEvent() => _player.FinishShooting();
    protected virtual void PenaltyDoneEvent() => _player.FinishShooting();
    protected void RohDone() => Values[PlayerParameters.RunUpSpeed] = 0;
    protected void GK_KickInShoot() => _player.FinishGoalKeeperKickin();
    protected void Throw() => _player.FinishThrowing();
    protected void Tackle() => _player.FinishTackling(slide: false);
    protected void SlideTackle() => _player.FinishTackling(slide: true);

    protected void TrickDoneEvent()
    {
        _player.Lock(false);
        StopTrick();
    }

    /// <summary>
    /// The field and the animator's value are cleared together, so IsMoving turns false at once and
    /// the legs agree with it.
    /// </summary>
    protected void StoppingDone() => _speed = Values[PlayerParameters.Speed] = 0;

    /// <summary>A trick counts when an opponent stands close enough to be fooled.</summary>
    protected void Trick()
    {
        if (!_player.IsPlayerControlled || !_player.HasBall || _player.ParentTeam is not { } team) return;
        foreach (var opponent in Scene.OtherTeam(team)?.Players ?? [])
        {
            // One opponent nearer than TackleDist is enough, and the return below keeps a second
            // from counting again.
            if (opponent is null || Vector3.Distance(opponent.Position, Position) >= Core.TackleDist) continue;
            Scene.StatUpdated(team.TeamSide, GameStatType.Trick, true);
            return;
        }
    }
}
