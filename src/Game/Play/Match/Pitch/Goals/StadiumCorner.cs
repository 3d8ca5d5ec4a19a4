using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>A corner of the pitch: positions of the camera, the taker and the ball.</summary>
public sealed record StadiumCorner(GameObject CameraPosition, GameObject PlayerPosition, GameObject BallPosition);
