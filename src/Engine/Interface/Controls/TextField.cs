/*
 * Edits one line of text in place, from a keyboard, a pointer or a gamepad. Begin makes the field
 * the taker of keys and End gives that up; in between, TakeKeys, TakeArrow and the pointer methods
 * change the text or move the caret. _caret and _anchor are the two ends of the selection, in
 * either order, and are equal when nothing is selected. Edits go through the Text setter, which
 * raises Changed, and then through ShowCaret, which restarts the blinking. Paint also settles
 * _shift, the scroll offset that IndexAt needs to turn a pointer position into a text index.
 */
using System.Numerics;
using SkiaSharp;

namespace Vantrel.Engine.Interface;

/// <summary>A single-line text input with caret, selection and clipboard.</summary>
public abstract class TextField : Control, IKeyTaker, IDragHandler, IReadable
{
    private const float BlinkTime = 0.5f;

    /// <summary>
    /// _before is the text as it was when writing began; cancelling puts it back.
    /// </summary>
    private string _text = "", _before = "";
    /// <summary>
    /// Indexes between characters, from 0 to the length of the text. The caret is the end that
    /// moves while the anchor stays.
    /// </summary>
    private int _caret, _anchor;
    private float _shift, _blink;
    private bool _isWriting, _isShown, _hasJustBegun;

    protected TextField(string name = "") : base(name) { }

    public string Text
    {
        get => _text;
        set
        {
            // Equal text raises nothing and doesn't repaint, so the editing methods call ShowCaret
            // themselves for a caret that moved.
            if (_text == value) return;
            _text = value;
            // Pulls both ends back into a shorter text before Changed is raised: with the caret at
            // 8, setting "abc" moves it to 3.
            _caret = Math.Min(_caret, value.Length);
            _anchor = Math.Min(_anchor, value.Length);
            Repaint();
            Changed.Raise(value);
        }
    }

    /// <summary>Shown while the field is empty.</summary>
    public string Hint { get; set; } = "";
    public int MaxLength { get; set; } = int.MaxValue;
    /// <summary>Checks each character before it is inserted, given the text so far and the position. Returns the character to insert, or 0 for none.</summary>
    public Func<string, int, char, char>? Filter { get; set; }
    /// <summary>The capital letters that a player without a keyboard can choose from, in order.</summary>
    protected virtual string Alphabet => "ABCDEFGHIJKLMNOPQRSTUVWXYZ";

    public TextStyle Style { get; set; } = TextStyle.Plain;
    public SKColor TextColor { get; set; } = SKColors.White;
    public SKColor HintColor { get; set; } = SKColors.Gray;
    public SKColor CaretColor { get; set; } = SKColors.White;
    public Padding Padding { get; set; } = new(24, 0);

    public Signal<string> Changed { get; } = new();
    /// <summary>Raised when the player starts typing.</summary>
    public Signal Began { get; } = new();
    /// <summary>Raised when the player has finished, with Enter or by pressing something else.</summary>
    public Signal<string> Ended { get; } = new();
    /// <summary>Raised after <see cref="Ended"/> if it was with Enter.</summary>
    public Signal Confirmed { get; } = new();

    public bool IsWriting => _isWriting;
    /// <summary>Whether the player writes with a gamepad: up and down change a letter, left and right move to another.</summary>
    public bool IsByPad => _isWriting && Host.Current.Input.Device == InputDevice.Gamepad;
    public string Selection => _text[SelectedFrom..SelectedTo];

    /// <summary>Accepts the first character typed even if the field hasn't been pressed.</summary>
    private bool IsReady => _text.Length == 0 && Host.CurrentOrNone?.System<InterfaceSystem>().Keys.Focus == this;
    private int SelectedFrom => Math.Min(_caret, _anchor);
    private int SelectedTo => Math.Max(_caret, _anchor);
    private static InterfaceSystem System => Host.Current.System<InterfaceSystem>();

    /// <summary>Starts editing, with everything selected.</summary>
    protected internal override void Activate()
    {
        // Comes first because IsByPad is true only while writing. With a gamepad nothing is
        // selected: both ends go behind the last letter, where a new one can be added.
        Begin();
        (_anchor, _caret) = (IsByPad ? _text.Length : 0, _text.Length);
    }

    private void Begin()
    {
        if (_isWriting || !Interactable) return;
        _isWriting = true;
        _before = _text;
        // If another text field holds the keys, this ends its writing and raises its Ended. Its
        // End also clears Taker, so the assignment has to follow.
        System.Keys.Taker?.LoseKeys();
        System.Keys.Taker = this;
        Focus();
        Stir();
        Began.Raise();
    }

