namespace Vantrel.Kickvale;

/// <summary>Effects brought by a crowd.</summary>
public enum CrowdParticleType { Smoke, Konfety, Flash }
