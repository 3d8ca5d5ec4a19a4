namespace Vantrel.Kickvale;

/// <summary>What a crowd brings along.</summary>
public enum CrowdParticleType { Smoke, Konfety, Flash }
