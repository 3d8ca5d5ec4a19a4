/*
 * Makes a grid with one button per entry of SoundBook.Clips. All buttons share one audio source,
 * so a newly started loop takes the place of the one before, while other sounds are played as
 * one-shots and leave the source's clip alone.
 */
using Vantrel.Engine;
using Vantrel.Engine.Interface;
using Vantrel.Kickvale;
using Vantrel.Kickvale.Audio;

namespace Vantrel.Stage.Scenes.Core;

/// <summary>A button for every sound. Each press plays the next variation; loops stop at the second press.</summary>
public sealed class SoundsScene : IStageScene
{
    public string Name => "sounds";

    public GameObject Build(StageOptions options)
    {
        SoundBook.BeginScene();
        var source = new AudioSource();
        return new Canvas("sounds")
        {
            Components = [source],
            Children =
            [
                StillGround.Evening(calm: 0.8f),
                new Grid
                {
                    Frame = Frame.Fill(Space.Margin),
                    Columns = 5,
                    Spacing = new(Space.L),
                    Children = [.. SoundBook.Clips.Select(sound => Key(source, sound.Key, sound.Value))],
                },
            ],
        };
    }

    private static ActionButton Key(AudioSource source, string name, AudioClip[] takes)
    {
        // Captured by the click handler, so each button counts its own presses. With three takes
        // they run 0, 1, 2, 0; a sound needs at least one.
        int next = 0;
        return new(name, ButtonKind.Secondary)
        {
            Clicked = () =>
            {
                var clip = takes[next++ % takes.Length];
                if (!clip.Loops) source.PlayOneShot(clip);
                else if (source.IsClipPlaying && source.Clip == clip) source.Stop();
                else
                {
                    source.Clip = clip;
                    source.Play();
                }
            },
        };
    }
}
