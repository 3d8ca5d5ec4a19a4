/*
 * Shows a text file from content/Licences in a window that scrolls. Show is the only way in, as
 * the constructor is private: it loads the file, wraps the text in a focusable Reading and opens
 * the popup with that as its target. Reading creates the ScrollView that contains it, so the popup
 * lays out text.View instead of the button itself, and the scroll thumb follows the same view.
 */
using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>The licence of a library or font, to be scrolled with the wheel, the finger or the arrow keys.</summary>
internal sealed class LicencePopup : Popup
{
    private readonly Reading _text;

    private LicencePopup(string name, Reading text)
        : base("licence", new(name, Accent.Euro,
            new Row { Grow = 1, Spacing = Space.S, Children = [text.View, new ScrollThumb(text.View)] })
        { Frame = Frame.Center(1320, 960) })
    {
        _text = text;
        Window.Closed = () =>
        {
            MainMenu.Click();
            Close();
        };
    }

    /// <param name="name">A text file in content/Licences.</param>
    public static void Show(string name)
    {
        MainMenu.Click();
        var popup = new LicencePopup(name, new(Content.ReadText($"Licences/{name}.txt")));
        popup.OpenOnce(popup._text);
    }

    /// <summary>Has the focus, so that the arrow keys scroll it.</summary>
    private sealed class Reading : Button
    {
        private const float Step = 240;

        public Reading(string text) : base("text")
        {
            Label = new(text.ReplaceLineEndings("\n").Trim())
            {
                Style = Lettering.Small,
                Color = Palette.TextSoft,
                Wraps = true,
                Down = 0,
                Frame = Frame.Fill(),
            };
            Children = [Label];
            View = new("licence") { Grow = 1, Fade = Space.Xxl, Children = [this] };
        }

        public ScrollView View { get; }
        private Label Label { get; }

        /// <summary>
        /// The label only fills the button and can't give it a size, so the height comes from the
        /// text wrapped to this width.
        /// </summary>
        protected override Vector2 Measure(float width) => Label.PreferredSize(width);

        protected override bool TakeArrow(Vector2 direction)
        {
            // A positive Y lowers the offset by 240: from 300 to 60, but from 100 only to 0.
            // Hidden.Y is the upper limit.
            float wanted = Math.Clamp(View.Offset.Y - direction.Y * Step, 0, View.Hidden.Y);
            // A sideways arrow, or one at the end of the text, is reported as not taken.
            if (direction.Y == 0 || wanted == View.Offset.Y) return false;
            View.HeadFor(new(0, wanted));
            return true;
        }
    }
}
