using Vantrel.Engine;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale;

/// <summary>Stands in for every scene that does not exist yet, and leads back to the entrance.</summary>
public sealed class ClosedRoom : Component
{
    public static GameObject Create() => new Canvas("Closed room")
    {
        Components = [new ClosedRoom()],
        Children =
        [
            StillGround.Evening(calm: 0.4f),
            new WordmarkImage(0.9f) { Frame = Frame.Center(y: 90) },
            new Label(Loc.Get("room_closed")) { Style = Lettering.Heading, Color = Palette.TextSoft, Frame = Frame.Center(1600, 60, 0, -90), Align = TextAlign.Center },
        ],
    };

    protected override void OnFrame()
    {
        if (Input.AnyPressed && !Host.Current.Scenes.IsLoading) Host.Current.Scenes.LoadAsync(Core.SceneSplash);
    }
}
