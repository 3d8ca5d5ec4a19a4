using System.Text.Json.Serialization;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale;

/// <summary>One of a team's kits. Figures wear <see cref="Kit"/>; menus show an image of the shirt.</summary>
public sealed record TeamJersey
{
    private readonly PaintedPicture? _shirt;

    public required Kit Kit
    {
        get;
        init
        {
            field = value;
            _shirt = new(PaintedPicture.Square, (canvas, box) => canvas.Shirt(value, box));
        }
    }

    [JsonIgnore] public TeamJerseyType Type => Kit.IsDark ? TeamJerseyType.Dark : TeamJerseyType.Light;

    /// <summary>The image of the shirt. Returns false while it is still being painted; the callback is called once it is ready.</summary>
    public bool GetOrLoadTexture(out Sprite? texture, Action<Sprite?>? callback = null) => PaintedPicture.GetOrLoad(_shirt, out texture, callback);
}
