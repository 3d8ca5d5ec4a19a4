using System.Text.Json.Serialization;
using SkiaSharp;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale;

/// <summary>One of a team's kits. Figures wear <see cref="Kit"/>, menus show its shirt as a picture.</summary>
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
    /// <summary>Of the name and the number on the back.</summary>
    [JsonIgnore] public SKColor NameColor => Kit.Ink;

    /// <summary>The picture of the shirt. Answers false while it is still being painted; then the callback hears when it is there.</summary>
    public bool GetOrLoadTexture(out Sprite? texture, Action<Sprite?>? callback = null) => PaintedPicture.GetOrLoad(_shirt, out texture, callback);

    public bool Unload() => _shirt?.Unload() ?? false;
}
