namespace Engine.Rendering;

/// <summary>Makes a simpler version of a mesh from its own vertices: those close together become one.</summary>
internal static class CoarseMesh
{
    private const int FewTriangles = 400;

    /// <summary>Appends the simpler triangles to the indices and gives their sections.</summary>
    public static Geometry.Section[] Add(
        Geometry.Vertex[] vertices, ref ushort[] indices, List<Geometry.Section> sections, float cell)
    {
        if (indices.Length < FewTriangles * 3 || cell <= 0)
        {
            return [.. sections];
        }

        var firstIn = new Dictionary<(int, int, int, uint), ushort>();
        var stands = new ushort[vertices.Length];
        for (var i = 0; i < vertices.Length; i++)
        {
            // Neighbours of another colour stay apart, or patterns would smear.
            var p = vertices[i].Position / cell;
            var key = ((int)MathF.Round(p.X), (int)MathF.Round(p.Y), (int)MathF.Round(p.Z), vertices[i].Color & 0xc0c0c0);
            if (!firstIn.TryGetValue(key, out stands[i]))
            {
                firstIn[key] = stands[i] = (ushort)i;
            }
        }

        var kept = new List<ushort>(indices);
        var coarse = new Geometry.Section[sections.Count];
        for (var s = 0; s < coarse.Length; s++)
        {
            var section = sections[s];
            var from = kept.Count;
            for (var i = section.First; i < section.First + section.Count; i += 3)
            {
                var (a, b, c) = (stands[indices[i]], stands[indices[i + 1]], stands[indices[i + 2]]);
                if (a != b && b != c && a != c)
                {
                    kept.AddRange([a, b, c]);
                }
            }

            coarse[s] = section with { First = from, Count = kept.Count - from };
        }

        indices = [.. kept];
        return coarse;
    }
}
