using Vantrel.Engine;

namespace Vantrel.Kickvale.UI;

/// <summary>
/// Tells people who play with keys or a gamepad which of them do something now: directions on the left, buttons on the right, like their
/// hands. Those who run with keys and kick with the mouse know what they are doing. In open play, where much changes within a second, the hints only
/// change at once when the ball goes to the other team, or when they would be wrong. Otherwise each must have been useful, or useless, for a while.
/// </summary>
internal sealed class KeyHints : Component
{
    private const float BeforeAppearing = 0.25f, BeforeLeaving = 3;
    /// <summary>For how many seconds a hint stays after its key has begun to do something else that is no surprise.</summary>
    public const float BeforeChange = 1.2f;

    private readonly List<KeyAction> _directions = [], _buttons = [];
    private readonly Slot[] _steadyDirections = new Slot[1], _steadyButtons = new Slot[4];
    private PlayerInputManager _hands = null!;
    private bool _kicksByMouse;
    /// <summary>The team that had the ball last, whether a goalkeeper holds it, and whether the user controls the goalkeeper.</summary>
    private (Team? Team, bool IsHeld, bool IsKeeper) _turn;

    public required ControlsFade Controls { get; init; }
    public required KeyRow Directions { get; init; }
    public required KeyRow Buttons { get; init; }

    protected override void OnStart() => _hands = Object.Need<PlayerInputManager>();

    protected override void OnFrame()
    {
        if (Input.IsPressed(PlayKeys.Pass) || Input.IsPressed(PlayKeys.Shoot) || Input.IsPressed(PlayKeys.Special)) _kicksByMouse = false;
        // In a lesson without kicks, no key would ever bring the hints back.
        else if (_hands.Touches.IsGesturing) _kicksByMouse = _hands.Allowed is not { Pass: false, Shoot: false, Chase: false };
        _directions.Clear();
        _buttons.Clear();
        // After the mouse has moved, the buttons on the screen are in the same place for a moment. A lesson that stops the game shows the only key
        // that counts, large and next to the player.
        if (_hands.IsByKeys && Controls.IsHidden && !_kicksByMouse && !Time.IsHeld) _hands.Hints.Collect(_directions, _buttons);
        // What he could only do with the ball ends with it: while he falls, "Pass" would be wrong.
        var owner = Ball.Instance?.Owner;
        var turn = ((owner ?? Ball.Instance?.PreviousOwner)?.ParentTeam ?? _turn.Team, owner is { BallInHands: true }, GameBase.Current.ControlledPlayer is { Type: FieldObjectType.Goalkeeper });
        bool isTurned = turn != _turn;
        _turn = turn;
        // Without any button, play has stopped.
        if (_buttons.Count > 0 && GameBase.Current.Moment == Moment.Open)
        {
            Steady(_directions, _steadyDirections, isTurned);
            Steady(_buttons, _steadyButtons, isTurned);
        }
        else
        {
            Array.Clear(_steadyDirections);
            Array.Clear(_steadyButtons);
        }
        Directions.Show(_directions);
        Buttons.Show(_buttons);
    }

    /// <summary>Replaces what is useful in this frame by what is to be shown.</summary>
    private void Steady(List<KeyAction> actions, Slot[] slots, bool isTurned)
    {
        bool isFirst = !Array.Exists(slots, static slot => slot.Shown != null);
        for (int i = 0; i < slots.Length; i++)
        {
            KeyAction? useful = null;
            foreach (var action in actions)
            {
                if (PlaceOf(action) == i) useful = action;
            }
            ref var slot = ref slots[i];
            if (!ReferenceEquals(useful, slot.Next)) (slot.Next, slot.Since) = (useful, Time.UnscaledNow);
            float wait = isFirst || isTurned || _hands.Hints.IsWrong(slot.Shown, useful) ? 0 : useful == null ? BeforeLeaving : slot.Shown == null ? BeforeAppearing : BeforeChange;
            if (Time.UnscaledNow - slot.Since >= wait) slot.Shown = useful;
        }
        actions.Clear();
        foreach (var slot in slots)
        {
            if (slot.Shown != null) actions.Add(slot.Shown);
        }
    }

    /// <summary>What a key does when tapped and when held has a place each, in the order of the hints.</summary>
    private static int PlaceOf(KeyAction action) => action.Button switch
    {
        PlayKeys.Special => action.IsHeld ? 1 : 0,
        PlayKeys.Pass => 2,
        PlayKeys.Shoot => 3,
        _ => 0,
    };

    private struct Slot
    {
        public KeyAction? Shown, Next;
        public float Since;
    }
}