    public void End()
    {
        if (!_isWriting) return;
        _isWriting = false;
        _anchor = _caret;
        // Clears the taker only if it is still this field, so that ending doesn't take the keys
        // from another one.
        if (System.Keys.Taker == this) System.Keys.Taker = null;
        Stir();
        // Raised last, so that handlers find the field no longer writing and the selection
        // collapsed.
        Ended.Raise(_text);
    }

    void IKeyTaker.LoseKeys() => End();

    // ---- Pointer ---------------------------------------------------------------------------------------------------

    public override void OnPointerDown(Pointer pointer)
    {
        base.OnPointerDown(pointer);
        if (!Interactable) return;
        // Has to be read before Begin, which sets _isWriting. OnPointerClick uses it to tell the
        // first click from later ones.
        _hasJustBegun = !_isWriting;
        Begin();
        // Both ends meet at the press; OnDrag then moves only the caret, which stretches the
        // selection.
        _caret = _anchor = IndexAt(pointer);
        ShowCaret();
    }

    public void OnDrag(Pointer pointer)
    {
        if (!_isWriting) return;
        _caret = IndexAt(pointer);
        ShowCaret();
    }

    /// <summary>The first click selects all the text, so that typing replaces it; the next one places the caret.</summary>
    public override void OnPointerClick(Pointer pointer)
    {
        // A press that became a drag keeps the selection made by dragging.
        if (!_isWriting || !_hasJustBegun || pointer.IsDragging) return;
        (_anchor, _caret) = (0, _text.Length);
        ShowCaret();
    }

    private int IndexAt(Pointer pointer)
    {
        // The pointer's position counts from the pivot. Adding the pivot's share of the width
        // makes it count from the left edge; padding and scroll then turn it into a position
        // within the text.
        float x = pointer.In(this).X + LastSize.X * Pivot.X - Padding.Left + _shift;
        var shaped = Shaped;
        // Steps past each character whose middle lies left of the pointer, so the nearer gap wins.
        // With gaps at 0, 10 and 20, an x of 14 passes the middle at 5 but not the one at 15 and
        // gives index 1.
        int at = 0;
        while (at < _text.Length && (shaped.CaretAt(at) + shaped.CaretAt(at + 1)) / 2 < x) at++;
        return at;
    }

    // ---- Keys ------------------------------------------------------------------------------------------------------

    void IKeyTaker.TakeKeys(InputState input)
    {
        if (!Interactable)
        {
            // A field that is disabled during writing gives up the keys here and keeps the text
            // typed so far.
            End();
            return;
        }
        bool command = input.IsDown(Key.Control) || input.IsDown(Key.Command), shift = input.IsDown(Key.Shift);
        // With Control or Command held, typed characters are ignored, so that a shortcut doesn't
        // also insert its letter.
        if (!command)
        {
            foreach (char letter in input.Typed) Write(letter);
        }
        // At most one of these branches runs per call, after the typed characters. The order
        // matters: the clipboard branch takes whatever is left while Control or Command is held,
        // so Finish is reached only without them.
        if (input.IsPressed(Key.Backspace)) Erase(command ? WordFrom(-1) : _caret - 1);
        else if (input.IsPressed(Key.Delete)) Erase(command ? WordFrom(1) : _caret + 1);
        else if (CaretGoal(input, command, shift) is { } goal) Go(goal, shift);
        else if (command) UseClipboard(input);
        else if (input.IsPressed(Key.PadWest)) Erase(_caret - 1);
        else Finish(input, shift);
    }

    /// <summary>Where the pressed key moves the caret; null if it doesn't.</summary>
    private int? CaretGoal(InputState input, bool byWord, bool selects)
    {
        // Without Shift, left and right first collapse a selection to its near end instead of
        // moving on from the caret. The results may be -1 or one past the end; Go clamps them.
        bool leavesSelection = SelectedFrom != SelectedTo && !selects;
        if (input.IsPressed(Key.Left)) return leavesSelection ? SelectedFrom : byWord ? WordFrom(-1) : _caret - 1;
        if (input.IsPressed(Key.Right)) return leavesSelection ? SelectedTo : byWord ? WordFrom(1) : _caret + 1;
        if (input.IsPressed(Key.Home) || input.IsPressed(Key.Up)) return 0;
        if (input.IsPressed(Key.End) || input.IsPressed(Key.Down)) return _text.Length;
        return null;
    }

