/*
 * Checks the order and the failures of file work that is asked for faster than it is done. Calls
 * return tasks at once, and the tests queue several before they await any. A gate, _go, stops a
 * read halfway so that later calls for the same file pile up behind it. A directory in the place
 * of a file, or of its .new file, makes writes fail on purpose.
 */
using GoldenApples.Save;

namespace GameTests.Save;

public sealed class FileQueueTests : IDisposable
{
    private const PathType Root = PathType.Persistent;
    private readonly SavesFixture _saves = new();
    private readonly ManualResetEventSlim _go = new();

    private ILocalDataWriter Files => _saves.Get<ILocalDataWriter>();

    public void Dispose()
    {
        // Opened before the fixture goes, so that a read still waiting after a failed test can
        // end.
        _go.Set();
        _saves.Dispose();
    }

    [Fact]
    public async Task Reads_writes_and_deletions_of_a_file_keep_their_order()
    {
        var first = Files.WriteAllText("/a", "1", Root);
        await first;
        var held = Hold("/a");
        var overtaken = Files.WriteAllText("/a", "2", Root);
        var newer = Files.WriteAllText("/a", "3", Root);
        var read = Files.ReadAllText("/a", Root);
        var deleted = Files.Delete("/a", Root);
        // The answer follows the calls made so far, not the disk: the deletion still waits behind
        // the held read.
        Assert.False(Files.FileExists("/a", Root));
        var last = Files.WriteAllText("/a", "4", Root);
        Assert.True(Files.FileExists("/a", Root));
        // Another file in another root gets through while /a is held.
        var elsewhere = Files.WriteAllText("/b", "not held up", PathType.Console);
        await elsewhere;
        Assert.False(overtaken.IsCompleted);

        _go.Set();
        // Each read gives what was written before it was asked for: 1 for the held one, 3 for the
        // one between the writes and the deletion.
        Assert.Equal("1", await held);
        Assert.Equal("3", await read);
        await Task.WhenAll(overtaken, newer, deleted, last);
        Assert.Equal("4", await Files.ReadAllText("/a", Root));
    }

    [Fact]
    public async Task A_damaged_file_is_set_aside_before_a_newer_one_takes_its_place()
    {
        await Files.WriteAllText("/a", "rubbish", Root);
        var read = Files.Read<int>("/a", Root, _ =>
        {
            // Keeps the damage from being noticed until the newer write is already waiting.
            _go.Wait();
            throw new InvalidDataException();
        });
        var write = Files.WriteAllText("/a", "new", Root);
        _go.Set();
        await Assert.ThrowsAsync<InvalidDataException>(() => read);
        await write;
        Assert.Equal("new", await Files.ReadAllText("/a", Root));
        Assert.Equal("rubbish", await Files.ReadAllText("/a.damaged", Root));
    }

    [Fact]
    public async Task A_failure_reaches_its_caller_and_nobody_else()
    {
        // A directory of that name makes both the write and the read fail, and once it is gone the
        // path works again.
        Files.CreateDirectory("/a", Root);
        var write = Files.WriteAllText("/a", "in the way", Root);
        var read = Files.ReadAllBytes("/a", Root);
        await Assert.ThrowsAnyAsync<Exception>(() => write);
        await Assert.ThrowsAnyAsync<Exception>(() => read);
        Files.DeleteDirectory("/a", Root);
        await Files.WriteAllText("/a", "free", Root);
        Assert.Equal("free", await Files.ReadAllText("/a", Root));
    }

    [Fact]
    public async Task What_one_frame_changes_reaches_the_disk_as_one()
    {
        await Files.WriteAllText("/price", "unpaid", Root);
        Files.CreateDirectory("/blocked.new", Root);
        // Ends the frame of the preparations, so that the next two writes share one of their own.
        Files.EndFrame();
        var price = Files.WriteAllText("/price", "paid", Root);
        var goods = Files.WriteAllText("/blocked", "goods", Root);
        Assert.False(price.IsCompleted);
        while (!price.IsCompleted)
        {
            Files.EndFrame();
            await Task.Delay(1);
        }

        await Assert.ThrowsAnyAsync<Exception>(() => goods);
        // The price could have been written by itself, but it fails with the goods and the old
        // content stays.
        await Assert.ThrowsAnyAsync<Exception>(() => price);
        Assert.Equal("unpaid", await Files.ReadAllText("/price", Root));
    }

    [Fact]
    public async Task What_finds_no_room_is_written_when_there_is_some_unless_something_newer_was()
    {
        foreach (var file in (string[])["/a", "/b"])
        {
            Files.CreateDirectory(file + ".new", Root);
            await Assert.ThrowsAnyAsync<Exception>(() => Files.WriteAllText(file, "won", Root));
        }

        // One file in trouble holds up no other.
        await Files.WriteAllText("/c", "other", Root);
        Files.DeleteDirectory("/a.new", Root);
        // The failed "won" is still to be tried again, but must not replace this newer text.
        await Files.WriteAllText("/a", "newer", Root);
        Files.DeleteDirectory("/b.new", Root);
        // Nobody writes /b again: the earlier failed write has to arrive by itself, within about
        // ten seconds.
        for (var i = 0; i < 100 && !Files.FileExists("/b", Root); i++)
        {
            await Task.Delay(100);
        }

        Assert.Equal(("newer", "won"), (await Files.ReadAllText("/a", Root), await Files.ReadAllText("/b", Root)));
    }

    /// <summary>
    /// Begins a read that doesn't finish until _go is set, which keeps the later work on that file
    /// waiting.
    /// </summary>
    private Task<string> Hold(string path) => Files.Read(path, Root, content =>
    {
        _go.Wait();
        return LocalDataWriter.TextOf(content);
    });
}
