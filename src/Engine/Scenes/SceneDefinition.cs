namespace Vantrel.Engine;

/// <summary>How a scene is made. Building has no effects, so it may happen on a worker thread.</summary>
public sealed record SceneDefinition(int Index, string Name, Func<GameObject> Build);
