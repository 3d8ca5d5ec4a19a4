/*
 * Answers requests for board images by turns: the first gets the sponsor's texture, the second
 * null, which gives the boards back to the stadium. The answer is raised through AdChanged before
 * Request returns, so a listener has to subscribe first.
 */
using SkiaSharp;
using Vantrel.Engine;
using Vantrel.Engine.View;

namespace Vantrel.Kickvale;

/// <summary>A fictional sponsor who has the boards to himself every other time that images are requested.</summary>
public sealed class SponsorBillboards : IBillboardService
{
    private const int Width = 512, Height = 56;
    private static readonly Advert[] s_adverts =
    [
        new("MERROW", 0xFFE14D, 0x14346E, 0xF2553C, AdvertMark.Sun),
        new("MERROW SODA", 0x14346E, 0xFFE14D, 0xFFFFFF, AdvertMark.Waves),
    ];

    private Texture? _image;
    private bool _isShown;

    public Signal<string, Texture?> AdChanged { get; } = new();

    public void SetUp(string authorisation, bool consent, string language, string userId) { }

    public void Request(string placement)
    {
        // One flag serves all placements, so requests for different ones also alternate.
        _isShown = !_isShown;
        // The texture is painted at the first request and then reused.
        AdChanged.Raise(placement, _isShown ? _image ??= Texture.Paint(Width * 2 * s_adverts.Length, Height, Paint, repeats: true) : null);
    }

    private static void Paint(SKCanvas canvas)
    {
        for (int i = 0; i < 2 * s_adverts.Length; i++) s_adverts[i % s_adverts.Length].Paint(canvas, SKRect.Create(i * Width, 0, Width, Height));
    }
}