    /// <summary>Stops editing if a key for that has been pressed.</summary>
    private void Finish(InputState input, bool shift)
    {
        if (input.IsPressed(Key.PadSouth) || input.IsPressed(Key.PadStart))
        {
            End();
        }
        else if (input.IsPressed(Key.Enter))
        {
            // Ends first, so that Ended comes before Confirmed. The gamepad keys above end without
            // confirming.
            End();
            Confirmed.Raise();
        }
        else if (input.IsPressed(Key.Tab))
        {
            End();
            System.Keys.WriteNext(this, shift ? -1 : 1);
        }
        else if (input.IsPressed(Key.Escape) || input.IsPressed(Key.PadEast))
        {
            // Restored before End, so that Ended carries the old text; Changed is raised too if
            // the text had been altered.
            Text = _before;
            End();
        }
    }

    protected internal override bool TakeArrow(Vector2 direction)
    {
        if (!_isWriting) return false;
        // The letter being changed is the one at the start of the selection. A vertical direction
        // wins over a horizontal one.
        int at = SelectedFrom;
        // Sideways, the last place is the empty one after the text, unless the text is full. With
        // a MaxLength of 5, three letters allow places 0 to 3, and five letters 0 to 4.
        if (direction.Y != 0) TurnLetter(at, MathF.Sign(direction.Y));
        else SelectLetter(Math.Clamp(at + MathF.Sign(direction.X), 0, Math.Min(_text.Length, MaxLength - 1)));
        return true;
    }

    private void TurnLetter(int at, int step)
    {
        if (at >= MaxLength) return;
        bool isNew = at == _text.Length;
        // The old letter is taken out first, so that the filter sees the text without it, as it
        // does in Write. A new place has no letter to remove and starts from '\0'.
        string rest = isNew ? _text : _text.Remove(at, 1);
        char letter = LetterWheel.Turn(Alphabet, rest, at, isNew ? '\0' : _text[at], step, Filter);
        // A result of 0 leaves the text as it was.
        if (letter != 0) Text = rest.Insert(at, letter.ToString());
        SelectLetter(at);
    }

    private void SelectLetter(int at)
    {
        (_anchor, _caret) = (at, Math.Min(at + 1, _text.Length));
        ShowCaret();
    }

    private void UseClipboard(InputState input)
    {
        if (input.IsPressed(Key.A)) (_anchor, _caret) = (0, _text.Length);
        // Copying comes before the erasing below, which would empty the selection. Without a
        // selection, the clipboard keeps its content.
        if ((input.IsPressed(Key.C) || input.IsPressed(Key.X)) && SelectedFrom != SelectedTo) System.Clipboard.Text = Selection;
        if (input.IsPressed(Key.X) && SelectedFrom != SelectedTo) Erase(_caret);
        if (input.IsPressed(Key.V))
        {
            // Pasting goes through Write for each character, so filter, length limit and the ban
            // on control characters apply, and line breaks drop out. The first accepted character
            // replaces the selection.
            foreach (char letter in System.Clipboard.Text) Write(letter);
        }
        if (input.AnyPressed) ShowCaret();
    }

    private void Write(char letter)
    {
        if (char.IsControl(letter)) return;
        // Works out the text without the selection but doesn't store it yet, so a rejected
        // character leaves the selection untouched.
        string rest = _text.Remove(SelectedFrom, SelectedTo - SelectedFrom);
        int at = SelectedFrom;
        if (Filter != null) letter = Filter(rest, at, letter);
        // The limit counts the text without the selection: with a MaxLength of 5, typing over the
        // "lo" of "hello" is allowed, since only 3 letters remain.
        if (letter == 0 || rest.Length >= MaxLength) return;
        // Set before Text, so that handlers of Changed see the caret behind the new letter.
        _caret = _anchor = at + 1;
        Text = rest.Insert(at, letter.ToString());
        ShowCaret();
    }

    /// <summary>Deletes the selection, or the text between the caret and another position.</summary>
    private void Erase(int other)
    {
        // Backspace at the start asks for -1, which becomes 0 and leaves nothing to delete.
        other = Math.Clamp(other, 0, _text.Length);
        // Both ends must be worked out before the next line collapses the selection they depend
        // on. With a selection, the other position is ignored.
        int from = SelectedFrom != SelectedTo ? SelectedFrom : Math.Min(_caret, other), to = SelectedFrom != SelectedTo ? SelectedTo : Math.Max(_caret, other);
        _caret = _anchor = from;
        Text = _text.Remove(from, to - from);
        ShowCaret();
    }

    private void Go(int to, bool selects)
    {
        _caret = Math.Clamp(to, 0, _text.Length);
        if (!selects) _anchor = _caret;
        ShowCaret();
    }

