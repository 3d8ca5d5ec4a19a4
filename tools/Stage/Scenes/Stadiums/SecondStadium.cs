/*
 * Offers StadiumScene under the name "stadium-2" with the Grove plan.
 */
using Vantrel.Kickvale;

namespace Vantrel.Stage.Scenes.Stadiums;

public sealed class SecondStadium() : StadiumScene("stadium-2", StadiumPlan.Grove);
