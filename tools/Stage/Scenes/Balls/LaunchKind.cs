/*
 * Lists the kinds of kick, numbered from 0 without gaps because Launch.Draw casts a remainder to
 * them.
 */
namespace Vantrel.Stage.Scenes.Balls;

internal enum LaunchKind { Pass, Throw, Shot, Swipe, Penalty, Corner, FreeKick }
