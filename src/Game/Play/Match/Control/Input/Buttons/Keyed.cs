using SkiaSharp;
using Vantrel.Engine;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>A control behind the sign of the key or gamepad button that also operates it. People who use the mouse don't see the sign.</summary>
public sealed class Keyed : Row
{
    /// <param name="button">A button of <see cref="PlayKeys"/>, or one of its directions.</param>
    public Keyed(string button, Control control) : base("keyed")
    {
        var sign = new Sign();
        (Across, Spacing, Grow) = (Across.Center, Space.S, control.Grow);
        Children = [sign, control];
        Add(new Follower(button, sign, control));
    }

    private sealed class Follower(string button, Sign sign, Control control) : Component
    {
        protected override void OnFrame() =>
            sign.Show(control.Active ? PlayKeys.SignOf(button) : "", Controls.Now == PlayStyle.Gamepad);
    }

    private sealed class Sign : RectTransform
    {
        private string _sign = "";
        private bool _isPad;

        public Sign() : base("sign") => (Height, Active) = (KeyPainter.Size, false);

        public void Show(string sign, bool isPad)
        {
            if (sign == _sign && isPad == _isPad) return;
            (_sign, _isPad, Active) = (sign, isPad, sign.Length > 0);
            Relayout();
            Repaint();
        }

        protected override float Overflow => 8;
        protected override System.Numerics.Vector2 Measure(float width) => new(KeyPainter.WidthOf(_sign, _isPad), KeyPainter.Size);
        protected override void Paint(SKCanvas canvas, SKRect box) => canvas.KeySign(box.MidX, box.MidY, _sign, _isPad);
    }
}
