using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale;

/// <summary>What the board over a tie shows.</summary>
/// <param name="Own">Null until the teams are known.</param>
/// <param name="Goals">The aggregate score, the player's goals first; null until he has won the tie.</param>
/// <param name="WasShootout">He won it on penalties.</param>
public sealed record TieLook(string Name, Sprite? Own = null, Sprite? Rival = null, (int Own, int Rival)? Goals = null, bool WasShootout = false);
