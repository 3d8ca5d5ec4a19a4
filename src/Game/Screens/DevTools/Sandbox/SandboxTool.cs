namespace Vantrel.Kickvale;

/// <summary>What a click on the pitch does.</summary>
internal enum SandboxTool { Pick, Pass, Shoot, Fire, Send }
