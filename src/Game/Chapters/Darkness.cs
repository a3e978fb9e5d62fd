using Engine.Rendering;
using Engine.Ui;

namespace GoldenApples.Chapters;

/// <summary>Covers the picture until it is disposed of. The curtain of a film falls before it.</summary>
internal sealed class Darkness : IDisposable
{
    private readonly CanvasSet _canvases;
    private readonly Canvas _canvas = new()
    {
        Name = nameof(Darkness), Order = 4990, Children = { new Panel { Anchor = Anchor.Fill, Style = new BoxStyle(Color.Black), CatchesPointer = false } },
    };

    public Darkness(CanvasSet canvases)
    {
        _canvases = canvases;
        canvases.Add(_canvas);
    }

    public void Dispose() => _canvases.Remove(_canvas);
}
