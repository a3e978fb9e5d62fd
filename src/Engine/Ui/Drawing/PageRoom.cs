namespace Engine.Ui;

/// <summary>Finds room for small areas on a square page: each lies as far up as the ones before it allow.</summary>
internal sealed class PageRoom(int side)
{
    // Where free space begins, in pieces from the left to the right.
    private readonly List<(int X, int Y, int Width)> _edge = [(0, 0, side)];

    public bool TryPlace(int width, int height, out int x, out int y)
    {
        var best = -1;
        (x, y) = (0, side + 1);
        for (var i = 0; i < _edge.Count && _edge[i].X + width <= side; i++)
        {
            var top = TopOver(i, width);
            if (top < y)
            {
                (best, x, y) = (i, _edge[i].X, top);
            }
        }

        if (best < 0 || y + height > side)
        {
            return false;
        }

        Cover(best, x, y + height, width);
        return true;
    }

    private int TopOver(int first, int width)
    {
        var top = 0;
        var end = _edge[first].X + width;
        for (var i = first; i < _edge.Count && _edge[i].X < end; i++)
        {
            top = Math.Max(top, _edge[i].Y);
        }

        return top;
    }

    private void Cover(int first, int x, int y, int width)
    {
        var next = first;
        while (next < _edge.Count && _edge[next].X + _edge[next].Width <= x + width)
        {
            next++;
        }

        if (next < _edge.Count)
        {
            var rest = _edge[next];
            _edge[next] = (x + width, rest.Y, rest.X + rest.Width - x - width);
        }

        _edge.RemoveRange(first, next - first);
        _edge.Insert(first, (x, y, width));
    }
}
