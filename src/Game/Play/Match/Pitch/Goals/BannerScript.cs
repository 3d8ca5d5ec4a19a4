using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.View;

namespace Vantrel.Kickvale;

/// <summary>
/// The images on one line of boards. The stadium's own advertisements are rows of one texture and scroll past one after another, to the
/// last and back. They stop while a delivered image has the boards.
/// </summary>
public sealed class BannerScript : Component
{
    /// <summary>The boards around the pitch, as the billboard service knows them.</summary>
    public const string FieldPlacement = "Field_billboard";

    private float _progress, _timer;
    private int _way = 1;

    public required Material Material { get; init; }
    /// <summary>The stadium's own advertisements.</summary>
    public required Texture Own { get; init; }
    public string PlacementId { get; init; } = FieldPlacement;
    public int NumberOfBanners { get; init; } = 2;
    /// <summary>Rows of the texture, of which there may be more than this line shows.</summary>
    public int Rows { get; init; } = 2;
    /// <summary>The row being shown.</summary>
    public int Row { get; set; }
    /// <summary>Seconds for which a row stays.</summary>
    public float TimeCycle { get; init; } = 5;
    /// <summary>Rows per second.</summary>
    public float ScrollSpeed { get; init; } = 1;

    /// <summary>Whether the stadium's own advertisements are being shown.</summary>
    public bool IsShown { get; private set; } = true;

    /// <summary>Brings back the stadium's own advertisements, where they stopped.</summary>
    public void Show()
    {
        if (IsShown) return;
        IsShown = true;
        Material.Values.Set("_MainTex", Own);
        Scroll();
    }

    /// <summary>Makes room for a delivered image.</summary>
    public void Hide(Texture delivered)
    {
        IsShown = false;
        Material.Values.Set("_MainTex", delivered);
        Material.Values.Set("_MainTex_ST", new Vector4(1, 1, 0, 0));
    }

    protected override void OnFrame()
    {
        if (!IsShown || NumberOfBanners < 2) return;
        if (_timer <= TimeCycle)
        {
            _timer += Time.Delta;
            return;
        }
        _progress = Math.Min(1, _progress + Time.Delta * ScrollSpeed);
        if (_progress == 1)
        {
            Row += _way;
            if (Row == 0 || Row == NumberOfBanners - 1) _way = -_way;
            (_progress, _timer) = (0, 0);
        }
        Scroll();
    }

    private void Scroll() => Material.Values.Set("_MainTex_ST", new Vector4(1, 1f / Rows, 0, (Row + _way * Geometry.SmoothStep(0, 1, _progress)) / Rows));
}
