namespace Vantrel.Kickvale;

/// <summary>What a click on the pitch does.</summary>
public enum SandboxTool { Pick, Pass, Shoot, Fire, Send }
