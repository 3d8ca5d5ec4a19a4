/*
 * Chooses where TextBlock places each line horizontally within its box.
 */
namespace Vantrel.Engine.Interface;

public enum TextAlign { Left, Center, Right }
