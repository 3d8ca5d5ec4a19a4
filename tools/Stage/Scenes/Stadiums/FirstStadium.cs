/*
 * Offers StadiumScene under the name "stadium-1" with the Kingdom plan.
 */
using Vantrel.Kickvale;

namespace Vantrel.Stage.Scenes.Stadiums;

public sealed class FirstStadium() : StadiumScene("stadium-1", StadiumPlan.Kingdom);
