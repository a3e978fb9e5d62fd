using Playtest;

namespace GameTests.Player;

/// <summary>The obstacle course must be the same game at any frame rate, and for those who have just a mouse.</summary>
public class CourseTests
{
    private static readonly string Scripts = Path.Combine(AppContext.BaseDirectory, "scripts");

    [Theory]
    [InlineData(30)]
    [InlineData(60)]
    [InlineData(144)]
    public void Can_be_run_at_any_frame_rate(int framesPerSecond) =>
        Play.Perform(Path.Combine(Scripts, "Yard/Course.play"), new PlayOptions { FramesPerSecond = framesPerSecond });

    [Theory]
    [InlineData("Yard/Course.play")]
    [InlineData("Yard/Fence.play")]
    public void Can_be_run_by_mouse_alone(string script) =>
        Play.Perform(Path.Combine(Scripts, script), new PlayOptions { MouseOnly = true });
}
