/*
 * Builds a list row for one stage of an achievement, with its progress on the left and its coins
 * on the right. The constructor lays everything out from the stage it is given, so a changed stage
 * needs a new row. End picks what stands on the right, and the claiming itself is left to the
 * caller's action. Afterwards only the short flash of a new row changes, through a field that
 * Paint reads.
 */
using SkiaSharp;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>An achievement: its medal, its task, the progress within the current stage, and the coins it pays.</summary>
public sealed class Achievement : ListRow
{
    private const float Flash = 0.7f;

    private readonly AchievementStage _stage;
    /// <summary>
    /// Strength of the flash, from 1 down to 0. It stays 0 in rows that are not new.
    /// </summary>
    private float _light;

    /// <param name="claim">Claims the coins of a finished stage.</param>
    /// <param name="isNext">Enter claims it.</param>
    /// <param name="isNew">It has just replaced a stage that was claimed.</param>
    public Achievement(int index, AchievementStage stage, Action claim, bool isNext, bool isNew = false) : base($"achievement {stage.Achievement.Id}")
    {
        (_stage, Index, Height) = (stage, index, 132);
        // Colours the bar alone. The bar divides by a goal of at least 1, so a goal of 0 cannot
        // cause a division by zero.
        var color = stage.IsClaimable || stage.IsOver ? Palette.Success : Palette.Warning;
        Children =
        [
            new Row
            {
                Frame = Frame.Fill(Space.M, 0, Space.M, 0), Spacing = Space.L, Across = Across.Center,
                Children =
                [
                    new Image(stage.Achievement.Icon) { Width = 105, Height = 105 },
                    new Column
                    {
                        Grow = 1, Spacing = 9, Spread = Spread.Center,
                        Children =
                        [
                            new Label(Loc.FillTask(stage.Achievement.LocalizedDescription, stage.ShownGoal)) { Style = Lettering.Lead.At(26) },
                            new Row
                            {
                                Height = 24, Spacing = Space.M, Across = Across.Center,
                                Children =
                                [
                                    new ProgressBar(stage.Inside / (float)Math.Max(1, stage.Goal), color) { Grow = 1, Height = 18 },
                                    new Label($"{stage.InsideText} / {Loc.Number(stage.ShownGoal)}")
                                    {
                                        Style = Lettering.Figures.At(21), Color = Palette.TextSoft, Width = 150,
                                    },
                                ],
                            },
                            new Art(PaintStages) { Height = 12, Reach = 6, Active = stage.Achievement.TotalStages > 1 },
                        ],
                    },
                    End(claim, isNext),
                ],
            },
        ];
        // With keys, the way leads to the coins instead.
        Interactable = !stage.IsClaimable;
        // The flash fades evenly: at 0.35 of 0.7 the light is 0.5. Without the repaint the field
        // would change but not the picture.
        if (isNew) Add(new Playback(time => { _light = 1 - time / Flash; Repaint(); }, Flash));
    }

    /// <summary>Null if there are no coins to claim.</summary>
    public ActionButton? Claim { get; private set; }

    /// <summary>
    /// Also sets Claim as a side effect. It reads the stage from the field, so the constructor must
    /// assign that before it builds the children. Each variant is 240 wide, which keeps the middle
    /// columns of all rows equally wide.
    /// </summary>
    private RectTransform End(Action claim, bool isNext)
    {
        // Tested before IsOver, so coins still waiting take precedence over the tick.
        if (_stage.IsClaimable)
        {
            return Claim = new ActionButton(Loc.Fill(Loc.Get("label_claim_x"), Loc.Number(_stage.Reward)),
                ButtonKind.Coins)
            {
                Width = 240,
                Height = 75,
                Clicked = claim,
                Key = isNext ? Engine.Key.Enter : Engine.Key.None,
            };
        }
        // A stage still in progress shows its reward as a plain figure, with nothing to press.
        RectTransform[] content = _stage.IsOver
            ? [new IconImage(Icon.Check, 48) { Color = Palette.Success }]
            : [new CoinImage(36), new Label(Loc.Number(_stage.Reward)) { Style = Lettering.Score.At(33), Color = Palette.Coins }];
        return new Row { Width = 240, Spread = Spread.Center, Across = Across.Center, Spacing = Space.S, Children = content };
    }

    protected override void Paint(SKCanvas canvas, SKRect box)
    {
        base.Paint(canvas, box);
        // Laid over what the base has painted, at an opacity of at most 0.55; half-faded it is
        // 0.275.
        if (_light > 0) canvas.Fill(box, Radius.Control, Palette.Coins.Alpha(0.55f * _light));
    }

    private void PaintStages(SKCanvas canvas, SKRect box)
    {
        // One dash per stage, 27 wide at steps of 33, which leaves gaps of 6. Three stages take 2
        // * 33 + 27 = 93, and with one finished the first dash is green and the other two faint.
        for (int i = 0; i < _stage.Achievement.TotalStages; i++)
        {
            canvas.Fill(Area.Box(box.Left + i * 33, box.Top, 27, 7), 3.5f, i < _stage.Finished ? Palette.Success : Palette.Text.Alpha(0.18f));
        }
    }
}
