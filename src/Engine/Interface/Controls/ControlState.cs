/*
 * Names the states Control.State picks from, testing Disabled first, then Pressed, Focused,
 * Hovered.
 */
namespace Vantrel.Engine.Interface;

public enum ControlState { Normal, Hovered, Pressed, Focused, Disabled }
