using Engine;
using Engine.Rendering;
using GoldenApples.Ui;

namespace GoldenApples.Inventory;

/// <summary>
/// Lets a view flash in a colour and goes on when that ends. Of several flashes at once the last one brings back how the view
/// looked before the first. A flash without duration stays.
/// </summary>
[InputNames("View", "Color", "DurationInSeconds")]
public sealed class ColorTimeProcessor(Scene scene) : Processor, IProcessor, IInputProcessor<View, Color, float>
{
    private object? _flash;
    private Color[] _previousColor = [];

    public override void Invoke()
    {
        var (view, color, duration) = this.GetData();
        Look[] looks = [.. Given(view).RequireAll<MeshView>(ViewParts.Renderer).Select(r => r.Object.Look())];
        if (_flash is null)
        {
            _previousColor = [.. looks.Select(l => l.Tint)];
            Array.ForEach(looks, l => l.Tint = color);
        }

        var flash = new object();
        if (duration <= 0)
        {
            // Whatever flashes still must not end this one.
            _flash = _flash is null ? null : flash;
            this.NextInvoke();
            return;
        }

        _flash = flash;
        var node = DataFunc;
        scene.Run(async end =>
        {
            await scene.Runtime.Waits.Seconds(duration, end);
            if (_flash == flash)
            {
                _flash = null;
                foreach (var (look, previous) in looks.Zip(_previousColor))
                {
                    look.Tint = previous;
                }
            }

            node.NextInvoke();
        });
    }
}
