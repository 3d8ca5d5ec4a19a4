using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale;

/// <summary>What the board over a tie shows.</summary>
/// <param name="Own">None while it is not known who plays.</param>
/// <param name="Goals">Of both matches together, the player's first; none until the tie is decided.</param>
public sealed record TieLook(string Name, Sprite? Own = null, Sprite? Rival = null, (int Own, int Rival)? Goals = null);
