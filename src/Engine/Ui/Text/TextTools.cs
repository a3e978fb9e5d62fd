namespace Engine.Ui;

/// <summary>What is needed to measure a text: its faces, and the pictures that stand in it.</summary>
internal sealed class TextTools(Func<string, Picture> findIcon) : IDisposable
{
    public Faces Faces { get; } = new();

    public Picture FindIcon(string name) => findIcon(name);

    public void Dispose() => Faces.Dispose();
}
