namespace Engine.Rendering;

/// <summary>Sections of one geometry that look alike and are drawn with one call, wherever they lie in it.</summary>
internal sealed class SectionRun
{
    private int[] _counts = new int[64];
    private nint[] _offsets = new nint[64];
    private int _length;
    private int _end;

    /// <summary>Tells how to draw all of them.</summary>
    public Geometry.Section First { get; private set; }

    public ReadOnlySpan<int> Counts => _counts.AsSpan(0, _length);

    /// <summary>Where each part begins among the indices, in bytes.</summary>
    public ReadOnlySpan<nint> Offsets => _offsets.AsSpan(0, _length);

    public void Clear() => _length = 0;

    public void Add(in Geometry.Section section)
    {
        if (_length > 0 && section.First == _end)
        {
            _counts[_length - 1] += section.Count;
        }
        else
        {
            if (_length == 0)
            {
                First = section;
            }

            if (_length == _counts.Length)
            {
                Array.Resize(ref _counts, _length * 2);
                Array.Resize(ref _offsets, _length * 2);
            }

            _counts[_length] = section.Count;
            _offsets[_length++] = section.First * sizeof(ushort);
        }

        _end = section.First + section.Count;
    }
}
