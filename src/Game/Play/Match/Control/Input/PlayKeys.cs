using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>The keys and gamepad buttons for controlling a footballer. Movement uses the axes "Horizontal" and "Vertical".</summary>
public static class PlayKeys
{
    public const string Pass = "Pass", Shoot = "Shoot", Special = "Special";
    public const string Horizontal = "Horizontal", Vertical = "Vertical";

    /// <summary>One set next to WASD, one next to the arrow keys. The first key is the one shown on screen.</summary>
    public static void Register()
    {
        var map = Host.Current.Input.Map;
        map.Button(Pass, Key.J, Key.X, Key.PadSouth);
        map.Button(Shoot, Key.K, Key.C, Key.Space, Key.PadWest);
        map.Button(Special, Key.L, Key.Shift, Key.PadRightShoulder, Key.PadRightTrigger);
    }
}
