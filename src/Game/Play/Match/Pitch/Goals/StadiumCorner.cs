using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>A corner of the pitch: where the camera, the taker and the ball stand.</summary>
public sealed record StadiumCorner(GameObject CameraPosition, GameObject PlayerPosition, GameObject BallPosition);
