/*
 * Builds a panel with one row of chips per animator layer and keeps it up to date. The constructor
 * calls Show for each layer, which calls Chip for each state, and Chip records what OnLateFrame
 * later has to recolour. The component sits on its own Panel and only reads from the animator.
 */
using SkiaSharp;
using Vantrel.Engine;
using Vantrel.Engine.Animation;
using Vantrel.Engine.Interface;
using Vantrel.Kickvale;

namespace Vantrel.Stage.Scenes.Animation;

/// <summary>Shows an animator's layers and states: the current one, the next one and the progress.</summary>
internal sealed class MachineView : Component
{
    /// <summary>
    /// Layer and state hash together tell which state a chip stands for.
    /// </summary>
    private readonly List<(Image Chip, Label Name, Image Bar, int Layer, int State)> _chips = [];
    private readonly Label[] _changes;

    public Animator Animator { get; }
    public RectTransform Panel { get; }

    public MachineView(Animator animator)
    {
        Animator = animator;
        // Must be filled before Panel is built, because Show places the label of its layer in the
        // row.
        _changes = [.. animator.Machine.Layers.Select(_ => new Label { Style = Lettering.Small, Color = Palette.TextFaint })];
        Panel = new Column { Spacing = 26, Across = Across.Stretch, Components = [this], Children = [.. animator.Machine.Layers.Select(Show)] };
    }

    private Column Show(AnimatorLayer layer, int index) => new()
    {
        Spacing = 10,
        Children =
        [
            new Row
            {
                Spread = Spread.Between,
                Children = [new Label(layer.Name) { Style = Lettering.Label, Color = Palette.TextSoft }, _changes[index]],
            },
            new Row { Spacing = 10, Children = [.. layer.States.Select(state => Chip(state, index))] },
        ],
    };

    private Image Chip(AnimatorState state, int layer)
    {
        var name = new Label(state.Name) { Frame = Frame.Fill(14, 0, 14, 0), Style = Lettering.Strong, Align = TextAlign.Center };
        var bar = new Image { Frame = Frame.Fill(), Radius = 14, Fill = ImageFill.FromLeft, Color = Palette.Energy };
        var chip = new Image { Height = 58, Grow = 1, Radius = 14, Children = [bar, name] };
        _chips.Add((chip, name, bar, layer, state.Hash));
        return chip;
    }

    protected override void OnLateFrame()
    {
        foreach (var (chip, name, bar, layer, hash) in _chips)
        {
            var (state, next, change) = (Animator.State(layer), Animator.NextState(layer), Animator.Transition(layer));
            // A next hash of 0 means that no change is under way, so the current state keeps the
            // full weight.
            float comes = next.Hash == 0 ? 0 : change.Progress;
            // At progress 0.3 the next state gets 0.3, the current one 0.7 and the others 0. The
            // next state is tested first, so a state that changes into itself shows the incoming
            // weight.
            float weight = next.Hash == hash ? comes : state.Hash == hash ? 1 - comes : 0;
            float time = next.Hash == hash ? next.Time : state.Time;
            chip.Color = Palette.Raised.Mix(Palette.Lifted, weight);
            // Whole rounds are dropped: a time of 2.3 fills the bar to 0.3.
            bar.Amount = weight == 0 ? 0 : time % 1;
            bar.Color = Palette.Energy.WithAlpha((byte)(110 * weight));
            name.Color = Palette.TextFaint.Mix(SKColors.White, weight);
        }
        for (int i = 0; i < _changes.Length; i++)
        {
            var change = Animator.Transition(i);
            _changes[i].Text = change.Hash == 0 ? "" : $"{NameOf(i, change.Hash)}  {change.Progress:0%}";
        }
    }

    /// <summary>
    /// Throws if the layer has no transition with this hash, so callers rule out 0 first.
    /// </summary>
    private string NameOf(int layer, int hash) => Animator.Machine.Layers[layer].Transitions.First(t => t.Hash == hash).Name;
}
