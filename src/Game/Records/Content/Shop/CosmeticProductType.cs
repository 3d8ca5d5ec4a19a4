/*
 * Tells the kinds of product apart; their order here is also their display order, through
 * CosmeticsComparer.
 */
namespace Vantrel.Kickvale;

public enum CosmeticProductType { Kit, Energy, ExclusiveKit }
