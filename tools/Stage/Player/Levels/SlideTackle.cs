using System.Numerics;
using Vantrel.Kickvale;

namespace Vantrel.Stage.Player.Levels;

/// <summary>Runs into the path of the player on the ball and slides into him.</summary>
public abstract class SlideTackle : LevelPlan
{
    private const float Ahead = 7;

    public override void Win()
    {
        if (Age < 10) return;
        if (Ball.Owner is not { } carrier || carrier.ParentTeam == Me.ParentTeam)
        {
            Hands.RunTo(Ball.Position);
            return;
        }
        var opponent = (SoccerPlayer)carrier;
        float takes = !Hands.Swipes ? 0.2f : 0.4f;
        if (Vantrel.Engine.Time.IsHeld || LessonStep.SlideMeets(Me, opponent, takes))
        {
            // While the game is paused for the lesson he swipes at him, as the hand shows.
            var way = Vantrel.Engine.Time.IsHeld ? default : opponent.RunsOn(Me.SlideReach.Time + takes);
            if (!Hands.IsBusy && Me.Controller is { CanTackle: true }) Slide(opponent.Position + way);
        }
        else
        {
            Hands.RunTo(carrier.Position + carrier.Object.Forward * Math.Min(Ahead, Vector3.Distance(Me.Position, carrier.Position) / 3));
        }
    }

    private void Slide(Vector3 place)
    {
        if (!Hands.PressSlide()) Hands.Swipe(Me.Position, place + Vector3.Normalize(place - Me.Position) * 3, 7);
    }

    public override void Lose()
    {
        // The lesson only waits for a slide, whatever its result.
        if (!Vantrel.Engine.Time.IsHeld) MakeRoom();
        else if (!Hands.IsBusy) Slide(Me.Position - Me.Object.Forward * 15);
    }
}
