using Playtest;

namespace GameTests.Player;

/// <summary>The obstacle course must be the same game at any frame rate, and for those who have just a mouse.</summary>
public class CourseTests
{
    private static readonly string Course = Path.Combine(AppContext.BaseDirectory, "scripts", "Course.play");

    [Theory]
    [InlineData(30)]
    [InlineData(60)]
    [InlineData(144)]
    public void Can_be_run_at_any_frame_rate(int framesPerSecond) =>
        Play.Perform(Course, new PlayOptions { FramesPerSecond = framesPerSecond });

    [Fact]
    public void Can_be_run_by_mouse_alone() => Play.Perform(Course, new PlayOptions { MouseOnly = true });
}
