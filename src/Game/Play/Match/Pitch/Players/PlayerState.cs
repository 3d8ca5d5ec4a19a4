/*
 * Orders to pass or shoot set the state, and the matching finish methods return it to Idle.
 */
namespace Vantrel.Kickvale;

public enum PlayerState { Idle, Moving, Passing, Shooting, Tackling }
