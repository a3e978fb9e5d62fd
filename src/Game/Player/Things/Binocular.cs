using GoldenApples.Controls;

namespace GoldenApples.Player;

/// <summary>Binoculars on a stand. What there is to see through them is up to whoever waits for a look.</summary>
public sealed class Binocular : Usable;