    private int WordFrom(int step)
    {
        int at = _caret;
        bool IsInside(int i) => i >= 0 && i < _text.Length;
        // A caret sits between two characters: going left looks at the one before it, going right
        // at the one after it.
        int next = step < 0 ? -1 : 0;
        while (IsInside(at + next) && _text[at + next] == ' ') at += step;
        while (IsInside(at + next) && _text[at + next] != ' ') at += step;
        // Spaces are skipped first, then the word. In "one two", going left from 7 gives 4 and
        // then 0; going right from 0 gives 3 and then 7.
        return at;
    }

    private void ShowCaret()
    {
        // Starts a new blink period, so the caret stays visible for the next half second while it
        // is being moved.
        _blink = 0;
        _isShown = true;
        Repaint();
    }

    protected override bool MoveOn(float delta)
    {
        if (!_isWriting && !IsReady) return false;
        _blink += delta;
        // Visible in the first half of each one-second period: 1.2 leaves 0.2 and shows it, 0.7
        // hides it. Only a change repaints.
        bool shown = _blink % (BlinkTime * 2) < BlinkTime;
        if (shown == _isShown) return true;
        _isShown = shown;
        Repaint();
        return true;
    }

    // ---- Painting --------------------------------------------------------------------------------------------------

    private ShapedText Shaped => ShapedText.Of(_text, Style);

    /// <summary>Paints text, selection and caret; the background is up to the subclass.</summary>
    protected internal override void Paint(SKCanvas canvas, SKRect box)
    {
        var room = new SKRect(box.Left + Padding.Left, box.Top + Padding.Top, box.Right - Padding.Right, box.Bottom - Padding.Bottom);
        var shaped = Shaped;
        float caret = shaped.CaretAt(_caret);
        // The text scrolls to keep the caret in view.
        _shift = !_isWriting ? 0 : Math.Clamp(_shift, Math.Max(0, caret - room.Width), Math.Max(0, Math.Min(caret, shaped.Width - room.Width)));
        canvas.Save();
        // The 3 extra on each side leave room for the caret, which is 3 wide, at either end of the
        // text.
        canvas.ClipRect(new(room.Left - 3, box.Top, room.Right + 3, box.Bottom));
        float left = room.Left - _shift, half = Style.Size * 0.72f;
        using var paint = new SKPaint { IsAntialias = true };
        if (_isWriting && SelectedFrom != SelectedTo)
        {
            paint.Color = CaretColor.WithAlpha(90);
            canvas.DrawRect(new(left + shaped.CaretAt(SelectedFrom), room.MidY - half, left + shaped.CaretAt(SelectedTo), room.MidY + half), paint);
        }
        bool isEmpty = _text.Length == 0;
        paint.Color = isEmpty ? HintColor : TextColor;
        var text = RichText.Plain(isEmpty ? Hint : _text);
        // While writing, the text keeps its natural width and scrolls, so that it matches the
        // caret positions; otherwise it is fitted into the room.
        var block = _isWriting ? TextBlock.Free(text, Style) : TextBlock.Fitted(text, Style, room.Width, 0);
        block.Paint(canvas, new(left, room.Top, left + room.Width, room.Bottom), paint);
        if ((_isWriting || IsReady) && _isShown)
        {
            paint.Color = CaretColor;
            canvas.DrawRect(SKRect.Create(left + caret - 1.5f, room.MidY - half, 3, half * 2), paint);
        }
        canvas.Restore();
        // The clip has been lifted by now, so the arrows may extend above and below the box.
        if (!IsByPad) return;
        // After the last letter, the arrows mark the place of the next one.
        float from = shaped.CaretAt(SelectedFrom), to = SelectedFrom == SelectedTo ? from + Style.Size * 0.6f : shaped.CaretAt(SelectedTo);
        PaintArrows(canvas, left + (from + to) / 2, room.MidY, half);
    }

    /// <summary>Above and below the letter that up and down change.</summary>
    private void PaintArrows(SKCanvas canvas, float x, float y, float half)
    {
        const float wide = 13, high = 10, gap = 1;
        using var paint = new SKPaint { IsAntialias = true, Color = CaretColor };
        // -1 is the arrow above, 1 the one below. The base faces the letter and the tip points
        // away from it.
        for (int way = -1; way <= 1; way += 2)
        {
            using var arrow = new SKPathBuilder();
            float foot = y + way * (half + gap);
            arrow.MoveTo(x - wide, foot);
            arrow.LineTo(x + wide, foot);
            arrow.LineTo(x, foot + way * high);
            arrow.Close();
            using var path = arrow.Detach();
            canvas.DrawPath(path, paint);
        }
    }
}
