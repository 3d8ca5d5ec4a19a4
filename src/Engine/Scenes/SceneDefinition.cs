namespace Vantrel.Engine;

/// <summary>How a scene is built. Building has no side effects, so it can happen on a worker thread.</summary>
public sealed record SceneDefinition(int Index, string Name, Func<GameObject> Build);
