/*
 * Plays the films of all levels side by side, each in a Play of its own, and collects the empty
 * shots in a bag that many threads can fill.
 */
using System.Collections.Concurrent;
using Playtest;

namespace GameTests.Levels;

public sealed class FilmTests
{
    [Fact]
    public void Every_shot_of_every_film_shows_who_it_is_about()
    {
        var empty = new ConcurrentBag<string>();
        Parallel.ForEach(Screening.All, new ParallelOptions { MaxDegreeOfParallelism = Environment.ProcessorCount }, level =>
        {
            using var play = new Play(new PlayOptions { FramesPerSecond = 25 });
            try
            {
                foreach (var shot in play.FindEmptyShots(level))
                {
                    empty.Add(shot);
                }
            }
            catch (PlayException error)
            {
                // A film that breaks off counts as a finding, so the other levels are still looked
                // at.
                empty.Add($"{level.Key}: {error.Message}");
            }
        });
        // The bag has no fixed order, so the findings are sorted for a steady message.
        Assert.True(empty.IsEmpty, string.Join("\n", empty.Order()));
    }
}
