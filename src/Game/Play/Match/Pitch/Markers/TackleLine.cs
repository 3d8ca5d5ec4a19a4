/*
 * Stretches a flat trail between a start object and an end that is either another object or a
 * fixed point. Setup chooses the ends, Show switches the line on, and OnLateFrame then redraws it
 * so that it follows ends that move. Draw also publishes the ends it used in From and To, even
 * without a trail.
 */
using System.Numerics;
using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>A line on the grass from a chasing player to the player or point he is running to.</summary>
public sealed class TackleLine : Component
{
    private Ref<GameObject> _start, _end;
    private Vector3 _endPosition;
    private bool _hasEndPos;

    /// <summary>The visible part, stretched from one end to the other.</summary>
    public GameObject? Trail { get; init; }
    public float DefaultY { get; init; } = 0.05f;
    public required float Width { get; init; }
    public bool IsShown { get; private set; }
    public Vector3 From { get; private set; }
    public Vector3 To { get; private set; }
    /// <summary>
    /// Draw asks for this only while the end is an object.
    /// </summary>
    public Vector3 GetEndPosion() => _end.Value?.WorldPosition ?? _endPosition;

    public void Setup(GameObject? from, GameObject to)
    {
        // Without a start, the previous ends stay in force.
        if (from == null) return;
        (_start, _end, _hasEndPos) = (from, to, false);
    }

    public void Setup(GameObject? from, Vector3 to)
    {
        if (from == null) return;
        (_start, _endPosition, _hasEndPos) = (from, to with { Y = DefaultY }, true);
        if (IsShown) Draw();
    }

    public void Show(bool shown)
    {
        IsShown = shown;
        if (shown) Draw();
        if (Trail != null) Trail.Active = shown;
    }

    protected override void OnLateFrame()
    {
        if (IsShown) Draw();
    }

    private void Draw()
    {
        if (_start.Value is not { } start) return;
        From = start.WorldPosition with { Y = DefaultY };
        To = (_hasEndPos ? _endPosition : GetEndPosion()) with { Y = DefaultY };
        if (Trail == null) return;
        // Ends at z = 2 and z = 8 centre the trail at 5, with length 6.
        Trail.WorldPosition = (From + To) / 2;
        Trail.WorldRotation = Geometry.LookAlong(To - From);
        GroundMark.Stretch(Trail, Width, Vector3.Distance(From, To));
    }
}
