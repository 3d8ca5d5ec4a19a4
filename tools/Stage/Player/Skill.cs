namespace Vantrel.Stage.Player;

/// <summary>How well somebody plays who wants to win: how soon he sees what comes, how close he cuts, whether he sprints.</summary>
public enum Skill { Clumsy, Average, Good }
