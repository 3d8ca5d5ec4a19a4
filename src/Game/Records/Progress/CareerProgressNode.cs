namespace Vantrel.Kickvale;

public sealed class CareerProgressNode : BaseCareerProgressItem;
