using Vantrel.Engine;
using Vantrel.Engine.View;

namespace Vantrel.Kickvale;

/// <summary>Asks for images for the boards of a stadium, and shows what is delivered.</summary>
internal sealed class BannerAdListener : Component
{
    private float _sinceRequest;
    private bool _hasDelivered;

    private static IBillboardService Service => Host.Current.Services.Billboards;

    protected override void OnEnabled() => Listen(Service.AdChanged, OnAdChanged);

    protected override void OnStart()
    {
        Stadium.Instance?.ShowBanners();
        Service.Request(BannerScript.FieldPlacement);
    }

    /// <summary>Repeats the request during play, but only from a service that has delivered something before.</summary>
    protected override void OnFrame()
    {
        if (!_hasDelivered || Time.Delta == 0 || Game.Instance is { State: GameState.MatchPreview }) return;
        _sinceRequest += Time.UnscaledDelta;
        if (_sinceRequest <= Core.BillboardAdRequestTimeout) return;
        _sinceRequest = 0;
        Service.Request(BannerScript.FieldPlacement);
    }

    /// <param name="image">Null if the boards belong to the stadium again.</param>
    private void OnAdChanged(string placement, Texture? image)
    {
        if (Stadium.Instance is not { } stadium) return;
        foreach (var banner in stadium.GetBannerByPlacementId(placement))
        {
            if (image != null) banner.Hide(image);
            else banner.Show();
        }
        _hasDelivered |= image != null;
    }
}
